/** A traffic cone that stands around the point 0, 0. */
export const cone =
  '<path fill="#2c3a46" opacity=".3" d="M-9-2H9v4H-9z"/><path fill="#e8590c" d="M-2.500-22h5L8 0H-8z"/><path fill="#fff" d="M-4-15h8l1.500 5h-11z"/>';

/** They close a lane of `drawStreet`. */
export const cones = [-44, -22, 0, 22]
  .map((x, i) => `<g transform="translate(${x} ${166 - i * 9}) scale(${1.1 - i * 0.16})">${cone}</g>`)
  .join("");

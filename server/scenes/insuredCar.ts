import { car } from "./car";
import { photo } from "./svg";

/** An insurer's picture: a car under a shield. */
export const drawInsuredCar = (color: string) =>
  photo(
    [640, 320],
    160,
    `<path d="M-160 0h320v160h-320z" fill="#dbf2fe"/><path d="M-160 118q80-26 160-8t160-4v54h-320z" fill="#9fcbb0"/><path d="M-160 134h320v26h-320z" fill="#5f7587"/><path d="M-160 147h320" stroke="#dfe8ee" stroke-width="2" stroke-dasharray="16 12"/><path d="M0 12c22 14 42 16 58 16 0 52-14 82-58 100-44-18-58-48-58-100 16 0 36-2 58-16z" fill="#fff" stroke="#008ad7" stroke-width="5"/><g transform="translate(0 100) scale(.46)">${car({ color, from: "back" })}</g>`,
  );

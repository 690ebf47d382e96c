/**
 * Lets a screen answer its forms: it draws itself again when something was typed or chosen, and when a form is sent the
 * page stays and the keyboard closes, unless the form has "data-keeps-keyboard".
 */
export function followForms(screen: HTMLElement, update: () => void) {
  screen.addEventListener("input", update);
  screen.addEventListener("change", update);
  screen.addEventListener(
    "submit",
    (event) => {
      event.preventDefault();
      const { keepsKeyboard } = (event.target as HTMLElement).dataset;
      if (keepsKeyboard === undefined) (document.activeElement as HTMLElement | null)?.blur();
    },
    true,
  );
}

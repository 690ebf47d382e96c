/**
 * Lets a screen answer its forms: it draws itself again when something was typed or chosen, and when a form is sent the
 * keyboard closes and the page stays.
 */
export function followForms(screen: HTMLElement, update: () => void) {
  screen.addEventListener("input", update);
  screen.addEventListener("change", update);
  screen.addEventListener(
    "submit",
    (event) => {
      event.preventDefault();
      (document.activeElement as HTMLElement | null)?.blur();
    },
    true,
  );
}

// The end of a payment, for the one screen that waits for it.
let handler: (() => void) | undefined;

export function setHandler(next: () => void) {
  handler = next;
}

export function clearHandler() {
  handler = undefined;
}

export const hasHandler = () => handler !== undefined;

export const fire = () => handler?.();

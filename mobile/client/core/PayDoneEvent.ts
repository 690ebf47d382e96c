import { SimpleEvent } from "../../../sdk/SimpleEvent";

// The end of a payment, for the one screen that waits for it.
const event = new SimpleEvent();
let release: (() => void) | undefined;

export function setHandler(handler: () => void) {
  clearHandler();
  release = event.on(handler);
}

export function clearHandler() {
  release?.();
  release = undefined;
}

export const hasHandler = () => release !== undefined;

export const fire = () => event.fire();

import { SimpleEvent } from "../../../sdk/SimpleEvent";

// The user turns from the road map to another part of the app: a route that is being recorded ends.
const event = new SimpleEvent();

export const on = (handler: () => void) => event.on(handler);

export const fire = () => event.fire();

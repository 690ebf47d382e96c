import { SimpleEvent } from "../../../sdk/SimpleEvent";

// Somebody without the user's pattern may hold the phone: a route that is being recorded and a trip that is being shared
// end at once. He can still change his mind and stay logged in, so no `LoginEvent` need follow.
const event = new SimpleEvent();

export const on = (handler: () => void) => event.on(handler);

export const fire = () => event.fire();

import { SimpleEvent } from "../../../sdk/SimpleEvent";

// Something new has been stored for a service, by its key, while its page may be open: what the home page has fetched, or a
// question whose answer came late.
const event = new SimpleEvent<string>();

export const on = (handler: (service: string) => void) => event.on(handler);

export const fire = (service: string) => event.fire(service);

import { SimpleEvent } from "../../../sdk/SimpleEvent";

// Something new has been stored for a service, by its key, while its page may be open: what the home page has fetched, or a
// question whose answer came late. Feedback on no service in particular has no key.
const event = new SimpleEvent<string | null>();

export const on = (handler: (service: string | null) => void) => event.on(handler);

export const fire = (service: string | null) => event.fire(service);

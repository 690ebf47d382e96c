import { SimpleEvent } from "../../../sdk/SimpleEvent";

// The home page has fetched what is new in a service, by its key. Its page may be open by then.
const event = new SimpleEvent<string>();

export const on = (handler: (service: string) => void) => event.on(handler);

export const fire = (service: string) => event.fire(service);

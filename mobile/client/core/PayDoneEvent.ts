// The end of a payment, for the list from which it was begun. The next payment takes its place.
import { slot } from "./MyFactoryImpl";

const waiting = slot<() => void>("waiting");

export const setHandler = (handler: () => void) => waiting.put(handler);

export const clearHandler = () => void waiting.take();

export const hasHandler = () => waiting.get() !== undefined;

export const fire = () => waiting.get()?.();

/** A value that the service's tables don't provide for, on its way out or in. */
export class SerializationException extends Error {}

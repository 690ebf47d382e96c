/** App and server don't speak the same version. */
export class IncompatibleServiceException extends Error {}

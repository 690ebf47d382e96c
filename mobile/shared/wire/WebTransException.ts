/** What the server reports when it can't do what was asked. */
export class WebTransException extends Error {
  /** "M-01" when the user is not logged in. */
  readonly code: string | null;
  readonly detail: string | null;

  /** `message` is for the user; without one it is the empty text. */
  constructor(code: string | null, message: string | null, detail: string | null = null) {
    super(message ?? "");
    this.code = code;
    this.detail = detail;
  }
}

import { MTextBox } from "../core/ui/MTextBox";

/** A field for a password of this app, an old or a new one. */
export const passwordField = (title: string, placeholder: string, autocomplete: "current-password" | "new-password") =>
  new MTextBox({ title, placeholder, type: "password", maxLength: 12, autocomplete });

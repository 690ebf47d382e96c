import { isYes, shellOr } from "./phone";

const ask = shellOr("confirm", (message, title, _buttonLabels, answer) =>
  answer(globalThis.confirm(`${title}\n\n${message}`) ? 1 : 2),
);

/** Asks the user in a box of the phone's own, and answers whether he took the first button. */
export const confirm = async (message: string, title: string, buttonLabels: [yes: string, no: string]) =>
  isYes(await new Promise((answer) => ask(message, title, buttonLabels, answer)));

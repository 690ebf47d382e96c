import { inspect } from "node:util";

// What comes from outside can hold signs that command a terminal, or look like another line
export const tell = (text: string) => console.log(text.replace(/\p{C}/gu, "�"));

/** An error, or an account of one in several lines. */
export const complain = (failure: unknown) =>
  console.error((typeof failure === "string" ? failure : inspect(failure)).replace(/[^\P{C}\n\t]/gu, "�"));

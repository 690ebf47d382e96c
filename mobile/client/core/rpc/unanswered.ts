/** Calls that the server hasn't answered yet. */
export const unanswered = new Set<Promise<unknown>>();

/** Calls that the server hasn't answered yet. */
export const unanswered = new Set<Promise<unknown>>();

/**
 * Why questions have failed that the app put by itself when the phone told of a network, a moment too early. It puts them once
 * more, so nobody needs to hear of that.
 */
export const premature = new WeakSet<object>();

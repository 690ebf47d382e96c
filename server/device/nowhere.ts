/** Where the calls of a phone without a network go: to a port that every browser refuses. */
export const nowhere = "http://localhost:1";

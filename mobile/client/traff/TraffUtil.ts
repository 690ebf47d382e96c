// What the phone keeps of the user's vehicles and licence, so that screens show it without asking the server. Each part
// stands in a file of its own, so that a screen loads no more than it uses.
export * from "./homeSummary";

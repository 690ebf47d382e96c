// The session: who uses the app, where, and what the phone remembers for them. Each part stands in a file of its own, so
// that a screen loads no more than it uses.
export * from "./session/advices";
export * from "./session/appServices";
export * from "./session/changeUser";
export * from "./session/city";
export * from "./session/homeSummary";
export * from "./session/newInServices";
export * from "./session/newsInfo";
export * from "./session/pushMessages";
export * from "./session/user";
export * from "./session/userLists";

// What the phone keeps of the user's vehicles, licences and bank cards, so that screens show it without asking the server,
// and what several screens do with them. Screens import the files below one by one, so that they load no more than they use.

export * from "../core/session/homeSummary";
export * from "../pay/lastCard";
export * from "./licenceSummary";
export * from "./queryMemory";
export * from "./savedVehicles";
export * from "./vehicleSummary";

// What the phone keeps of the user's vehicles, licences and bank cards, so that screens show it without asking the server,
// and what several screens do with them. Each part stands in a file of its own, so that a screen loads no more than it uses.

export * from "../core/session/homeSummary";
export * from "../pay/lastCard";
export * from "./licenceSummary";
export * from "./queryMemory";
export * from "./savedVehicles";
export * from "./vehicleSummary";

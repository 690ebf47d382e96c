export * from "./collections";
export * from "./constant";
export * from "./kinds";
export * from "./record";
export * from "./service";

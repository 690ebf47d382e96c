export * from "./collections";
export * from "./kinds";
export * from "./record";
export * from "./service";

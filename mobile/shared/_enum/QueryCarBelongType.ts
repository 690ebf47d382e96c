/** Which plate prefixes to ask for: those of vehicles that may be registered, or of all that may be queried. */
export const QueryCarBelongType = { 允许登记的车辆: "0", 允许查询的车辆: "1" } as const;

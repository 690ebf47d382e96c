import * as MyFactoryImpl from "../core/MyFactoryImpl";

/** Opens the road map with the self-service terminals near the user. */
export const terminalsFirst = MyFactoryImpl.slot<"fjzd">("terminalsFirst");

import * as MyFactoryImpl from "../core/MyFactoryImpl";

/** Whether a new pattern leads on to the account's settings; otherwise it leads home. */
export const leadsToSettings = MyFactoryImpl.slot<boolean>("leadsToSettings", "untilHome");

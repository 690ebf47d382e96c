// What other screens leave for the road map.
import * as MyFactoryImpl from "../core/MyFactoryImpl";

/** The user wants to record his drive, and has been told what that needs. */
export const loadCollectInfo = MyFactoryImpl.slot<true>("loadCollectInfo");
/** The user wants to share his trip. So far no screen asks him; the desk's panel "Trip" stands in for one. */
export const loadShareInfo = MyFactoryImpl.slot<true>("loadShareInfo");

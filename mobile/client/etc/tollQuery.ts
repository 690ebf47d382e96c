import type { EtcSummary } from "../../shared/model/EtcSummary";
import { slot } from "../core/MyFactoryImpl";

/** The account that was found by plate and day of registration. */
export const foundAccount = slot<EtcSummary>("foundAccount");

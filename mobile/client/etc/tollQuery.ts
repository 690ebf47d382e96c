import type { EtcSummary } from "../../shared/model/EtcSummary";
import { slot } from "../core/MyFactoryImpl";
import { EtcPlace } from "../core/places";

/** The account that was found by plate and day of registration. */
export const foundAccount = slot<EtcSummary>(EtcPlace.KEY, "SetupEtcPayInfoView");

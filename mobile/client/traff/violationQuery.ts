// How the violation screens are opened: by the shortcuts of the services and from one another.
import { PanelType } from "../../shared/_enum/PanelType";
import { removeParams, slot } from "../core/MyFactoryImpl";

/** Which violations the list shows. */
export const panelType = slot<PanelType>("panelType", "SetupQueryViolationsView");

/** Whether a decision is looked up and paid for the vehicle or for the licence; nothing when no service led there. */
export const punishBookType = slot<PanelType>("panelType", "SetupQueryPunishBookView");

/** Whether the violations are the licence's. */
export const isJsz = slot<boolean>("isJsz", "SetupViolationsPayView");

/** Prepares the list for the user's vehicle or his licence; nothing of an earlier query stays. */
export function startQuery(type: typeof PanelType.车辆违章 | typeof PanelType.驾驶证违章) {
  const isOfLicence = type === PanelType.驾驶证违章;
  const left = ["ViolationJszInfo", "VilationsSp", "violationDetail"];
  for (const key of isOfLicence ? left : ["carNo", "SetupQueryOtherCarView", ...left]) removeParams(key);
  isJsz.put(isOfLicence);
  panelType.put(type);
}

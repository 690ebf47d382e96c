import { elapsed } from "../../../platform/elapsed";
import type { Slide } from "../../../platform/kit/PageContainer";
import type { SimplePlace } from "../../../sdk/SimplePlace";
import { HelpPlace, HomePlace, LocationPlace, UserPlace } from "./places";

const tabRoots = [
  new HomePlace("SetupHomeView"),
  new LocationPlace("SetupRoadSpeedView"),
  new UserPlace("SetupRealNameUserView"),
  new HelpPlace("SetupKnowSearchView"),
].map(String);

const besideHome = (["SetupLoginView", "SetupSignInUserView", "SetupRealNameUserView"] as const).map((view) =>
  String(new UserPlace(view)),
);

let lastDecision = Number.NEGATIVE_INFINITY;

/** How the new page comes in; nothing where it simply stands there. */
export function getAnimation(from: SimplePlace | undefined, to: SimplePlace): Slide | undefined {
  if (from && tabRoots.includes(String(from)) && tabRoots.includes(String(to))) return;
  const now = elapsed();
  const hurried = now - lastDecision < 500;
  lastDecision = now;
  if (hurried || !from) return;

  const [old, next] = [from.hashCode(), to.hashCode()];
  if (old === next) return;
  if ((old < 0 && besideHome.includes(String(to))) || (next < 0 && besideHome.includes(String(from)))) return;
  if (old <= -100) return "SLIDE_UP_REVERSE";
  if (next <= -100) return "SLIDE_UP";
  if (old < 0) return "SLIDE";
  if (next < 0) return "SLIDE_REVERSE";
  return next > old ? "SLIDE" : "SLIDE_REVERSE";
}

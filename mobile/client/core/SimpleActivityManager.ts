// Turns a change of place into a change of screen.
import type { PageContainer } from "../../../platform/kit/PageContainer";
import { restTaps } from "../../../platform/kit/restTaps";
import { raise } from "../../../sdk/failures";
import type { SimplePlace } from "../../../sdk/SimplePlace";
import * as MyAnimationMapper from "./MyAnimationMapper";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as PlaceHistory from "./PlaceHistory";
import { SimpleActivity } from "./SimpleActivity";

let display: PageContainer;
let current: SimpleActivity | undefined;
/** While a page is on its way, the newest place that wants to be shown waits for its end. */
let moving = false;
let waiting: SimplePlace | undefined;
let ignoring = false;
let backTarget: SimplePlace | undefined;
let backSteps = 0;

export function start(container: PageContainer) {
  display = container;
  MyFactoryImpl.placeChange.on(onPlaceChange);
}

/** The next change of place changes nothing on the display. The screen there has done its work, and soon another comes. */
export function ignoreNextChange() {
  ignoring = true;
  restTaps(1000);
}

/** Steps back until this place comes up, without showing those on the way. */
export function goBackTo(place: SimplePlace) {
  backTarget = place;
  backSteps = 0;
  stepBack();
}

function onPlaceChange(place: SimplePlace) {
  if (ignoring) {
    ignoring = false;
  } else if (backTarget && String(place) !== String(backTarget)) {
    setTimeout(stepBack, 100);
  } else {
    backTarget = undefined;
    if (moving) waiting = place;
    else show(place);
  }
}

function stepBack() {
  if (!backTarget) return;
  // Not among the entries before: better there by a new entry than nowhere
  if (backSteps++ > 15 || !PlaceHistory.canGoBack()) MyFactoryImpl.goTo(backTarget);
  else PlaceHistory.back();
}

function show(place: SimplePlace) {
  const slide = MyAnimationMapper.getAnimation(current?.place, place);
  const failures = current?.stop() ?? [];
  const activity = new SimpleActivity(place);
  const isFirst = !current;
  current = activity;
  activity.start(isFirst);
  // A screen can send the user on while it is being built; then the other one is shown already
  if (current === activity) {
    moving = true;
    display.show(activity.element, slide).then(() => {
      moving = false;
      const next = waiting;
      waiting = undefined;
      if (next && String(next) !== String(current?.place)) show(next);
    });
  }
  raise(failures);
}

// Turns a change of place into a change of screen.
import type { PageContainer } from "../../../platform/kit/PageContainer";
import { restTaps } from "../../../platform/kit/restTaps";
import { raise } from "../../../sdk/failures";
import type { SimplePlace } from "../../../sdk/SimplePlace";
import * as MyAnimationMapper from "./MyAnimationMapper";
import * as MyFactoryImpl from "./MyFactoryImpl";
import { SimpleActivity } from "./SimpleActivity";
import { preload } from "./screens";
import { getPerson, isPresent } from "./session/person";

let display: PageContainer;
let current: SimpleActivity | undefined;
/** While a page is on its way, the newest place that wants to be shown waits for its end. */
let moving = false;
let waiting: SimplePlace | undefined;
let ignoring = false;

export function start(container: PageContainer) {
  display = container;
  MyFactoryImpl.placeChange.on(onPlaceChange);
  MyFactoryImpl.expected.on(preload);
}

/** The next change of place changes nothing on the display. The screen there has done its work, and soon another comes. */
export function ignoreNextChange() {
  ignoring = true;
  restTaps(1000);
}

function onPlaceChange(place: SimplePlace) {
  if (ignoring) ignoring = false;
  else if (moving) waiting = place;
  else show(place);
}

function show(place: SimplePlace) {
  const slide = MyAnimationMapper.getAnimation(current?.place, place);
  const failures = current?.stop() ?? [];
  const activity = new SimpleActivity(place);
  const isFirst = !current;
  const person = getPerson();
  current = activity;
  activity.start(isFirst);
  // A screen can send the user on while it is being built; then the other one is shown already
  if (current === activity) {
    moving = true;
    display.show(activity.element, slide).then(() => {
      moving = false;
      const next = waiting;
      waiting = undefined;
      // Who has logged out meanwhile leaves his page to nobody
      if (next && (String(next) !== String(current?.place) || !isPresent(person))) show(next);
    });
  }
  raise(failures);
}

import { expect, test, vi } from "vitest";
import type { SimplePlace } from "../../../sdk/SimplePlace";
import { getPlace, getToken } from "./AppPlaceHistoryMapper";
import { getAnimation } from "./MyAnimationMapper";
import { places } from "./places";
import { tables } from "./screenTables";

const place = (token: string) => getPlace(token) as SimplePlace;

test("every screen has an address of its own that leads to it", () => {
  const tokens = places.flatMap(({ area }) => area.views.map((view) => `${area.name}:${view}`));
  expect(new Set(tokens).size).toBe(tokens.length);
  expect(tokens.map((token) => getToken(place(token)))).toEqual(tokens);
});

test.each(places.map(({ area }) => area))(
  "$name: the area's table has all screens and no others",
  ({ folder, views }) => expect(Object.keys(tables[`../${folder}/screens.ts`] ?? {}).sort()).toEqual([...views].sort()),
);

test.each([
  ["HomePlace:Nothing", "HomePlace:SetupHomeView"],
  ["HomePlace:", "HomePlace:SetupHomeView"],
  ["UserPlace:SetupLoginView:more", "UserPlace:SetupRealNameUserView"],
])("%s is the area's first screen", (token, first) => expect(getToken(place(token))).toBe(first));

test.each(["", "HomePlace", "homeplace:SetupHomeView", ":SetupHomeView"])("%j is no place", (token) =>
  expect(getPlace(token)).toBeUndefined(),
);

test.each([
  ["HomePlace:SetupHomeView", -1],
  ["HomePlace:SetupNewsDetailView", 200],
  ["UserPlace:SetupLoginView", 102],
  ["UserPlace:SetupServeProtocolView", 300],
  ["PayPlace:SetupPayTestView", 499],
  ["PayPlace:SetupTraffPaySucceedView", 495],
  ["VersionPlace:SetupVersionView", -100],
  ["HelpPlace:SetupKnowSearchView", 0],
  ["HelpPlace:SetupKnowSearchResultView", 3],
  ["SettingPlace:SetupSettingHomeView", 200],
  ["SettingPlace:SetupAboutView", 203],
  ["EtcPlace:SetupETCSelectCardView", 306],
  ["EtcPlace:SetupEtcServiceView", 101],
  ["PreOrderPlace:SetupPreOrderQueryView", 300],
  ["PreOrderPlace:SetupPreOrderPayView", 302],
  ["ComponetPlace:CitySelectView", 1002],
  ["HljsPlace:SetupHljsInsuranceView", 210],
  ["AnalysePlace:SetupHistoricalDataAnalyseView", 8],
  ["ClaimPlace:SetupFastClaimAddressView", 2],
])("%s lies at %i", (token, code) => expect(place(token).hashCode()).toBe(code));

test.each([
  ["TraffPlace:SetupQueryViolationsView", "TraffPlace:SetupViolationsPayView", "SLIDE"],
  ["TraffPlace:SetupViolationsPayView", "TraffPlace:SetupQueryViolationsView", "SLIDE_REVERSE"],
  ["HomePlace:SetupHomeView", "PayPlace:SetupPayConfirmView", "SLIDE"],
  ["HomePlace:SetupNewsDetailView", "HomePlace:SetupHomeView", "SLIDE_REVERSE"],
  ["HomePlace:SetupHomeView", "UserPlace:SetupLoginView", undefined],
  ["HomePlace:SetupHomeView", "LocationPlace:SetupRoadSpeedView", undefined],
  ["VersionPlace:SetupVersionView", "HomePlace:SetupHomeView", "SLIDE_UP_REVERSE"],
  ["TraffPlace:SetupJszView", "VersionPlace:SetupVersionView", "SLIDE_UP"],
  ["UserPlace:SetupLoginView", "VersionPlace:SetupVersionView", undefined],
  ["TraffPlace:SetupClwzServingMainView", "UserPlace:SetupRealNameUserView", undefined],
])("from %s to %s: %s", (from, to, slide) => {
  vi.useFakeTimers();
  getAnimation(undefined, place(from));
  vi.advanceTimersByTime(499);
  if (slide) expect(getAnimation(place(from), place(to))).toBeUndefined(); // in a hurry
  vi.advanceTimersByTime(501);
  expect(getAnimation(place(from), place(to))).toBe(slide);
});

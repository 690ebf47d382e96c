// What makes this app the one of its city, from the settings of the build.
import { addresses, edition } from "../../../settings.json";

/** Shown as the app's name, and sent to the server as its source. */
export const orgName = edition.orgName;
export const orgFullName = edition.orgFullName;
/** Where residents call the traffic police. */
export const hotline = edition.hotline;
/** City names, separated by ",". */
export const cityName = edition.cityName;
export const regionCode = edition.regionCode;
export const defaultProvince = edition.defaultProvince;
/** Districts with road works and traffic controls, separated by ",". */
export const restrictionDistricts = edition.restrictionDistricts;
/** Whether this is the mirror's own edition, which serves every city. */
export const isMirrorEdition = orgName === edition.mirrorProductName;

/** The province's character, before every plate that is typed. */
export const provincePlatePrefix = edition.provincePlatePrefix;
/** The same with the city's letter. */
export const defaultPlatePrefix = edition.defaultPlatePrefix;
/** Where vehicles belong whose plate is of none of the cities. */
export const otherPlatesCity = edition.otherPlatesCity;
export const landlinePrefixes = edition.landlinePrefixes;

/** The middle of the city, in decimal degrees. */
export const mapCenterLng = edition.mapCenterLng;
export const mapCenterLat = edition.mapCenterLat;

export const violationPayCode = edition.violationPayCode;
export const surveilPayCode = edition.surveilPayCode;
export const etcPayCode = edition.etcPayCode;
export const preOrderPayCode = edition.preOrderPayCode;

/** The first message in a channel. */
export const welcomeText = edition.welcomeText;
export const weakNetworkText = edition.weakNetworkText;

/** The folder that the app lies in. */
export const ownAddress = new URL(".", globalThis.document?.baseURI ?? "http://localhost/").href;

// Both end with "/"
export const serverBaseUrl = addresses.server || ownAddress;
export const testServerBaseUrl = addresses.testServer || ownAddress;
export const statisticsPageUrl = addresses.statisticsPage || `${ownAddress}html/ip.html`;
/** Where others get the app. */
export const shareLink = addresses.share || ownAddress;
export const makerSiteLink = addresses.makerSite || ownAddress;

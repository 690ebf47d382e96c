import { expect, test } from "vitest";
import { findFault } from "./rooms.mjs";

test.each([
  ["mobile/client/traff/SetupJszView.ts", "mobile/client/pay/payment"],
  ["mobile/client/home/SetupHomeView.ts", "mobile/client/location/MyLocationInfo"],
  ["mobile/client/core/MobileConstants.ts", "settings.json"],
  ["server/areas/pay/orders.ts", "server/areas/traff/violations"],
  ["html/ShareVideo.ts", "platform/map/CityMap"],
])("%s may use %s", (file, imported) => expect(findFault(file, imported)).toBeUndefined());

test.each([
  ["mobile/client/traff/SetupJszView.ts", "mobile/client/etc/tollPayment"],
  ["mobile/client/traff/SetupJszView.ts", "mobile/client/home/services"],
  ["mobile/client/traff/SetupJszView.ts", "mobile/client/pay/SetupPayConfirmView"],
  ["mobile/client/traff/SetupJszView.ts", "server/people"],
  ["mobile/client/core/MySession.ts", "mobile/client/user/registration"],
  ["mobile/client/core/MySession.ts", "tests/server"],
  ["mobile/client/resources/picture.ts", "mobile/client/core/MapApi"],
  ["mobile/shared/money.ts", "mobile/client/core/MySession"],
  ["platform/map/CityMap.ts", "sdk/SimplePlace"],
  ["html/core.ts", "mobile/client/core/MySession"],
  ["server/areas/pay/orders.ts", "mobile/client/core/MySession"],
])("%s may not use %s", (file, imported) => expect(findFault(file, imported)).toBeDefined());

// The app with the ways of moving that its screens have beside the page address.
import * as MyFactoryImpl from "../../mobile/client/core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "../../mobile/client/core/MyPhoneHandlerManager";
import * as PlaceHistory from "../../mobile/client/core/PlaceHistory";
import { XxgzPlace } from "../../mobile/client/core/places";
import * as SimpleActivityManager from "../../mobile/client/core/SimpleActivityManager";
import { PhoneView } from "../../mobile/client/core/ui/PhoneView";
import { start } from "../../mobile/client/Mobile";

Object.assign(globalThis, {
  MyFactoryImpl,
  MyPhoneHandlerManager,
  PhoneView,
  PlaceHistory,
  SimpleActivityManager,
  XxgzPlace,
});
start();

// The app with the ways of moving that its screens have beside the page address.
import * as MyFactoryImpl from "../../mobile/client/core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "../../mobile/client/core/MyPhoneHandlerManager";
import * as MySession from "../../mobile/client/core/MySession";
import * as PlaceHistory from "../../mobile/client/core/PlaceHistory";
import { XxgzPlace } from "../../mobile/client/core/places";
import * as SimpleActivityManager from "../../mobile/client/core/SimpleActivityManager";
import { PhoneView } from "../../mobile/client/core/ui/PhoneView";
import { start } from "../../mobile/client/Mobile";
import { UUser } from "../../mobile/shared/model/UUser";

Object.assign(globalThis, {
  MyFactoryImpl,
  MyPhoneHandlerManager,
  MySession,
  PhoneView,
  PlaceHistory,
  SimpleActivityManager,
  UUser,
  XxgzPlace,
});
start();

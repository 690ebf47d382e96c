// The app with an action that waits for a login, as a feature leaves it for a guest.
import "../mobile/client/resources/tokens.css";
import "../mobile/client/resources/kit/base.css";
import * as MyFactoryImpl from "../mobile/client/core/MyFactoryImpl";
import { SettingPlace } from "../mobile/client/core/places";
import { start } from "../mobile/client/Mobile";
import { afterLogin } from "../mobile/client/user/loginGate";

afterLogin.put((loggedIn) => loggedIn && MyFactoryImpl.goTo(new SettingPlace("SetupAdviseView")));
start();

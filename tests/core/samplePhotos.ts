// The app with the pieces for photos and sharing, before the screens that use them.
import "../../mobile/client/resources/tokens.css";
import "../../mobile/client/resources/kit/base.css";
import * as MyFactoryImpl from "../../mobile/client/core/MyFactoryImpl";
import * as MySession from "../../mobile/client/core/MySession";
import { SettingPlace } from "../../mobile/client/core/places";
import { sendPhotos } from "../../mobile/client/core/sendPhotos";
import { choosePhoto } from "../../mobile/client/core/ui/choosePhoto";
import * as PhotoMessageDialog from "../../mobile/client/core/ui/PhotoMessageDialog";
import * as SharePopPanel from "../../mobile/client/core/ui/share/SharePopPanel";
import { start } from "../../mobile/client/Mobile";
import { UUser } from "../../mobile/shared/model/UUser";

const sample = {
  choosePhoto,
  sendPhotos,
  showPhotos: PhotoMessageDialog.show,
  share: SharePopPanel.show,
  enter: (userId: number) => MySession.setUser(UUser.of({ userId })),
  leave: () => MyFactoryImpl.goTo(new SettingPlace("SetupAdviseView")),
};

declare global {
  var photoSample: typeof sample;
}

globalThis.photoSample = sample;
start();

import { JszRequest } from "../../shared/model/JszRequest";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as MessageDialog from "../core/ui/MessageDialog";

interface Licence {
  jszh: string;
  dabh: string;
}

/** Asks whether both numbers belong together, and then binds the licence to the account. */
export function bindLicence(
  licence: Licence,
  { waiting, refused }: Record<"waiting" | "refused", string>,
  step: () => void,
) {
  const bind = () => {
    MessageDialog.progress(waiting);
    const store = (answer: string | null) => {
      if (answer !== "0000") return MessageDialog.alert(refused);
      MySession.changeUser(licence);
      step();
    };
    const phoneNo = MySession.user?.phoneNo ?? null;
    MyRPC.getUserRemoteService().modifyJSZAndDABM(phoneNo, licence.jszh, licence.dabh, new MyAsyncCallback(store));
  };
  MessageDialog.progress(waiting);
  MyRPC.getTraffRemoteService().queryJsz(JszRequest.of(licence), new MyAsyncCallback(bind));
}

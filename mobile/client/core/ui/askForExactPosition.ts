import * as NativeBridge from "../NativeBridge";
import * as MessageDialog from "./MessageDialog";

/** For a user who allows only a rough position, where others shall see it. */
export const askForExactPosition = () =>
  MessageDialog.confirm("需要知道您的精确位置", NativeBridge.openGPS, { ok: "设置" });

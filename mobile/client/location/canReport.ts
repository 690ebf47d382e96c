import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as NativeBridge from "../core/NativeBridge";
import * as MessageDialog from "../core/ui/MessageDialog";

/** Whether there are a network and a GPS for a report; tells the user what is missing. */
export function canReport(noGps: string) {
  if (!MyPhoneHandlerManager.isOnline) {
    MessageDialog.alert("请打开网络后再尝试");
    return false;
  }
  if (NativeBridge.gpsEnabled()) return true;
  MessageDialog.confirm(noGps, NativeBridge.openGPS, { ok: "设置" });
  return false;
}

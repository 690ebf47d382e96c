import * as MobileConstants from "../core/MobileConstants";
import * as NativeBridge from "../core/NativeBridge";
import * as PlaceHistory from "../core/PlaceHistory";
import * as MessageDialog from "../core/ui/MessageDialog";

/** Only the maker's own app can pay: offers the way to it, or back. */
export function showWebEditionNotice() {
  MessageDialog.confirm(
    "在线网页版暂不支持支付,是否了解'Quenmark'客户端？",
    () => NativeBridge.openDefaultBrowser(MobileConstants.makerSiteLink),
    { onCancel: PlaceHistory.back },
  );
}

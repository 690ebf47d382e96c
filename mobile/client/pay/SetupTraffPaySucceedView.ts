import { OrderStatus } from "../../shared/model/OrderStatus";
import type { MobilePayResultResponse } from "../../shared/model/pay/MobilePayResultResponse";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as MessageDialog from "../core/ui/MessageDialog";
import { trimToEmpty } from "../core/util/FieldCheck";
import { SetupPaySucceedView } from "./SetupPaySucceedView";

/** The end of a fine's payment. Who has paid with his own licence and card has proved his name. */
export class SetupTraffPaySucceedView extends SetupPaySucceedView {
  protected override showResult(result: MobilePayResultResponse) {
    super.showResult(result);
    if (result.orderStatus === OrderStatus.STATUS_SUCCEED.code) this.verifyName();
  }

  private verifyName() {
    const { user } = MySession;
    const param = (name: string) => trimToEmpty(this.payment?.confirm.request.params?.get(name)?.toString());
    const card = param("Cardno");
    const jszh = param("UJszh");
    const name = param("UserName");
    if (!user || !card || !jszh || !name) return;
    const hasOtherCard = user.cardInfos?.some(({ cardNo }) => cardNo !== card);
    if (user.isRealName && !hasOtherCard) return;
    MessageDialog.progress("更新信息中...");
    MyRPC.getUserRemoteService().userAuthenticate(
      jszh,
      card,
      name,
      param("UDabh"),
      new MyAsyncCallback(MySession.updateUser, () => {}),
    );
  }
}

import { formatFenAsYuan } from "../../../mobile/shared/money";
import { desk } from "../../area";
import { send } from "../../messages";
import type { World } from "../../World";
import { findTollAccount, summaryOf } from "./accounts";

/** What the toll office would tell the owner of this car now. */
function createNotice(world: World, plate: string | null | undefined) {
  const account = findTollAccount(world, plate);
  const { arrears = 0, lateFee = 0 } = account ? summaryOf(world, account) : {};
  if (arrears) {
    const line = `车辆${plate}欠费${formatFenAsYuan(arrears + lateFee)}元`;
    // Only these clear arrears, on the same page
    const way = account?.years.length ? "办理定额票缴纳" : "购买年优惠票，一并缴清欠费";
    const text = `${line}。请在“查询缴纳”里${way}，以免产生滞纳金。`;
    return { type: "ETC_QFTX", title: "ETC欠费", line: `${line}，请及时缴纳`, text };
  }
  if (account?.hasYearTicket) {
    const line = `车辆${plate}的年优惠票还有30天到期`;
    const text = `${line}。到期后按次收费，您也可以提前购买下一年的。`;
    return { type: "ETC_NPTX", title: "年优惠票到期", line, text };
  }
  return { type: "ETC_YETX", title: "ETC余额", line: "您的ETC账户余额不足50元，请及时充值" };
}

export default desk({
  news: {
    etc_close: ({ world, user }) =>
      send(world, user, { service: "etc_close", ...createNotice(world, user.currentVehicle?.hphm) }),
  },
});

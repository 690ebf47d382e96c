// How a violation's fine is ordered.
import type { JszResponse } from "../../shared/model/JszResponse";
import { PaymentMsgType } from "../../shared/model/PaymentMsgType";
import { MobilePayRequest } from "../../shared/model/pay/MobilePayRequest";
import type { TraffRecord } from "../../shared/model/TraffRecord";
import { WflxEnum } from "../../shared/model/WflxEnum";
import { formatFenAsWholeYuan, formatFenAsYuan } from "../../shared/money";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { PayPlace, TraffPlace } from "../core/places";
import * as MessageDialog from "../core/ui/MessageDialog";
import * as FieldCheck from "../core/util/FieldCheck";
import { clientVersion, type PayConfirmRequest, paidFine, pay } from "../pay/payment";
import { handledViolation } from "./handledViolation";
import { saveJszSummary } from "./licenceSummary";
import { forgetLeft, openedViolation, payingLicence } from "./listed";
import { decided, foundNotice } from "./punishBook";

export interface FineOrder {
  violation: TraffRecord;
  /** The name of a `BusinessPicType`. */
  businessName: string;
  cardNo: string;
  /** Type of the vehicle as the server knows it. */
  cllx: string;
  /** The number that the result names. */
  jszh?: string | null | undefined;
  /** The licence that takes the points of what only a camera has seen; a decision has given them already. */
  taker?: JszResponse;
  /** The older list where the user has found it, and to which the end of the payment leads back. */
  list?: TraffPlace | undefined;
}

/** The box of everything that leads to an order. Nobody can tap again while it stands. */
export const showWorking = () => MessageDialog.progress("处理中...", { held: true });

const toFen = (text: string | null) => (/^\s*\d{1,9}\s*$/.test(text ?? "") ? Number(text) : Number.NaN);

/** Fine and late fee in fen; not a number without a readable fine. */
export const amountOf = ({ fkje, znj }: TraffRecord) => toFen(fkje) + (FieldCheck.isBlank(znj) ? 0 : toFen(znj));

/** Whether only a camera has seen it, so that somebody still has to take it on his licence. */
export const isOfCamera = ({ wflx }: TraffRecord) =>
  wflx === WflxEnum.非现场违法事实.code || wflx === WflxEnum.非现场违法事实_罚金为零.code;

/** What its payment is called. */
export function payCodeOf(violation: TraffRecord) {
  if (FieldCheck.isNotBlank(violation.businessCode)) return violation.businessCode;
  return isOfCamera(violation) ? MobileConstants.surveilPayCode : MobileConstants.violationPayCode;
}

/** From the older lists the server takes the fine of a decision in a form of its own: always by the usual name, for one. */
const isListed = ({ violation, list }: FineOrder) => list !== undefined && !isOfCamera(violation);

type Params = [name: string, value: string | number];

/** The server knows the fields by the same names, with a capital. */
const fields = <R, Name extends keyof R & string>(record: R, ...names: Name[]) =>
  names.map(
    (name): Params => [name.replace(/^./, (first) => first.toUpperCase()), (record[name] as string | null) ?? ""],
  );

/** What the server wants to know for the fine of a decision. */
export function decisionParams(order: FineOrder): Map<string, string | number> {
  const { violation, cllx, cardNo } = order;
  const params = new Map<string, string | number>([
    ["Cllx", cllx],
    ["Amount", amountOf(violation)],
    ...fields(violation, "hphm", "hpzl", "jdsbh", "dsr", "zjhm", "fkje", "znj", "fxjg", "cljg", "cljgmc", "clsj"),
    ...fields(violation, "wfxw", "wfxwmc", "wfsj", "wfdz", "wfjfs", "zqmj"),
    ["Cardno", cardNo],
    ["ClientVersion", clientVersion()],
  ]);
  if (isListed(order)) for (const name of ["Cllx", "Cljgmc", "ClientVersion"]) params.delete(name);
  return params;
}

/** And for what a camera has seen: also who takes it on his licence. */
export const cameraParams = ({ violation, cllx, cardNo, taker }: FineOrder): Map<string, string | number> =>
  new Map([
    ["Amount", amountOf(violation)],
    ...fields(violation, "hphm", "hpzl"),
    ["Cllx", cllx],
    ...fields(violation, "xh", "jdsbh", "fxjg", "cljg", "cljgmc", "wfxw", "wfjfs", "wfxwmc", "wfsj", "wfdz"),
    ["IsVehicle", ""],
    ...fields(violation, "zqmj"),
    ["Cardno", cardNo],
    ...fields(violation, "custom"),
    ...(taker ? takerParams(taker) : []),
    ["ClientVersion", clientVersion()],
  ]);

const takerParams = (taker: JszResponse): Params[] => [
  ["Jszh", taker.sfzmhm ?? ""],
  ...fields(taker, "dabh", "fzjg", "zjcx"),
  ["Dsr", taker.xm ?? ""],
  ...fields(taker, "zsxzqh", "zsxxdz", "dh", "lxfs"),
  ["UserName", (MySession.user ? MySession.user.userName : taker.xm) ?? ""],
  ["UJszh", taker.sfzmhm ?? ""],
  ["UDabh", taker.dabh ?? ""],
];

function toConfirm(order: FineOrder, request: MobilePayRequest): PayConfirmRequest {
  const { violation, jszh } = order;
  const rows: PayConfirmRequest["rows"] = [["车牌号码", violation.hphm ?? ""]];
  if (jszh) rows.push(["驾驶证号", FieldCheck.maskMiddle(jszh, 5, 5)]);
  if (isListed(order)) {
    const yuan = (fen: string | null) => `${formatFenAsYuan(FieldCheck.trimToEmpty(fen) || 0)}元`;
    rows.push(["滞纳金", yuan(violation.znj)], ["违法金额", yuan(violation.fkje)]);
    return { rows, request };
  }
  rows.push(["扣分分值", `${violation.wfjfs ?? ""}分`]);
  rows.push(["罚款金额", `${formatFenAsWholeYuan(request.amount ?? 0)}元`]);
  return { rows, request };
}

/** What has led to an order. */
function forgetForms() {
  handledViolation.take();
  decided.take();
  foundNotice.take();
  openedViolation.take();
  forgetLeft();
}

/** Asks the server how the fine is paid, and opens the order. */
export function orderFine(order: FineOrder) {
  const { violation, businessName, taker, list } = order;
  const amount = amountOf(violation);
  // An order of nothing would settle it for free
  if (Number.isNaN(amount)) return MessageDialog.alert("该笔违法的罚款金额有误，请重新查询后办理");
  const request = MobilePayRequest.of({
    amount,
    businessCode: isListed(order) ? MobileConstants.violationPayCode : payCodeOf(violation),
    businessName,
    paymentMsgType: PaymentMsgType.手机业务,
  });
  showWorking();
  MyRPC.getTraffRemoteService().queryTraffTypeNo(
    request,
    violation,
    new MyAsyncCallback((answer) => {
      request.typeno = answer?.get("Typeno") ?? null;
      request.paytype = answer?.get("Paytype") ?? null;
      request.params = isOfCamera(violation) ? cameraParams(order) : decisionParams(order);
      const licence = taker ?? payingLicence.get();
      const keepLicence = () => {
        if (licence) saveJszSummary(licence);
      };
      const isOfNotice = violation === foundNotice.get();
      paidFine.put({
        isOfLicence: handledViolation.get()?.isJsz ?? false,
        origin: new TraffPlace(isOfNotice ? "SetupQueryPunishBookView" : "SetupQueryViolationsView"),
        keepLicence,
        forget: forgetForms,
      });
      pay(
        toConfirm(order, request),
        new PayPlace(
          MySession.isRealNameUser() && !isListed(order) ? "SetupPaySucceedView" : "SetupTraffPaySucceedView",
        ),
        list && (() => PlaceHistory.backTo(list)),
      );
      keepLicence();
      // What home shows is no longer true
      MySession.forgetHomeSummary();
    }),
  );
}

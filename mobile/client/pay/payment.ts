// How money reaches the police: a screen says what is to be paid, the server opens an order, and a result screen has the
// phone pay it.
import type { SimplePlace } from "../../../sdk/SimplePlace";
import { isScreenGone } from "../../../sdk/screenBound";
import { PayType } from "../../shared/model/PayType";
import type { MobilePayRequest } from "../../shared/model/pay/MobilePayRequest";
import type { MobilePayResponse } from "../../shared/model/pay/MobilePayResponse";
import { MyAsyncCallback, MyAsyncCallbackEverywhere, reportFailure } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import * as PayDoneEvent from "../core/PayDoneEvent";
import { PayPlace } from "../core/places";
import * as MessageDialog from "../core/ui/MessageDialog";

/** What is to be paid, as the server reads it and as the user does. */
export interface PayConfirmRequest {
  rows: [label: string, value: string][];
  request: MobilePayRequest;
}

/** An order, and what has become of it on this phone. */
interface Payment {
  confirm: PayConfirmRequest;
  response: MobilePayResponse;
  /** The phone's payment control has been opened for it. */
  isStarted?: true;
  /** What that has said last. */
  word?: string;
}

/** What the confirm screens ask about, and what the test form was filled with. */
export const toConfirm = MyFactoryImpl.slot<PayConfirmRequest>("toConfirm", "untilHome");

/** The order that the result screens are about. */
export const ordered = MyFactoryImpl.slot<Payment>("ordered", "untilHome");

/** What a payment has to know of the fine that it is for. */
interface PaidFine {
  /** It was found by the user's licence, not by a vehicle. */
  isOfLicence: boolean;
  /** Where fines like it are looked up: the end of the payment leads back there. */
  origin: SimplePlace;
  /** Keeps the licence that was used for it on the phone. */
  keepLicence(): void;
  /** Empties the forms that have led to it: the browser's way back must not open them for a fine that may be paid. */
  forget(): void;
}

/** Whoever orders a fine leaves it here. */
export const paidFine = MyFactoryImpl.slot<PaidFine>("paidFine", "untilHome");

/**
 * Opens an order and leads to the result screen, which starts the payment. What costs nothing is settled at once. The box
 * stands until then: who could tap again would order twice. A list that waits for the end of the payment gives the way back.
 */
export function pay(confirm: PayConfirmRequest, resultPlace: SimplePlace, backToList?: () => void) {
  PayDoneEvent.clearHandler();
  if (backToList) PayDoneEvent.setHandler(backToList);
  // The server will tell of the payment
  MySession.expectNews();
  const { request } = confirm;
  const isFree = request.amount === 0;
  const showBox = () => MessageDialog.progress(isFree ? "交易办理中..." : "手机支付订单请求中...", { held: true });
  const leadTo = (place: SimplePlace, response: MobilePayResponse) => {
    ordered.put({ confirm, response });
    MyFactoryImpl.goTo(place);
  };
  const service = MyRPC.getMobilePayRemoteService();
  if (isFree) request.paytype = PayType.手机_全国零元支付.code;
  showBox();
  service.doPay(
    request,
    new MyAsyncCallback((response) => {
      // Whoever has left before it could be paid must not find it in the place of another order
      if (isScreenGone()) return;
      if (!response) return reportFailure(response);
      if (!isFree) return leadTo(resultPlace, response);
      showBox();
      const settled = () => {
        // He may have gone home meanwhile, which then shows what was before
        MySession.forgetHomeSummary();
        if (isScreenGone()) MessageDialog.alert("交易办理成功");
        else leadTo(new PayPlace("SetupTraffPaySucceedView"), response);
      };
      service.withoutPayAnddoBusiness(request, response, new MyAsyncCallbackEverywhere(settled));
    }),
  );
}

let stopListening = () => {};

/** Has the phone pay the order, once and never again. */
export function payOnPhone(payment: Payment) {
  if (payment.isStarted) return;
  payment.isStarted = true;
  // The phone has one control, whose word names no order. One that comes late is taken for this order's, until the next
  stopListening();
  stopListening = NativeBridge.addPayCallback((word) => {
    payment.word = word;
  });
  if (!NativeBridge.doUpPay(payment.response.payToken ?? "")) payment.word = "";
}

/** The app's version, as the server notes it with a payment. */
export const clientVersion = () => `${NativeBridge.getVersionName()}~${NativeBridge.getVersionCode()}`;

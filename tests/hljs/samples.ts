import type * as certificates from "../../mobile/client/hljs/certificates";
import type * as order from "../../mobile/client/hljs/order";
import { OrderDetail } from "../../mobile/shared/model/hljs/OrderDetail";
import type { Samples } from "../openSample";

/** The mirror of 林小路. */
const values = {
  id: "1",
  phone: "13800010086",
  hphm: "特A8K356",
  installFree: false,
  installPoint: "1201",
  installState: "01",
  activeCode: "48261937",
  activeState: "02",
};
const openedOrder = { order: OrderDetail.of(values), isActive: true };
const ofOtherCar = { order: OrderDetail.of({ ...values, hphm: "特A2F683" }), isActive: false };

export const samples: Samples<typeof order & typeof certificates> = {
  OrderDetailAZView: { openedOrder },
  SetupActiveCodeView: { openedOrder },
  SetupHljsActiveView: { openedOrder },
  SetupHljsBugMessageView: { openedOrder },
  SetupHljsCommentView: { openedOrder },
  SetupHljsPicView: {
    certificates: ["R0lGODlhAQABAIAAAFt/nP///yH5BAAAAAAALAAAAAABAAEAAAICRAEAOw==", undefined],
    openedCertificate: 0,
  },
  SetupHljsRegisterInfoView: { openedOrder: ofOtherCar },
};

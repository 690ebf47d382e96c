import type * as tollCard from "../../mobile/client/etc/tollCard";
import type * as tollPayment from "../../mobile/client/etc/tollPayment";
import type * as tollQuery from "../../mobile/client/etc/tollQuery";
import type * as payment from "../../mobile/client/pay/payment";
import { EtcSummary } from "../../mobile/shared/model/EtcSummary";
import { UCardInfo } from "../../mobile/shared/model/UCardInfo";
import type { Samples } from "../openSample";
import { ordered } from "../pay/samples";

const summary = EtcSummary.of({
  cx: "2",
  czxm: "林小路",
  hphm: "特A8K356",
  userNo: "9001012356",
  obu: "900100012356",
  arrears: 13600,
  lateFee: 410,
  balance: 5200,
  annualTicketFee: 210000,
  annualTicketAllowed: true,
  prepayAllowed: true,
});

export const samples: Samples<typeof tollCard & typeof tollPayment & typeof tollQuery & typeof payment> = {
  SetupEtcPayView: {
    tollOffer: { kind: 0, summary, vehicle: { hpzl: "02", clsbdh: "LVNHT8K35N8012356" }, years: [] },
  },
  SetupETCSelectCardView: {
    tollCard: {
      cards: [UCardInfo.of({ bankName: "云桥银行", bankNote: "储蓄卡", cardNo: "6200000000000005" })],
      cardNo: "6200000000000005",
    },
  },
  SetupEtcPayInfoView: { foundAccount: summary },
  SetupEtcPaySuccessdView: { ordered },
};

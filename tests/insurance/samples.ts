import type * as insuranceSlots from "../../mobile/client/insurance/insuranceSlots";
import { InsurePriceResp } from "../../mobile/shared/model/insurance/InsurePriceResp";
import { Insureuser } from "../../mobile/shared/model/insurance/Insureuser";
import type { Samples } from "../openSample";

const manager = Insureuser.of({ id: 201, displyName: "周明澜" });

export const samples: Samples<typeof insuranceSlots> = {
  SetupAccountManagerDetailView: { chosenManager: manager },
  SetupInsuranceEnquiryView: { askedManager: manager },
  SetupInsuranceInfoView: {
    openedQuote: InsurePriceResp.of({
      carNo: "特A8K356",
      items: "交强险 760元\n车辆损失险 1470元",
      mark: "商业险减12%",
      totalMoney: "2230",
      insureName: "周明澜",
      insurePhone: "13800010101",
    }),
  },
  SetupPreferentialActivityView: { openedOffer: 15 },
};

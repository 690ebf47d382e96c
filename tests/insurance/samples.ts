import type * as insuranceSlots from "../../mobile/client/insurance/insuranceSlots";
import { Insureuser } from "../../mobile/shared/model/insurance/Insureuser";
import type { Samples } from "../openSample";

export const samples: Samples<typeof insuranceSlots> = {
  SetupAccountManagerDetailView: { chosenManager: Insureuser.of({ id: 201, displyName: "周明澜" }) },
  SetupPreferentialActivityView: { openedOffer: 15 },
};

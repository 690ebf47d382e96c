import type * as claimPoints from "../../mobile/client/claim/claimPoints";
import { FastClaimAddress } from "../../mobile/client/claim/FastClaimAddressInfos";
import type { Samples } from "../openSample";

const point = FastClaimAddress.of({
  code: 1,
  latitude: 30.0119,
  longitude: 110.00288,
  name: "云桥理赔点",
  placeName: "槐荫街300号",
  telNo: "09055500122",
});

export const samples: Samples<typeof claimPoints> = {
  SetupFastClaimAddressView: { openedPoint: { point, fix: undefined } },
};

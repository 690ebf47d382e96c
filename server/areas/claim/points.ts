import { FastClaimRemoteService } from "../../../mobile/shared/FastClaimRemoteService";
import { ClaimDetail } from "../../../mobile/shared/model/ClaimDetail";
import { city } from "../../../platform/map/city/city";
import { handlers } from "../../area";

const points = city.places
  .filter(({ kind }) => kind === "insurance")
  .map(({ name, street, number, point: [longitude, latitude], tel }, index) =>
    ClaimDetail.of({
      code: index + 1,
      latitude,
      longitude,
      name,
      placeName: `${street}${number}号`,
      telNo: tel ?? null,
    }),
  );

export default handlers(FastClaimRemoteService, {
  getClaimDetailList: () => points,
});

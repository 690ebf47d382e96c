import { ServiceInfo } from "../../mobile/shared/_enum/ServiceInfo";

/** The services that have a tile on the home page. */
export const services = ServiceInfo.values.filter(
  ({ key }) => !["gfwt_close", "lksp_close", "fjzd", "ssp_close"].includes(key),
);

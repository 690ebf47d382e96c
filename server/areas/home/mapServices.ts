import { ServiceInfo } from "../../../mobile/shared/_enum/ServiceInfo";
import { desk } from "../../area";
import { keep, type World } from "../../World";

const offered = keep<Map<string, boolean>>("mapServices", () => new Map());

/** What the road map can show besides the roads. The app knows two of them only when their keys are open. */
export const mapServices = (world: World) =>
  [ServiceInfo.附近终端, ServiceInfo.路口视频, ServiceInfo.高发违停].map(({ key, name }) => ({
    key: offered(world).get("all") ? key.replace("_close", "") : key,
    name,
  }));

export default desk({
  switches: {
    /** The phone asks once a day for what there is. */
    offerMapServices({ world }, { all }: { all: boolean }) {
      offered(world).set("all", all);
    },
  },
  state: { mapServices: ({ world }) => offered(world).get("all") ?? false },
});

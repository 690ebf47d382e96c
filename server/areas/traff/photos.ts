import { createHash } from "node:crypto";
import type { TraffRecord } from "../../../mobile/shared/model/TraffRecord";
import { transport } from "../../../settings.json";
import { downloads } from "../../area";
import { drawParkedCar } from "../../scenes/parkedCar";
import { drawStreet } from "../../scenes/street";
import { lightAt, type Size } from "../../scenes/svg";
import { pastViolationsOf, photoOf, violationsOf } from "./violations";

function draw(violation: TraffRecord) {
  const { wfxw, wfdz, wfsj, hphm, xh } = violation;
  const [plate, time] = [hphm ?? "", wfsj ?? ""];
  const photo = photoOf(violation);
  if (photo === "none") return;
  const size: Size = photo === "small" ? [320, 240] : [1600, 1200];
  if (["1039", "1041"].includes(String(wfxw))) return drawParkedCar({ size, view: "back", plate, time });
  const seed = Number(xh?.slice(-8));
  return drawStreet({ size, title: `${wfdz} ${time}`, light: lightAt(time), cars: 3 + (seed % 7), plate, seed });
}

export default downloads({
  "traff/surveilimage": ({ world }, query) => {
    const serial = query.get("xh") ?? "";
    const signature = createHash("md5")
      .update(serial + transport.violationPhotoConstant)
      .digest("hex");
    if (query.get("qm") !== signature) return;
    const violation = [...violationsOf(world), ...pastViolationsOf(world)].find(({ xh }) => xh === serial);
    const content = violation && draw(violation);
    return content ? { type: "image/svg+xml", content } : undefined;
  },
});

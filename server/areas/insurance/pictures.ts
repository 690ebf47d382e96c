import { downloads } from "../../area";
import { paints } from "../../scenes/car";
import { drawInsuredCar } from "../../scenes/insuredCar";
import { drawPerson } from "../../scenes/person";
import { pick } from "../../scenes/svg";
import content from "./insurance.json";
import { managersOf } from "./managers";

const toPicture = (content: string) => ({ type: "image/svg+xml", content });

export default downloads({
  "insurance/portrait"({ world }, query) {
    const id = Number(query.get("of"));
    const manager = managersOf(world).find((manager) => manager.id === id);
    if (!manager) return;
    const hair = content.managers.find(({ name }) => name === manager.name)?.hair;
    return toPicture(drawPerson({ size: [200, 200], place: "studio", seed: 2 * id + (hair ? 0 : 1) }));
  },

  "insurance/offer": (_, query) => toPicture(drawInsuredCar(pick(paints, (Number(query.get("of")) % 9) / 9))),
});

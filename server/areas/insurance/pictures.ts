import { downloads } from "../../area";
import { findFile } from "../../files";
import { paints } from "../../scenes/car";
import { drawInsuredCar } from "../../scenes/insuredCar";
import { drawPaper } from "../../scenes/papers";
import { drawParkedCar } from "../../scenes/parkedCar";
import { drawPerson } from "../../scenes/person";
import { drawStreet } from "../../scenes/street";
import { pick } from "../../scenes/svg";
import { messages } from "./chats";
import content from "./insurance.json";
import { managersOf } from "./managers";

const toPicture = (content: string) => ({ type: "image/svg+xml", content });

/** What the sample people and their managers have photographed. */
const drawings: Record<string, () => string> = {
  行驶证: () => drawPaper({ kind: "vehicle" }),
  保单: () => drawPaper({ kind: "policy" }),
  车头刮痕: () => drawParkedCar({ view: "near", plate: "特A8K356" }),
  门店停车位: () => drawStreet({ size: [1280, 960], light: "night", cars: 3 }),
};

export default downloads({
  "insurance/portrait"({ world }, query) {
    const id = Number(query.get("of"));
    const manager = managersOf(world).find((manager) => manager.id === id);
    if (!manager) return;
    const hair = content.managers.find(({ name }) => name === manager.name)?.hair;
    return toPicture(drawPerson({ size: [200, 200], place: "studio", seed: 2 * id + (hair ? 0 : 1) }));
  },

  /** A picture of the chat, for the user who is in it. */
  async "insurance/picture"({ world, loggedIn }, query) {
    const id = Number(query.get("of"));
    const message = messages.find(world, id);
    if (!message?.picture || message.withdrawn || message.userId !== loggedIn?.user.userId) return;
    const draw = drawings[message.picture];
    return draw ? toPicture(draw()) : findFile(world, message.picture);
  },

  "insurance/offer": (_, query) => toPicture(drawInsuredCar(pick(paints, (Number(query.get("of")) % 9) / 9))),
});

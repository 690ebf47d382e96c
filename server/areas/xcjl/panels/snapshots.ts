import { html, nothing } from "lit-html";
import { MiravEventType } from "../../../../mobile/shared/_enum/MiravEventType";
import { toJpeg } from "../../../../platform/phone/toJpeg";
import { toTimeText } from "../../../cityTime";
import { shown, tell } from "../../../device/server";
import type { StandIn } from "../../../device/standIn";
import type mirrorDesk from "../../hljs/desk";
import { drawSnapshot } from "../drawSnapshot";

async function take({ settings }: StandIn, serial: string, type: number) {
  const scene = { type, time: toTimeText(), seed: 100 + (Date.now() % 1000) };
  const address = `data:image/svg+xml,${encodeURIComponent(drawSnapshot(scene))}`;
  const shrink = (width: number, quality: number) =>
    toJpeg(address, { from: "camera", as: "base64", width, height: width, quality, upright: true, edit: false });
  const [picture, thumbnail] = await Promise.all([shrink(1280, 70), shrink(240, 60)]);
  const { longitude: lng, latitude: lat, heading } = settings;
  await tell("takeSnapshot", { serial, type, picture, thumbnail, lng, lat, heading });
}

/** What the active mirrors of whoever is logged in take photos of. */
export default (standIn: StandIn) => {
  const active = shown<typeof mirrorDesk>().mirrors?.filter(({ isHis, isBound }) => isHis && isBound) ?? [];
  if (!active.length) return nothing;
  return html`
    <section>
      <h2>Mirror's photos</h2>
      ${active.map(
        ({ serial, plate }) => html`
          <h3>${plate}</h3>
          <div class="row">
            ${MiravEventType.values.map(
              ({ name, code }) =>
                html`<button type="button" @click=${() => take(standIn, serial, code)}>${name}</button>`,
            )}
          </div>`,
      )}
    </section>`;
};

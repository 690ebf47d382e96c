import { html, nothing } from "lit-html";
import { toTimeText } from "../../../cityTime";
import { roadAhead } from "../../../device/roadAhead";
import { shown, tell } from "../../../device/server";
import type { StandIn } from "../../../device/standIn";
import { filmStreet } from "../../../scenes/filmStreet";
import { lightAt } from "../../../scenes/svg";
import type mirrorDesk from "../../hljs/desk";

let isFilming = false;

async function film(standIn: StandIn, serial: string, plate: string | null) {
  isFilming = true;
  window.desk?.update();
  try {
    const { street, speed, cars } = roadAhead(standIn);
    const start = Date.now();
    const titleAt = (second: number) => `${street} ${toTimeText(start + second * 1000)} ${speed}Km/h ${plate}`;
    const light = lightAt(toTimeText());
    const blob = await filmStreet({ speed, cars, light, titleAt, seed: start % 1000 });
    await tell("addFilm", { serial, time: toTimeText(start), content: await toBase64(blob) });
  } catch (failure) {
    alert(failure);
  }
  isFilming = false;
  window.desk?.update();
}

const toBase64 = (blob: Blob) =>
  new Promise<string>((resolve) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/.*,/, ""));
    reader.readAsDataURL(blob);
  });

/** What the active mirrors of whoever is logged in see on the road. */
export default (standIn: StandIn) => {
  const active = shown<typeof mirrorDesk>().mirrors?.filter(({ isHis, isBound }) => isHis && isBound) ?? [];
  if (!active.length) return nothing;
  return html`
    <section>
      <h2>Mirror's films</h2>
      ${active.map(
        ({ serial, plate }) => html`
          <div class="row">
            <button type="button" ?disabled=${isFilming} @click=${() => film(standIn, serial, plate)}>
              ${isFilming ? "Filming…" : `${plate}: film 10 seconds`}
            </button>
          </div>`,
      )}
    </section>`;
};

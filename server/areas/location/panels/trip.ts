import { html } from "lit-html";

/** Has the app share a trip: none of its own screens asks for that. The link then stands under "Shared". */
async function share() {
  const app = document.querySelector("iframe")?.contentWindow as (Window & typeof globalThis) | null;
  const code = await app?.appCode?.();
  if (!app || !code) return;
  code.slot<true>("loadShareInfo").put(true);
  const roadMap = "#LocationPlace:SetupRoadSpeedView";
  // Where it stands there already, the map comes anew
  if (app.location.hash === roadMap) app.dispatchEvent(new app.PopStateEvent("popstate"));
  else app.location.hash = roadMap;
}

export default () => html`
  <section>
    <h2>Trip</h2>
    <div class="row"><button type="button" @click=${share}>Share a trip with friends</button></div>
  </section>`;

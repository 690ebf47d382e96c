import "../resources/kit/pay.css";
import "./hljs.css";
import { html, nothing } from "lit-html";
import type { MiravInstallPoint } from "../../shared/model/hljs/MiravInstallPoint";
import { facts } from "../core/ui/facts";
import * as MPopinDialog from "../core/ui/MPopinDialog";
import { telAddress } from "../core/util/telAddress";
import { picture } from "../resources/picture";

const hint = "去安装点之前，请先电话预约，以确认安装点是否有您的车型需要的安装支架。";

type Point = Pick<MiravInstallPoint, "name" | "locationName" | "workTime" | "phone">;

/** Shows all that an owner has to know before he drives to a workshop. */
export function showInstallPoint({ name, locationName, workTime, phone }: Point) {
  const address = telAddress(phone);
  const callButton = html`
    <div class="ui-pad">
      <a class="ui-button" href=${address}>
        <span class="ui-button_label"><img src=${picture("images/bx/tel.png")} width="20" height="20" alt="拨打" />${phone}</span>
      </a>
    </div>`;
  MPopinDialog.show(
    name ?? "安装点",
    html`
      <div>
        <h2 class="ui-cardtitle">${name}</h2>
        ${facts(
          [
            ["地址：", locationName],
            ["工作时间：", workTime],
            ["提示：", hint],
          ],
          "mirror_point",
        )}
        ${address ? callButton : nothing}
      </div>`,
  );
}

import { html } from "lit-html";
import { Hpzl } from "../../shared/_enum/Hpzl";
import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { PagedList } from "../core/ui/PagedList";
import type { PhoneView } from "../core/ui/PhoneView";
import type { HistoryOf } from "./history";
import { sumUp } from "./sumUp";

/** The past violations of one kind. */
export interface Group {
  kind: string;
  violations: readonly WfxwDetailInfo[];
}

interface Options {
  /** The user wants to see all of one kind. */
  open(violations: readonly WfxwDetailInfo[]): void;
  /** What is known already; only a pull asks anew. */
  known?: Map<string, readonly Group[]>;
  above?(): unknown;
}

const keyOf = (of: HistoryOf) =>
  "licence" in of ? (of.licence.jszh ?? "") : `${of.vehicle.hphm} ${of.vehicle.hpzl ?? Hpzl.小型汽车.code}`;

/** The settled violations of a vehicle or a driver, by their kind. */
export function historyList(screen: PhoneView, of: HistoryOf | undefined, { open, known, above }: Options) {
  let isFirst = true;
  const load = (answer: AsyncCallback<readonly Group[]>) => {
    if (!of) return;
    const groups = isFirst ? known?.get(keyOf(of)) : undefined;
    isFirst = false;
    if (groups) return answer.onSuccess(groups);
    query(of, {
      onSuccess(found) {
        const groups = [...(found ?? [])].map(([kind, violations]) => ({
          kind: kind ?? "",
          violations: violations ?? [],
        }));
        if (found) known?.set(keyOf(of), groups);
        answer.onSuccess(groups);
      },
      onFailure: (failure) =>
        answer.onFailure(MyPhoneHandlerManager.isOnline ? new WebTransException(null, "查询失败") : failure),
    });
  };
  const row = ({ kind, violations }: Group) => html`
    <button type="button" class="ui-row" @click=${() => open(violations)}>
      <span class="boxflex1">${kind}</span>
      <span class="ui-row_value">${violations.length}次&nbsp;&nbsp;&nbsp;共扣${sumUp(violations).points}分</span><i class="icon_arrow"></i>
    </button>`;
  return new PagedList<Group>(screen, {
    pageSize: Number.POSITIVE_INFINITY,
    load: (_, answer) => load(answer),
    idOf: ({ kind }) => kind,
    draw: (groups) => html`<div class="ui-group">${groups.map(row)}</div>`,
    emptyText: "没有查询到历史违法数据!",
    endText: "",
    ...(above && { above }),
  });
}

function query(of: HistoryOf, answer: AsyncCallback<Map<string | null, WfxwDetailInfo[] | null> | null>) {
  const service = MyRPC.getAnalyseRemoteService();
  if ("licence" in of) return service.queryWfxwDetailByJszh(null, of.licence.jszh, answer);
  const { hphm, hpzl, ccdjrq } = of.vehicle;
  service.queryWfxwDetailByHphm(null, hphm, hpzl, ccdjrq, answer);
}

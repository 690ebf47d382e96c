import "../resources/kit/feed.css";
import "./insurance.css";
import { html } from "lit-html";
import { IsValid } from "../../shared/_enum/IsValid";
import { InsurePriceResp } from "../../shared/model/insurance/InsurePriceResp";
import { Insureuser } from "../../shared/model/insurance/Insureuser";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { PagedList } from "../core/ui/PagedList";
import * as Toast from "../core/ui/Toast";
import { openQuote, quoteCard } from "./chatBox";
import { leftQuotes } from "./insuranceSlots";
import { LocalInsurePriceHistoryInfo } from "./LocalInsurePriceHistoryInfo";
import { MyInsuranceUserView } from "./MyInsuranceUserView";
import { portrait } from "./managerCard";

const pageSize = 10;

/** All quotes that insurance managers have sent to the user, the newest at the end. */
export class SetupQuotedHistoryView extends MyInsuranceUserView {
  protected override readonly next = ["SetupInsuranceInfoView"] as const;
  private readonly userId = MySession.getUserId() ?? 0;
  /** The valid ones, the oldest first. */
  private quotes = this.readStored();
  private isFresh = false;
  private readonly list = new PagedList<InsurePriceResp>(this, {
    pageSize,
    growsUp: true,
    load: (offset, answer) => (offset ? answer.onSuccess(this.pageFrom(offset)) : this.load(answer)),
    hasMore: (count) => count < this.quotes.length,
    idOf: ({ id }) => id,
    draw: (quotes) => quotes.map((quote) => this.row(quote)),
    emptyText: "还未有客户经理给您发送报价。",
    endText: "",
    left: leftQuotes.take(),
  });

  protected override getTitle() {
    return "历史报价";
  }

  override init() {
    this.backButton.text = "车辆保险";
    super.init();
    const { list } = this;
    if (list.rows.length) return;
    list.rows = this.pageFrom(0);
    list.update();
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.isFresh || list.load()));
    if (MyPhoneHandlerManager.isOnline || !list.rows.length) list.load();
  }

  protected override tellOffline() {
    Toast.show("网络连接不给力", 3000);
  }

  protected override content() {
    return this.list.element;
  }

  private row(quote: InsurePriceResp) {
    const { createTime, insureName, imageUrl, totalMoney } = quote;
    const open = () => {
      leftQuotes.put(this.list.leave());
      openQuote(quote, this);
    };
    const manager = Insureuser.of({ headMediapath: insureName ? imageUrl : null });
    return html`
      <div class="insure_quoted">
        <time>${createTime}</time>
        <figure>${portrait(manager)}<figcaption>${insureName}</figcaption></figure>
        ${quoteCard(totalMoney, open)}
      </div>`;
  }

  private readStored() {
    const stored = LocalRecordStore.load(LocalInsurePriceHistoryInfo, this.userId)?.insurePriceResps ?? [];
    return stored.filter(({ isValid }) => isValid === IsValid.有效);
  }

  private pageFrom(offset: number) {
    return this.quotes.toReversed().slice(offset, offset + pageSize);
  }

  private load(answer: AsyncCallback<readonly InsurePriceResp[]>) {
    const { userId } = this;
    const server = MyRPC.getInsuranceRemoteServer();
    const take = (quotes: InsurePriceResp[]) => {
      LocalRecordStore.save(
        LocalInsurePriceHistoryInfo,
        LocalInsurePriceHistoryInfo.of({ insurePriceResps: quotes }),
        userId,
      );
      this.quotes = this.readStored();
      this.isFresh = true;
      answer.onSuccess(this.pageFrom(0));
    };
    const findManagers = (answered: InsurePriceResp[] | null) => {
      const quotes = answered ?? [];
      if (!quotes.length) return take([]);
      const fill = (managers: Insureuser[] | null) => take(quotes.map((quote) => withManager(quote, managers ?? [])));
      // A quote says enough by itself
      const goOn = (failure: unknown) => leaveIfNotLoggedIn(failure) || take(quotes);
      const ids = quotes.map(({ insureUid }) => insureUid);
      server.getInsureUserByInsureidOrPhoneNo(userId, ids, "", 0, 0, new MyAsyncCallback(fill, goOn));
    };
    server.getInsurePriceInfo(userId, new MyAsyncCallback(findManagers, answer.onFailure));
  }
}

/** His name, number and picture are those of today. */
function withManager(quote: InsurePriceResp, managers: readonly Insureuser[]) {
  const manager = managers.find(({ id }) => id === quote.insureUid);
  if (!manager) return quote;
  const { displyName, phoneNo, headMediapath } = manager;
  return InsurePriceResp.of({ ...quote, insureName: displyName, insurePhone: phoneNo, imageUrl: headMediapath });
}

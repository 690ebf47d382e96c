import type { NewsCardWidthArticle } from "../../shared/model/NewsCardWidthArticle";
import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { NewsCardsView } from "../core/ui/serviceCons/NewsCardsView";
import { newsRegion } from "../core/ui/serviceCons/newsRegion";

/** The city's traffic news. Those that only the server has aren't kept. */
export class SetupNewsCardView extends NewsCardsView {
  constructor() {
    super("jgxw_close");
  }

  protected override getTitle() {
    return "交管新闻";
  }

  protected override askOlder(before: string, answer: AsyncCallback<NewsCardWidthArticle[] | null>) {
    const region = newsRegion();
    MyRPC.getAllNewsRemoteService().getNewsCards(before, true, region.slice(0, 2), region.slice(2, 4), answer);
  }
}

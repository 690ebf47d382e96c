import { date, listOf, one, record } from "../wire";
import { AdviseComment } from "./AdviseComment";
import { InsuranceStoreBean } from "./insurance/InsuranceStoreBean";
import { Insureuser } from "./insurance/Insureuser";
import { NewsCardWidthArticle } from "./NewsCardWidthArticle";
import { UadviseComment } from "./UadviseComment";
import { UPushMessage } from "./UPushMessage";

/** Everything new in one service. */
export class AllServiceInfosByServiceType extends record(
  "com.ketrel.mobile.shared.model.AllServiceInfosByServiceType/174560774",
  {
    adviseComments: listOf(() => AdviseComment),
    insuranceItems: listOf(() => InsuranceStoreBean),
    newsCards: listOf(() => NewsCardWidthArticle),
    serverTime: date,
    /** The insurance manager bound to the account. */
    insureUser: one(() => Insureuser),
    newsCards2: listOf(() => NewsCardWidthArticle),
    pushMessages: listOf(() => UPushMessage),
    userAdvises: listOf(() => UadviseComment),
  },
) {}

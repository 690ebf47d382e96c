// What the insurance managers have calculated for their customers.
import { IsValid } from "../../../mobile/shared/_enum/IsValid";
import { InsurePriceResp } from "../../../mobile/shared/model/insurance/InsurePriceResp";
import { dropWhenClosed } from "../../accounts";
import { past } from "../../cityTime";
import { keep } from "../../World";
import content from "./insurance.json";
import { findManager, findPerson } from "./managers";

/** The oldest first. */
export const quotesOf = keep<InsurePriceResp[]>("insuranceQuotes", (world) =>
  content.quotes.map((quote) => {
    const { id, manager, plate, day, time, items, total, marks } = quote;
    const { id: insureUid = 0, phone = null } = findManager(world, manager) ?? {};
    const made = past(-day, time);
    return InsurePriceResp.of({
      id: String(id),
      userId: findPerson(world, "林小路")?.userId ?? 0,
      insureUid,
      insureName: manager,
      insurePhone: phone,
      carNo: plate,
      items: items.map(([name, yuan]) => `${name} ${yuan}元`).join("\n"),
      mark: marks.join("\n"),
      totalMoney: String(total),
      createTime: made,
      updateTime: made,
      isValid: "invalid" in quote ? IsValid.无效 : IsValid.有效,
    });
  }),
);

dropWhenClosed(quotesOf);

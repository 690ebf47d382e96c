import { isScreenGone } from "../../../sdk/screenBound";
import type { JszRequest } from "../../shared/model/JszRequest";
import type { JszResponse } from "../../shared/model/JszResponse";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import { saveJszSummary, saveLicenceToAccount } from "./licenceSummary";
import { namedLicence } from "./listed";
import { queryLicence } from "./queryLicence";

/** Asks for a licence that the user has named as his own. Phone and account keep it. */
export function queryNamedLicence(request: JszRequest, step: (answer: JszResponse) => void, fail = reportFailure) {
  const take = (answer: JszResponse) => {
    saveJszSummary(answer);
    saveLicenceToAccount(request, () => {
      if (isScreenGone()) return;
      namedLicence.put({ request, answer });
      step(answer);
    });
  };
  queryLicence(request, new MyAsyncCallback(take, fail));
}

import type { JszRequest } from "../../shared/model/JszRequest";
import type { JszResponse } from "../../shared/model/JszResponse";
import type { QueryViolationResponse } from "../../shared/model/QueryViolationResponse";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import { slot } from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { loadOfUser, saveOfUser } from "../core/store/phoneKeyed";
import * as MessageDialog from "../core/ui/MessageDialog";
import * as Toast from "../core/ui/Toast";
import { isBlank } from "../core/util/FieldCheck";
import { MyJszInputSummary, OtherJszInputSummary } from "./JszInputSummary";
import { JszSummary } from "./JszSummary";

/** Whose licence it is. */
type JszType = JszRequest["jszType"];

export const loadJszSummary = () => loadOfUser(JszSummary);

/** Keeps the licence; what is known of its violations stays. */
export const saveJszSummary = ({ sfzmhm, xm, zjcx, ljjf, yxqs, yxqz }: JszResponse) =>
  saveOfUser(JszSummary, { sfzmhm, xm, zjcx, ljjf, yxqs, yxqz });

/** Keeps what the violations of a licence come to, in fen; what is known of the licence itself stays. */
export const saveJszViolationSummary = (
  { jszh }: JszRequest,
  { traffRecords }: QueryViolationResponse,
  total: number,
) => saveOfUser(JszSummary, { count: traffRecords?.length ?? 0, score: total, sfzmhm: jszh });

const typedKind = (type: JszType) => (type === "me" ? MyJszInputSummary : OtherJszInputSummary);

export const loadJszInputSummary = (type: JszType) => loadOfUser(typedKind(type));

/** Keeps what the user has typed to ask for a licence. */
export const saveJszInputSummary = ({ jszType, jszh, dabh }: JszRequest) =>
  saveOfUser(typedKind(jszType), { jszh, dabh });

/** The last requests for the user's own licence and for another one, until the app ends. */
const lastRequests = slot<{ me?: JszRequest; other?: JszRequest }>("lastRequests", "untilHome");

export const rememberJszRequest = (request: JszRequest) =>
  lastRequests.put({ ...lastRequests.get(), [request.jszType ?? "other"]: request });

export const getRememberedJszRequest = (type: JszType) => lastRequests.get()?.[type ?? "other"] ?? null;

/**
 * Makes the licence that was asked for the user's own, when his account has none yet. Nothing is said if that fails. What the
 * server is asked about the licence next belongs into the step: only then it knows whose it is.
 */
export function saveLicenceToAccount({ jszh, dabh }: JszRequest, step: () => void) {
  const { user } = MySession;
  if (!user || !isBlank(user.jszh)) return step();
  const take = (answer: string | null) => {
    if (answer === "0000") {
      MySession.changeUser({ jszh, dabh });
      Toast.show("保存驾驶证和档案编号成功！", 2000);
    }
    step();
  };
  MessageDialog.loading();
  MyRPC.getUserRemoteService().modifyJSZAndDABM(user.phoneNo, jszh, dabh, new MyAsyncCallback(take, step));
}

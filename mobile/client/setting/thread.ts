// The draft of what the user writes to the traffic police on no service in particular.
import { LocalUserAdviseInfo } from "../core/local/LocalUserAdviseInfo";
import * as MySession from "../core/MySession";

/** No service. */
const general = null;

export const loadThread = () => MySession.loadUserAdviseInfo(general) ?? new LocalUserAdviseInfo();

export function keepDraft(adviseText: string) {
  const thread = Object.assign(loadThread(), { adviseText, userid: MySession.getUserId() });
  MySession.saveUserAdviseInfo(thread, general);
}

/** What has gone out is no draft any more; what was typed since then is one. */
export function dropDraft(sent: string | null) {
  if (loadThread().adviseText === sent) keepDraft("");
}

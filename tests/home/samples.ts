import type * as reminders from "../../mobile/client/home/reminders";
import type { Samples } from "../openSample";

export const samples: Samples<typeof reminders> = {
  SetupRemindDetailView: { openedGroup: 2 },
};

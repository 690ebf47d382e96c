import { UserPlace } from "../core/places";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { PhoneView } from "../core/ui/PhoneView";

/** Leads a user without a driving licence to where he enters it, if he likes. */
export const askForLicence = (screen: PhoneView) =>
  MessageDialog.confirm("您尚未登记驾驶证,是否现在进行登记", () =>
    screen.goTo(new UserPlace("SetupModifyLicenseAndArchivesView")),
  );

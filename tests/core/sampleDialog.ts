// The app with its dialog for the console.

import * as MessageDialog from "../../mobile/client/core/ui/MessageDialog";
import { start } from "../../mobile/client/Mobile";
import { showWebEditionNotice } from "../../mobile/client/pay/showWebEditionNotice";

Object.assign(globalThis, { MessageDialog, showWebEditionNotice });
start();

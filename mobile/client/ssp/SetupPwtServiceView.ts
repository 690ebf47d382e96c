import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";

/** What happened around the user's reports of parked cars. */
export class SetupPwtServiceView extends ServiceConsultingView {
  constructor() {
    super({ service: "pwt_close" });
  }
}

import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";

/** What happened around the user's toll accounts. */
export class SetupEtcServiceView extends ServiceConsultingView {
  constructor() {
    super({ service: "etc_close" });
  }
}

import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";

/** What happened around the orders of the mirror camera. */
export class SetupHljsServiceView extends ServiceConsultingView {
  constructor() {
    super({ service: "hljs_close" });
  }
}

import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";

/** What happened around the films and photos of the mirror camera. */
export class SetupXcjlServiceView extends ServiceConsultingView {
  constructor() {
    super({ service: "xcjl" });
  }
}

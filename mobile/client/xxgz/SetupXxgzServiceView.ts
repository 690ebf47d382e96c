import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";

/** What is restricted or closed, and what was asked about it. */
export class SetupXxgzServiceView extends ServiceConsultingView {
  constructor() {
    super("xxgz_close");
  }
}

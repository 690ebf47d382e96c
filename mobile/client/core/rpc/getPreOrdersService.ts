import { PreOrdersService } from "../../../shared/PreOrdersService";
import { stubOf } from "./RemoteServiceStub";

export const getPreOrdersService = /* @__PURE__ */ stubOf(PreOrdersService);

import { InsuranceRemoteServer } from "../../../shared/InsuranceRemoteServer";
import { stubOf } from "./RemoteServiceStub";

export const getInsuranceRemoteServer = /* @__PURE__ */ stubOf(InsuranceRemoteServer);

import { InsuranceRemoteServer } from "../../mobile/shared/InsuranceRemoteServer";
import { handlers } from "../handlers";

export default handlers(InsuranceRemoteServer, {});

import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { handlers } from "../../area";
import { addAdvise } from "./advises";

export default handlers(UserRemoteService, {
  advise: [
    ({ world, loggedIn }, text) => {
      addAdvise(world, loggedIn?.user, { adviseText: text });
    },
    ({ world, user }, text, _kind, service) =>
      String(addAdvise(world, user, { adviseText: text, serviceType: service }).adviseId),
  ],
});

import { desk } from "../../area";
import { sendClaimNotice } from "./notice";

export default desk({
  news: {
    kclb_close: ({ world, user }) => sendClaimNotice(world, user),
  },
});

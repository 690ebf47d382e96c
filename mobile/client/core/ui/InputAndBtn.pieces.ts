import * as MyRPC from "../MyRPC";
import { InputAndBtn } from "./InputAndBtn";

const bar = new InputAndBtn({
  onSend: (text) =>
    MyRPC.getUserRemoteService().advise(
      text,
      "其他",
      bar.callback(() => {}),
    ),
});

export default {
  "The text stays until it has arrived": () => bar.element,
};

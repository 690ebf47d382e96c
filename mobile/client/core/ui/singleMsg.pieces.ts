import { PushType } from "../../../shared/model/PushType";
import { UPushMessage } from "../../../shared/model/UPushMessage";
import { singleMsg } from "./singleMsg";

const message = UPushMessage.of({
  pushTypeId: PushType.机动车检验有效期到期.code,
  pushTime: "2024-05-16 09:00:00",
  titleTemplate: "机动车检验",
  contentTemplate: "您的车辆特A8K356将于60天后检验到期，请携带行驶证到任意一家检测站办理。周一至周六8:00至17:00开放。",
});

export default { "A reminder": () => singleMsg(message, () => {}) };

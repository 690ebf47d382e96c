import { firstDay } from "../../area";
import { fromTimeText, past } from "../../cityTime";
import { addAdvise, reply } from "../help/advises";
import { findPerson } from "./managers";

export default firstDay("insurance question", (world) => {
  const advise = addAdvise(world, findPerson(world, "林小路"), {
    adviseText: "小刮擦要不要走保险？",
    adviseTime: fromTimeText(past(1, "12:10")),
    serviceType: "clbx_close",
  });
  const text = "您好，损失不大时，自己修可能比来年保费上涨更省。您的保险经理可以帮您算一算。";
  reply(world, advise, text, fromTimeText(past(1, "12:24")));
});

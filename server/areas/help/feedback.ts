import { findAccount } from "../../accounts";
import { firstDay } from "../../area";
import { fromTimeText, past } from "../../cityTime";
import { addAdvise, reply } from "./advises";

/** Feedback on no service in particular, and what came of it. */
export default firstDay("feedback", (world) => {
  const advise = addAdvise(world, findAccount(world, "13800010086")?.user, {
    adviseText: "希望会堂街多装一盏路灯。",
    adviseTime: fromTimeText(past(3, "20:31")),
  });
  const text = "您好，谢谢您的建议！我们已转给路灯维护人员，会堂街东岭路口本周就去查看。";
  reply(world, advise, text, fromTimeText(past(2, "09:05")));
});

import { randomInt } from "node:crypto";
import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { codesOf, findAccount } from "../../accounts";
import { handlers } from "../../area";
import { checkGuesses } from "../../guesses";
import { tell } from "../../log";
import { refusedPhoneNo } from "../../people";
import { checkNewNumber, checkNumberChanges, codeGuesses, wrongCodesOf } from "./changes";

export default handlers(TraffRemoteService, {
  getVerificationCode(caller, phoneNo, purpose) {
    const { world } = caller;
    if (phoneNo === refusedPhoneNo) throw new WebTransException("SMS-05", "短信发送失败，请稍后再试![SMS-05]");
    if (purpose === "MODIFYOLD" || purpose === "MODIFYNEW") checkNumberChanges(world, caller.account);
    if (purpose === "MODIFYOLD") caller.userNamed(phoneNo);
    if (purpose === "MODIFYNEW") checkNewNumber(world, phoneNo);
    const isKnown = findAccount(world, phoneNo) !== undefined;
    checkGuesses(caller, codeGuesses(phoneNo), "验证码");
    if (!phoneNo || (purpose === "REGISTER" && isKnown) || (purpose === "RETRIEVE" && !isKnown)) return "";
    const code = String(randomInt(10_000)).padStart(4, "0");
    codesOf(world).set(phoneNo, code);
    wrongCodesOf(world).delete(phoneNo);
    tell(`Text message to ${phoneNo}: ${code}`);
    return "0000";
  },
});

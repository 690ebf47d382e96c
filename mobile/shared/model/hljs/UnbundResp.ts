import { UnbundResult } from "../../_enum/UnbundResult";
import { integer, mapOf, record, text } from "../../wire";

/** The states of activation codes. */
export class UnbundResp extends record("com.ketrel.mobile.shared.model.hljs.UnbundResp/173660889", {
  message: text,
  /** `HljsStatus` by activation code. */
  resultMap: mapOf(text, text),
  /** A code of `UnbundResult` as a number. */
  retCode: integer,
}) {
  get isSuccess() {
    return String(this.retCode) === UnbundResult.查询解绑成功;
  }
}

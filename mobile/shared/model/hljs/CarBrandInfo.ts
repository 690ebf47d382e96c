import { listOf, record, text } from "../../wire";
import { CarBrandDetailInfo } from "./CarBrandDetailInfo";

/** A group of entries to choose from, such as those with one initial. */
export class CarBrandInfo extends record("com.ketrel.mobile.shared.model.hljs.CarBrandInfo/2671262650", {
  name: text,
  options: listOf(() => CarBrandDetailInfo),
  value: text,
}) {}

import { record, text } from "../../wire";

/** An entry to choose: a vehicle's brand or model, or a city. */
export class CarBrandDetailInfo extends record("com.ketrel.mobile.shared.model.hljs.CarBrandDetailInfo/2157935596", {
  /** "-1" is another one. */
  code: text,
  displayName: text,
  /** Name and value of the `CarBrandInfo` it was chosen from. */
  groupName: text,
  groupValue: text,
}) {}

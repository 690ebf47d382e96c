import { record, text } from "../../wire";

/** An administrative area. */
export class Address extends record("com.ketrel.mobile.shared.model.baidu.Address/3403167852", {
  city: text,
  district: text,
  province: text,
}) {
  static override readonly arrayNumber = 709701411;

  /** The same for the same area. */
  override toString(): string {
    return `${this.province ?? ""}${this.city ?? ""}${this.district ?? ""}`;
  }
}

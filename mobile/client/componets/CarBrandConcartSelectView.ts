import type { CarBrandDetailInfo } from "../../shared/model/hljs/CarBrandDetailInfo";
import { CarBrandInfo } from "../../shared/model/hljs/CarBrandInfo";
import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { GroupPicker } from "./GroupPicker";
import { brandBackName, brandCode, brandLevel, pickedBrand } from "./picked";

/** Chooses a car's brand, or its model. */
export class CarBrandConcartSelectView extends GroupPicker {
  private readonly level = brandLevel.get() ?? 1;

  protected override getTitle() {
    return this.level === 1 ? "车辆品牌" : "车辆型号";
  }

  override init() {
    // Who opened the picker reads there what was chosen
    brandLevel.put(this.level);
    this.backButton.text = brandBackName.take()?.trim() || this.backButton.text;
    super.init();
  }

  protected override load(answer: AsyncCallback<readonly CarBrandInfo[] | null>) {
    const brand = brandCode.get()?.trim() ?? "";
    const narrow = ({ name, value, options }: CarBrandInfo) =>
      CarBrandInfo.of({ name, value, options: options?.filter(({ code }) => code?.startsWith(brand)) ?? [] });
    MyRPC.getComponentRemoteService().loadCarBrandOrTypeList(this.level, {
      onSuccess: (groups) => answer.onSuccess(groups?.map(narrow) ?? []),
      onFailure: (failure) => answer.onFailure(failure),
    });
  }

  protected override choose(entry: CarBrandDetailInfo) {
    pickedBrand.put(entry);
  }
}

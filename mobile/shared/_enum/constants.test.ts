/*
 * Checks the lookups of constant tables from this folder and from `model`, mostly through rows of
 * title, found value and expected value. The lookups run while the rows are built, so one that
 * throws stops the file before its tests run. A separate test covers the lookup that returns
 * several entries.
 */
import { expect, test } from "vitest";
import { Hpzl } from "../model/Hpzl";
import { PayType } from "../model/PayType";
import { PushType } from "../model/PushType";
import { WflxEnum } from "../model/WflxEnum";
import { BusinessPicType } from "./BusinessPicType";
import { EtcPayType } from "./EtcPayType";
import { HphmCity } from "./HphmCity";
import { ServiceConButton } from "./ServiceConButton";
import { UploadType } from "./UploadType";

/**
 * Passed to each `PushType` lookup below; only its own code may give 新提醒.
 */
const ownTypes = [{ code: "NEU_QEJJ", name: "新提醒" }];

// The row for 特A depends on the Varnholt prefix in settings.json and fails when that changes.
test.each([
  ["a kind by its code", UploadType.getByCode(0)?.name, "施工"],
  ["no kind for a code that is only a position", UploadType.getByCode(1), undefined],
  ["code 0 is not missing", EtcPayType.getByCode(0), EtcPayType.按次缴纳预存],
  ["style of a business", BusinessPicType.getStyleByName("车辆违法"), "user_myBusiness_info_clwz"],
  ["style of an unknown business", BusinessPicType.getStyleByName("其他"), "其他"],
  ["city of a plate", HphmCity.getCityByPlatePrefix("特A"), "Varnholt"],
  ["plate type", Hpzl.getLabelByCode("23"), "警用汽车(白牌)"],
  ["plate type without its colour", Hpzl.getTypeByCode("23"), "警用汽车"],
  ["plate type of any colour", Hpzl.getLabelByCode("16"), "教练汽车"],
  ["unknown plate type", Hpzl.getLabelByCode("99"), "99"],
  ["violation kind without the part that tells it apart", WflxEnum.getLabelByCode("5"), "非现场违法事实"],
  ["unknown violation kind", WflxEnum.getLabelByCode("9"), "9"],
  ["regional payment", PayType.normalize(PayType.手机_Miravin银联), PayType.手机_银联],
  ["payment of nothing", PayType.normalize(PayType.手机_全国零元支付), PayType.手机_全国零元支付],
  ["reminder", PushType.getLabelByCode("JSZ_HZTX_QEJJ", ownTypes), "驾驶证换证"],
  ["reminder of a vehicle", PushType.getLabelByCode("JDC_SCCLY_QEJJ", ownTypes), "车辆信息"],
  ["reminder without label", PushType.getLabelByCode("USER_ZCCG_QEJJ", ownTypes), ""],
  ["the user's own reminder", PushType.getLabelByCode("NEU_QEJJ", ownTypes), "新提醒"],
  ["unknown reminder", PushType.getLabelByCode("X", ownTypes), "其他"],
])("%s", (_, found, expected) => {
  // `toBe` compares identity: `constants` must share one object between `values` and the named
  // entry.
  expect(found).toBe(expected);
});

test("shortcuts of a service in their order", () => {
  expect(ServiceConButton.getButtonsByKey("etc").map((button) => button.name)).toEqual([
    "查询缴纳",
    "收费标准",
    "营业网点",
  ]);
  // Keys are compared exactly; unlike `RemindEnum.getByService`, this lookup doesn't strip the
  // suffix.
  expect(ServiceConButton.getButtonsByKey("etc_close")).toEqual([]);
});

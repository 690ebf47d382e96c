import { beforeEach, expect, test, vi } from "vitest";
import { Activityinfo } from "../../shared/model/insurance/Activityinfo";
import { InsuranceStoreBean } from "../../shared/model/insurance/InsuranceStoreBean";
import { InsurePrice } from "../../shared/model/insurance/InsurePrice";
import { Insureuser } from "../../shared/model/insurance/Insureuser";
import { UUser } from "../../shared/model/UUser";
import * as MySession from "../core/MySession";
import { MemoryStorage } from "../core/store/MemoryStorage";
import {
  loadInsuranceStoreInfos,
  loadLastInsureTime,
  saveInsuranceStoreInfos,
  storeInsuranceItems,
} from "./insuranceStore";
import { LocalInsuranceStoreInfos } from "./LocalInsuranceStoreInfos";

beforeEach(() => {
  vi.stubGlobal("localStorage", new MemoryStorage());
});

const daysAgo = (days: number) => new Date(Date.parse("2016-11-16T15:06:40+08:00") - days * 86_400_000);

test("offers and quotes come back with their parts, also those that an earlier version stored", () => {
  const store = new LocalInsuranceStoreInfos();
  store.list = [
    InsuranceStoreBean.of({ id: "7", type: "Preferential", activityInfo: Activityinfo.of({ title: "优惠" }) }),
    InsuranceStoreBean.of({ id: "8", type: "AutoInsurance", insurePrice: InsurePrice.of({ mark: "九折" }) }),
  ];
  saveInsuranceStoreInfos(store, "35");
  localStorage.setItem("358AutoInsurance.{}", localStorage.getItem("35_8_AutoInsurance.{}") as string);
  localStorage.removeItem("35_8_AutoInsurance.{}");
  expect(loadInsuranceStoreInfos("35")).toEqual(store);
});

test("an offer and a quote with one number are two things, and what a former manager sent hides nothing", () => {
  const offer = (insureUid: number, days: number, title = "") =>
    InsuranceStoreBean.of({
      id: "7",
      type: "Preferential",
      createTime: daysAgo(days),
      activityInfo: Activityinfo.of({ insureUid, title, updateTime: daysAgo(days) }),
    });
  const insurePrice = InsurePrice.of({ insureUid: 201, createTime: daysAgo(1) });
  const quote = InsuranceStoreBean.of({ id: "7", type: "AutoInsurance", createTime: daysAgo(1), insurePrice });
  MySession.setUser(UUser.of({ userId: 35 }));
  storeInsuranceItems([quote, offer(202, 5)]);
  storeInsuranceItems([offer(202, 4, "再减5%")]);
  const { list = [] } = loadInsuranceStoreInfos("35") ?? {};
  expect(list.map(({ type, activityInfo }) => [type, activityInfo?.title])).toEqual([
    ["Preferential", "再减5%"],
    ["AutoInsurance", undefined],
  ]);
  const lastTimes = [undefined, Insureuser.of({ id: 202 }), Insureuser.of({ id: 203 }), null].map((manager) => {
    MySession.setInsureUser(manager);
    return loadLastInsureTime();
  });
  expect(lastTimes).toEqual([daysAgo(1), daysAgo(4), null, null]);
});

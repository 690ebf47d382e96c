import { expect, test } from "vitest";
import { Insureuser } from "../../shared/model/insurance/Insureuser";
import { checkRecords } from "../core/store/checkRecords";
import { LocalInsuranceStoreInfos, storedActivity, storedQuote } from "./LocalInsuranceStoreInfos";
import { LocalInsureMessageInfo } from "./LocalInsureMessageInfo";
import { LocalInsurePriceHistoryInfo } from "./LocalInsurePriceHistoryInfo";
import { LocalInsureusers } from "./LocalInsureusers";

checkRecords([
  [
    'myLocalInsureusers.{"list":[]}',
    LocalInsureusers,
    '{"list":[]}',
    '{"lastModified":"1","lastOpenAppTime":"2","list":[{"latitude":1.5,"longitude":2.5,"id":3,"distance":"4","address":"a","displayName":"b","headMedia":"c","serviceCustomerNum":"d","title":"e","lastModified":"5","lastOpenAppTime":"6"}]}',
  ],
  [
    '35_7.{"insureChats":[],"newInsureChats":[],"unsendInsureChats":[]}',
    LocalInsureMessageInfo,
    '{"insureChats":[],"newInsureChats":[],"unsendInsureChats":[]}',
    '{"lastModified":"1","lastOpenAppTime":"2","insureChats":[{"fromUid":1,"insureUid":2,"toUid":3,"carNo":"a","carOwner":"b","carOwnersex":"1","chattype":"2","contents":"c","createtime":"d","format":"jpg","id":"e","isStartClient":"0","isValid":"1","items":"f","mark":"g","mediaInfo":"h","totalMoney":"i","updateTime":"j","lastModified":"3","lastOpenAppTime":"4"}],"newInsureChats":[],"unsendInsureChats":[{"contents":"k"}]}',
    [35, 7],
  ],
  [
    'LocalInsurePriceHistoryInfo35.{"insurePriceResps":[]}',
    LocalInsurePriceHistoryInfo,
    '{"insurePriceResps":[]}',
    '{"lastModified":"1","lastOpenAppTime":"2","insurePriceResps":[{"insureUid":1,"userId":2,"carNo":"a","carType":"b","createTime":"c","id":"d","imageUrl":"e","insureName":"f","insurePhone":"g","isClientApply":"0","isValid":"1","items":"h","mark":"i","totalMoney":"j","updateTime":"k","lastModified":"3","lastOpenAppTime":"4"}]}',
    35,
  ],
  [
    '35LocalInsuranceStoreInfos.{"list":[]}',
    LocalInsuranceStoreInfos,
    '{"list":[]}',
    '{"lastModified":"1","lastOpenAppTime":"2","list":[{"address":"a","displayName":"b","id":"c","orgName":"d","type":"AutoInsurance","createTime":"3","lastModified":"4","lastOpenAppTime":"5"}]}',
    "35",
  ],
  [
    "35_7_Preferential.{}",
    storedActivity,
    "{}",
    '{"id":1,"insureUid":2,"contents":"a","endDay":"b","isValid":"c","mediaInfo":"d","name":"e","orgAddress":"f","orgName":"g","startDay":"h","title":"i","type":"j","createTime":"3","lastModified":"4","lastOpenAppTime":"5","updateTime":"6"}',
    "35_7_Preferential",
  ],
  [
    "35_8_AutoInsurance.{}",
    storedQuote,
    "{}",
    '{"isClientApply":true,"isValid":false,"totalMoney":1.5,"carUid":1,"id":2,"insureUid":3,"carNo":"a","carType":"b","insureName":"c","insurePhone":"d","items":"e","mark":"f","type":"g","createTime":"4","lastModified":"5","lastOpenAppTime":"6","updateTime":"7"}',
    "35_8_AutoInsurance",
  ],
]);

test("a manager without store and offer is kept, and comes back without a chat", () => {
  const [manager] = LocalInsureusers.from([
    Insureuser.of({ id: 205, displyName: "邵行舟", enableChat: true }),
  ]).toManagers();
  expect(manager).toMatchObject({ id: 205, displyName: "邵行舟", enableChat: false, distance: null });
});

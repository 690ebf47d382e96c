import { expect, test } from "vitest";
import { Insureuser } from "../../shared/model/insurance/Insureuser";
import { checkRecords } from "../core/store/checkRecords";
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
]);

test("a manager without store and offer is kept, and comes back without a chat", () => {
  const [manager] = LocalInsureusers.from([
    Insureuser.of({ id: 205, displyName: "邵行舟", enableChat: true }),
  ]).toManagers();
  expect(manager).toMatchObject({ id: 205, displyName: "邵行舟", enableChat: false, distance: null });
});

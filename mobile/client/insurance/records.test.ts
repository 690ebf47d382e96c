import { expect, test } from "vitest";
import { Insureuser } from "../../shared/model/insurance/Insureuser";
import { checkRecords } from "../core/store/checkRecords";
import { LocalInsureusers } from "./LocalInsureusers";

checkRecords([
  [
    'myLocalInsureusers.{"list":[]}',
    LocalInsureusers,
    '{"list":[]}',
    '{"lastModified":"1","lastOpenAppTime":"2","list":[{"latitude":1.5,"longitude":2.5,"id":3,"distance":"4","address":"a","displayName":"b","headMedia":"c","serviceCustomerNum":"d","title":"e","lastModified":"5","lastOpenAppTime":"6"}]}',
  ],
]);

test("a manager without store and offer is kept, and comes back without a chat", () => {
  const [manager] = LocalInsureusers.from([
    Insureuser.of({ id: 205, displyName: "邵行舟", enableChat: true }),
  ]).toManagers();
  expect(manager).toMatchObject({ id: 205, displyName: "邵行舟", enableChat: false, distance: null });
});

import { beforeEach, expect, test, vi } from "vitest";
import { UUser } from "../../../shared/model/UUser";
import * as MySession from "../../core/MySession";
import { MemoryStorage } from "../../core/store/MemoryStorage";
import { LocalServingStore, loadServingStore, ServingMsgInfo, saveServingStore } from "./LocalServingStore";

let storage: MemoryStorage;

beforeEach(() => {
  storage = new MemoryStorage();
  vi.stubGlobal("localStorage", storage);
  MySession.setUser(UUser.of({ userId: 35 }));
  const notices = ["1", "2", "3"].map((id) =>
    ServingMsgInfo.of({ id, content: `notice ${id}`, createTime: new Date(5) }),
  );
  saveServingStore(LocalServingStore.of({ clwzList: notices }));
});

const contents = () => loadServingStore()?.clwzList.map(({ content }) => content);

test("a notice counts as it lies in the store by itself, also where an earlier version has put it", () => {
  storage.setItem("2.{}", '{"content":"earlier","id":"2","createTime":"5"}');
  for (const id of [2, 3]) storage.removeItem(`ClwzServingMsgInfo_${id}.{}`);
  expect(contents()).toEqual(["notice 1", "earlier"]);
});

test("notices stay when none lies there by itself, and belong to their user", () => {
  for (const id of [1, 2, 3]) storage.removeItem(`ClwzServingMsgInfo_${id}.{}`);
  expect(contents()).toEqual(["notice 1", "notice 2", "notice 3"]);
  MySession.setUser(UUser.of({ userId: 36 }));
  expect(contents()).toBeUndefined();
});

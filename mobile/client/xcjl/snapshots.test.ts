import { beforeEach, expect, test, vi } from "vitest";
import { MiravEventType } from "../../shared/_enum/MiravEventType";
import type { MiravAppRequestData } from "../../shared/model/miravssp/MiravAppRequestData";
import { SspImage } from "../../shared/model/miravssp/SspImage";
import { UUser } from "../../shared/model/UUser";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { MemoryStorage } from "../core/store/MemoryStorage";
import { dropSnapshots } from "./dropSnapshots";
import { deleteSnapshot, fetchSnapshots, loadSnapshots } from "./snapshots";

const calls = vi.hoisted(() => [] as MiravAppRequestData[]);
const pages = vi.hoisted(() => [] as SspImage[][]);

vi.mock("../core/MyRPC", () => ({
  getXcjlRemoteService: () => ({
    getUserMiravSspImage(request: MiravAppRequestData, answer: AsyncCallback<SspImage[]>) {
      calls.push(request);
      answer.onSuccess(pages.shift() ?? []);
    },
    delUserMiravSspImage: (_: MiravAppRequestData, answer: AsyncCallback<void>) => answer.onSuccess(),
  }),
}));

const { 拥堵: jam, 违停: parking, 美景: scenery } = MiravEventType;
const ignore = { onSuccess() {}, onFailure() {} };
const image = (photoId: string, createTime: string, type = jam, smallPic = "") =>
  SspImage.of({ photoId, createTime, picType: type.code, smallPic });
const ids = (type = jam) => loadSnapshots(type).map(({ id }) => id);

function fetchPage(direction: "newer" | "older", images: SspImage[], type = jam) {
  pages.push(images);
  const from = loadSnapshots(type).at(direction === "newer" ? 0 : -1);
  fetchSnapshots(type, direction, from, ignore);
  return calls.at(-1);
}

beforeEach(() => {
  vi.stubGlobal("localStorage", new MemoryStorage());
  MySession.setUser(UUser.of({ userId: 35 }));
});

test("each page is asked for from where the phone's list ends, and merged into it", () => {
  const first = [image("b", "20240517080000"), image("a", "20240516080000"), image("x", "20240518080000", parking)];
  expect(fetchPage("newer", first)).toMatchObject({ userId: 35, requestType: 502, baseTime: null, fetchNewer: true });
  expect(fetchPage("newer", [image("c", "20240518080000"), image("b", "20240519080000")])).toMatchObject({
    imageType: 3,
    baseTime: "20240517080000",
    fetchNewer: true,
  });
  expect(fetchPage("older", [image("0", "20240515080000")])).toMatchObject({
    baseTime: "20240516080000",
    fetchNewer: false,
  });
  expect(ids()).toEqual(["c", "b", "a", "0"]);
  expect(ids(parking)).toEqual([]);
  MySession.setUser(UUser.of({ userId: 36 }));
  expect(ids()).toEqual([]);
});

test("what was deleted is gone from the phone, too", () => {
  fetchPage("newer", [image("b", "20240517080000"), image("a", "20240516080000")]);
  const [newest] = loadSnapshots(jam);
  if (newest) deleteSnapshot(newest, ignore);
  expect(ids()).toEqual(["a"]);
});

test("when the phone is full, the oldest make room for the new ones", () => {
  vi.stubGlobal("localStorage", new MemoryStorage(50_000));
  LocalRecordStore.makeRoomWith(dropSnapshots);
  const days = Array.from({ length: 28 }, (_, i) => String(28 - i).padStart(2, "0"));
  const page = (month: string, type = jam) =>
    days.map((day) => image(`${month}${day}`, `2024${month}${day}080000`, type, "p".repeat(1000)));
  fetchPage("newer", page("05"));
  fetchPage("newer", page("06", scenery), scenery);
  expect(ids(scenery)).toHaveLength(28);
  expect(ids()).toEqual(
    page("05")
      .slice(0, 16)
      .map(({ photoId }) => photoId),
  );
});

import { beforeEach, expect, test, vi } from "vitest";

const measured = {
  accuracy: 20,
  altitude: null,
  altitudeAccuracy: null,
  heading: 90,
  latitude: 30,
  longitude: 110,
  speed: 8,
};

/** The thread of the map service: how it treats a question. */
let treat: (thread: Thread, id: number) => void;
class Thread {
  onmessage?: (event: { data: unknown }) => void;
  onerror?: () => void;
  postMessage({ id }: { id: number }) {
    queueMicrotask(() => treat(this, id));
  }
  terminate() {}
}

vi.useFakeTimers();
vi.stubGlobal("Worker", Thread);
vi.stubGlobal("OffscreenCanvas", class {});
vi.stubGlobal("phoneBridge", {
  geolocation: () => ({ getCurrentPosition: (success: PositionCallback) => success({ coords: measured } as never) }),
});
const { BaiduGeolocation } = await import("./BaiduGeolocation");

const callback = { onSuccess: vi.fn(), onFailure: vi.fn() };
const ask = (coordinates: string, options?: PositionOptions) => {
  vi.stubGlobal("JsProxy", { gpsCoorType: () => coordinates });
  new BaiduGeolocation().getCurrentPosition(callback, options);
};

beforeEach(() => vi.clearAllMocks());

test("A raw position arrives in the map's coordinates", async () => {
  treat = (thread, id) => thread.onmessage?.({ data: { id, answer: { lng: 110.003, lat: 30.004 } } });
  ask("def");
  await vi.advanceTimersByTimeAsync(0);
  expect(callback.onSuccess.mock.calls).toEqual([[{ ...measured, longitude: 110.003, latitude: 30.004 }]]);
});

test("A position in the map's coordinates needs no converter", async () => {
  treat = () => {};
  ask("bd09ll");
  await vi.advanceTimersByTimeAsync(0);
  expect(callback.onSuccess.mock.calls).toEqual([[measured]]);
});

test("Without a converter the position is not to be had", async () => {
  treat = (thread) => thread.onerror?.();
  ask("def");
  await vi.advanceTimersByTimeAsync(0);
  expect(callback.onFailure).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ code: 2 }));
});

test.each([
  [undefined, 5000],
  [{ timeout: 2000 }, 2000],
])("A converter that does not answer is given up (%o)", async (options, patience) => {
  treat = () => {};
  ask("def", options);
  await vi.advanceTimersByTimeAsync(patience - 1);
  expect(callback.onFailure).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(callback.onFailure).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ code: 3 }));
  expect(callback.onSuccess).not.toHaveBeenCalled();
});

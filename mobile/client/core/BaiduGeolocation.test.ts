import { beforeEach, describe, expect, test, vi } from "vitest";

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
const phone: Partial<Geolocation> = {};
vi.stubGlobal("phoneBridge", { geolocation: () => phone });
const { BaiduGeolocation } = await import("./BaiduGeolocation");

const callback = { onSuccess: vi.fn(), onFailure: vi.fn() };
const ask = (coordinates: string, options?: PositionOptions) => {
  vi.stubGlobal("JsProxy", { gpsCoorType: () => coordinates });
  new BaiduGeolocation().getCurrentPosition(callback, options);
};

beforeEach(() => {
  vi.clearAllMocks();
  phone.getCurrentPosition = (success) => success({ coords: measured } as never);
});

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

describe("who follows a phone", () => {
  const refusal = { code: 1 };
  const timeout = { code: 3 };
  /** So many seconds after it was asked, and after the start: "here", "there" a while ago, or why it has no position. */
  type Answers = (
    seconds: number,
    total: number,
  ) => "here" | "around here" | "there" | { code: number } | undefined | false;

  /** Answers how many watches were begun. */
  function install({ watch, once }: { watch: Answers; once?: Answers }) {
    const start = Date.now();
    const running = new Set<unknown>();
    const ask = (answers: Answers | undefined, success: PositionCallback, failure?: PositionErrorCallback | null) => {
      const asked = Date.now();
      return setInterval(() => {
        const answer = answers?.((Date.now() - asked) / 1000, (Date.now() - start) / 1000);
        const accuracy = answer === "around here" ? 800 : 20;
        const timestamp = Date.now() - (answer === "there" ? 60_000 : 0);
        if (typeof answer === "string") success({ coords: { ...measured, accuracy }, timestamp } as never);
        else if (answer) failure?.(answer as GeolocationPositionError);
      }, 1000) as unknown as number;
    };
    let begun = 0;
    phone.watchPosition = (success, failure) => {
      const id = ask(watch, success, failure);
      running.add(id);
      expect(running.size).toBe(1);
      begun++;
      return id;
    };
    phone.clearWatch = (id) => {
      running.delete(id);
      clearInterval(id);
    };
    phone.getCurrentPosition = (success, failure) => {
      const id = ask(
        once,
        (found) => end(success, found),
        (error) => end(failure, error),
      );
      const end = <T>(step: ((answer: T) => void) | null | undefined, answer: T) => {
        clearInterval(id);
        step?.(answer);
      };
      setTimeout(() => end(failure, timeout as GeolocationPositionError), 5000);
    };
    return () => begun;
  }

  test.each<{ name: string; watch: Answers; once?: Answers }>([
    { name: "at rest tells a watch nothing more", watch: (seconds) => seconds === 1 && "here" },
    {
      name: "at rest tells it only time-outs",
      watch: (seconds) => (seconds === 1 ? "here" : seconds % 5 === 1 && timeout),
    },
    { name: "tells a watch only of moves", watch: () => undefined, once: () => "here" },
    {
      name: "forgets a watch in a sleep",
      watch: (seconds, total) => (total < 60 || total - seconds > 60) && "here",
    },
    {
      name: "tells a watch of a refusal, but not of its end",
      watch: (seconds, total) => (total < 60 ? seconds === 1 && refusal : total - seconds > 60 && "here"),
    },
  ])("that $name knows its place", async (answers) => {
    vi.stubGlobal("JsProxy", { gpsCoorType: () => "bd09ll" });
    install(answers);
    const first = new BaiduGeolocation().watchPosition(callback);
    await vi.advanceTimersByTimeAsync(30_000);
    const second = new BaiduGeolocation().watchPosition({ onSuccess() {}, onFailure() {} });
    await vi.advanceTimersByTimeAsync(150_000);
    callback.onSuccess.mockClear();
    await vi.advanceTimersByTimeAsync(21_000);
    expect(callback.onSuccess).toHaveBeenCalled();
    first();
    second();
    await vi.advanceTimersByTimeAsync(5000);
    expect(vi.getTimerCount()).toBe(0);
  });

  test("hears no quick guess before the watch knows better", async () => {
    install({ watch: (seconds) => seconds === 3 && "here", once: () => "around here" });
    const stop = new BaiduGeolocation().watchPosition(callback);
    await vi.advanceTimersByTimeAsync(4000);
    expect(callback.onSuccess.mock.calls).toEqual([[expect.objectContaining({ accuracy: 20 })]]);
    stop();
  });

  test.each<{ name: string; watch: Answers }>([
    {
      name: "knows its place only roughly at first",
      watch: (seconds) => (seconds === 1 ? "around here" : seconds >= 40 && "here"),
    },
    {
      name: "says now and then that it has found nothing yet",
      watch: (seconds) => (seconds >= 40 ? "here" : seconds % 10 === 7 && { code: 2 }),
    },
    {
      name: "says so at once",
      watch: (seconds) => (seconds >= 40 ? "here" : seconds === 1 && { code: 2 }),
    },
  ])("that $name leaves it the time to find it, however often he asks", async ({ watch }) => {
    const countWatches = install({ watch });
    let stop = new BaiduGeolocation().watchPosition(callback);
    for (const wait of [8000, 20_000, 13_000]) {
      await vi.advanceTimersByTimeAsync(wait);
      stop();
      stop = new BaiduGeolocation().watchPosition(callback);
    }
    expect(callback.onSuccess).toHaveBeenLastCalledWith(expect.objectContaining({ accuracy: 20 }));
    expect(countWatches()).toBe(1);
    stop();
  });

  test.each([
    { name: "knows its place only roughly", answer: "around here" },
    { name: "tells an old position", answer: "there" },
    { name: "loses its place in a tunnel", answer: { code: 2 } },
  ] as const)("that $name after minutes gets the time to find itself again", async ({ answer }) => {
    const countWatches = install({
      watch: (seconds) => (seconds === 150 ? answer : (seconds < 150 || seconds > 180) && "here"),
    });
    const stop = new BaiduGeolocation().watchPosition(callback);
    await vi.advanceTimersByTimeAsync(179_000);
    callback.onSuccess.mockClear();
    await vi.advanceTimersByTimeAsync(5000);
    expect(callback.onSuccess).toHaveBeenCalled();
    expect(countWatches()).toBe(1);
    stop();
  });

  test("that is lost hears so every five seconds, and leaves it the time to find itself", async () => {
    const countWatches = install({ watch: (seconds) => seconds === 5 && timeout });
    const stop = new BaiduGeolocation().watchPosition(callback);
    await vi.advanceTimersByTimeAsync(59_000);
    expect(callback.onFailure.mock.calls).toEqual(Array(11).fill([expect.objectContaining(timeout)]));
    expect(countWatches()).toBe(1);
    stop();
  });

  test("joins the search of another with a patience of his own", async () => {
    install({
      watch: (seconds) => (seconds >= 12 ? "here" : seconds === 5 ? timeout : seconds === 11 && { code: 2 }),
    });
    const first = new BaiduGeolocation().watchPosition({ onSuccess() {}, onFailure() {} });
    await vi.advanceTimersByTimeAsync(9800);
    const second = new BaiduGeolocation().watchPosition(callback);
    await vi.advanceTimersByTimeAsync(2000);
    expect(callback.onSuccess).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1000);
    expect(callback.onSuccess).toHaveBeenCalled();
    expect(callback.onFailure).not.toHaveBeenCalled();
    first();
    second();
  });

  test("whose GPS is off asks anew every five seconds: some forget a watch by that", async () => {
    vi.stubGlobal("JsProxy", { gpsCoorType: () => "bd09ll", gpsEnabled: () => false });
    const countWatches = install({ watch: (seconds) => seconds === 1 && { code: 2 } });
    const stop = new BaiduGeolocation().watchPosition(callback);
    await vi.advanceTimersByTimeAsync(21_000);
    expect(countWatches()).toBe(5);
    stop();
  });
});

import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { type LeftList, PagedList } from "../core/ui/PagedList";
import type { PhoneView } from "../core/ui/PhoneView";
import * as DateUtil from "../core/util/DateUtil";

/** What the city restricts on a day. */
export interface DayAnswer {
  /** "yyyy-MM-dd". */
  day: string;
  answer: readonly string[];
}

export const getToday = () => DateUtil.format("yyyy-MM-dd", new Date());

interface Options {
  /** Asks about the day that it chooses, and has the answer go to `answerFor` that day. */
  load(city: string | null, answerFor: (day: string) => AsyncCallback<string[] | null>): void;
  draw(today: DayAnswer): unknown;
  /** What the user has left to look at a part of it. */
  left?: LeftList<DayAnswer> | undefined;
}

/** The page for today's restrictions: a list whose only row is the day's answer. */
export const dayList = (screen: PhoneView, { load, draw, left }: Options) =>
  new PagedList<DayAnswer>(screen, {
    load: (_, callback) =>
      load(MySession.getCurrentCity(), (day) => ({
        onSuccess: (answer) => callback.onSuccess(answer && [{ day, answer }]),
        onFailure: (failure) => callback.onFailure(failure),
      })),
    idOf: ({ day }) => day,
    draw: ([today]) => today && draw(today),
    emptyText: "暂无信息",
    endText: "",
    isOfToday: true,
    left,
  });

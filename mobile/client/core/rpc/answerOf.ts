import { MyAsyncCallbackWithoutMessage } from "../MyAsyncCallback";
import type { AsyncCallback } from "./RemoteServiceStub";

/**
 * The answer of a remote method, of which the user knows nothing; undefined when the call fails. A call that begins in a late
 * step, when its screen has gone, is never sent and never answers: nothing may wait for one there.
 */
export const answerOf = <Arguments extends unknown[], T>(
  method: (...args: [...Arguments, AsyncCallback<T>]) => void,
  ...args: Arguments
) =>
  new Promise<T | undefined>((resolve) => {
    method(...args, new MyAsyncCallbackWithoutMessage<T>(resolve, () => resolve(undefined)));
  });

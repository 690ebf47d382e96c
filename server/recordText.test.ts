import { expect, test } from "vitest";
import { UPushMessage } from "../mobile/shared/model/UPushMessage";
import { UUser } from "../mobile/shared/model/UUser";
import { fromText, toText } from "./recordText";

test("records, dates, maps, long numbers and bytes come back as what they were", () => {
  const kept = {
    user: UUser.of({ userId: 1, unreadPushMessages: [UPushMessage.of({ loadTime: new Date(5) })] }),
    times: new Map([["a", new Date(7)]]),
    route: 2n ** 62n,
    picture: Int8Array.of(-1, 2),
    none: null,
  };
  expect(fromText(toText(kept))).toStrictEqual(kept);
});

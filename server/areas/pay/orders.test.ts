import { expect, test } from "vitest";
import { OrderStatus } from "../../../mobile/shared/model/OrderStatus";
import { MobilePayRequest } from "../../../mobile/shared/model/pay/MobilePayRequest";
import { settlePeople } from "../../firstPeople";
import { licencesOf } from "../../register";
import { World } from "../../World";
import { violationsOf } from "../traff/violations";
import { end, open, receive } from "./orders";

const jszh = "900101198805200124";

/** A city, and the order for the first violation that a camera has seen there. */
function begin() {
  const world = new World();
  settlePeople(world);
  const [fine] = violationsOf(world);
  const request = MobilePayRequest.of({
    businessCode: "TRAFF_QE_P_SURVEIL",
    amount: Number(fine?.fkje) + Number(fine?.znj),
    params: new Map([
      ["Xh", fine?.xh ?? ""],
      ["Jszh", jszh],
    ]),
  });
  const find = () => violationsOf(world).find(({ xh }) => xh === request.params?.get("Xh"));
  const points = () => licencesOf(world).find(({ sfzmhm }) => sfzmhm === jszh)?.ljjf;
  return { world, request, find, points };
}

test("who pays for what somebody else has paid meanwhile gets his money back, and the points count once", () => {
  const { world, request, find, points } = begin();
  const [first, second] = [open(world, 1, request), open(world, 2, request)];
  receive(world, first, "Done");
  receive(world, second, "Done");
  expect([first.status, second.status]).toEqual([OrderStatus.STATUS_SUCCEED.code, OrderStatus.STATUS_REFUND.code]);
  expect([find(), points()]).toEqual([undefined, 6]);
});

test("a fine is out of reach until its payment is confirmed or returned", () => {
  const { world, request, find, points } = begin();
  const order = open(world, 1, request);
  receive(world, order, "Not confirmed yet");
  expect(() => open(world, 2, request)).toThrow("该笔违法正在处理中");
  end(world, order, "Money returned");
  expect([find()?.wflx, points()]).toEqual(["2", 3]);
  const next = open(world, 2, request);
  receive(world, next, "A state unknown to the app");
  end(world, next, "Done");
  expect([find(), points()]).toEqual([undefined, 6]);
});

test("an order for another sum is refused", () => {
  const { world, request } = begin();
  expect(() => open(world, 1, MobilePayRequest.of({ ...request, amount: 0 }))).toThrow("罚款金额有变化");
});

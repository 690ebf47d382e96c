import { expect, test, vi } from "vitest";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as MyRPC from "../core/MyRPC";
import { otherCar } from "./violationQuery";
import { findOfVehicle } from "./violationSources";

test.each([
  ["a clean car", new WebTransException("L-TT01", "无违法记录"), "亲，您的车辆没有违法"],
  ["no violations and no word", QuerySurveilResponse.of({ traffRecords: [] }), "亲，您的车辆没有违法"],
  ["nothing but what is wrong", QuerySurveilResponse.of({ errCode: "数据异常" }), "数据异常"],
  ["another refusal", new WebTransException("L-TT09", "车辆信息有误"), undefined],
])("%s isn't taken for another answer", (_, reply, emptyText) => {
  vi.spyOn(MyRPC.getTraffRemoteService(), "queryTraffs").mockImplementation((_, callback) => {
    if (reply instanceof WebTransException) callback.onFailure(reply);
    else callback.onSuccess(reply);
  });
  otherCar.put({ request: QuerySurveilRequest.of({ hphm: "特A00001" }) });
  const answer = { onSuccess: vi.fn(), onFailure: vi.fn() };
  findOfVehicle(answer);
  if (emptyText) expect(answer.onSuccess).toHaveBeenCalledWith(expect.objectContaining({ violations: [], emptyText }));
  else expect(answer.onFailure).toHaveBeenCalledWith(reply);
});

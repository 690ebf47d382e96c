import { expect, test } from "vitest";
import { InsuranceRemoteServer } from "../InsuranceRemoteServer";
import { Address } from "../model/baidu/Address";
import { Insureuser } from "../model/insurance/Insureuser";
import { Service as InsuranceService } from "../model/insurance/Service";
import { JszRequest } from "../model/JszRequest";
import { QuerySurveilRequest } from "../model/QuerySurveilRequest";
import { RoadRemoteService } from "../RoadRemoteService";
import { RouteRemoteService } from "../RouteRemoteService";
import { TraffRemoteService } from "../TraffRemoteService";
import { UserRemoteService } from "../UserRemoteService";
import { VersionRemoteService } from "../VersionRemoteService";
import { flag, integer, listOf, longId, method, one, plainDouble, service, text } from ".";
import { receiveCall, startCall, writeException } from "./call";
import { IncompatibleServiceException } from "./IncompatibleServiceException";
import { SerializationException } from "./SerializationException";
import type { Service } from "./service";
import { WebTransException } from "./WebTransException";

const base = "http://server/";

const Echo = service("Echo", "echo", "00", {
  texts: method([listOf(text)], listOf(text)),
  flags: method([listOf(flag)], listOf(flag)),
  integers: method([listOf(integer)], listOf(integer)),
  longs: method([listOf(longId)], listOf(longId)),
  double: method([plainDouble], plainDouble),
});

function read(service: Service, name: string, answer: string): unknown {
  const args = [service.methods[name] ?? []].flat()[0]?.parameters.map(({ blank }) => blank) ?? [];
  return startCall(service, base, name, args).readAnswer(answer);
}

test("a call names service, method, kinds of arguments and arguments by their texts", () => {
  expect(startCall(VersionRemoteService, base, "getCityName", ["abc"]).payload).toBe(
    "7|0|6|http://server/|99CB624E8AD661CEC498C3683CF4CF3C|com.ketrel.mobile.shared.VersionRemoteService|getCityName|" +
      "std.Text/2004016611|abc|1|2|3|4|1|5|6|",
  );
});

test("a call carries a record with its constants", () => {
  const request = JszRequest.of({ extraText: "", dabh: "d1", jszFlow: "surveil", jszType: "me", jszh: "j1" });
  expect(startCall(TraffRemoteService, base, "queryJsz", [request]).payload).toBe(
    "7|0|10|http://server/|E787051C15449BDAD840F1DEE110B6CA|com.ketrel.mobile.shared.TraffRemoteService|queryJsz|" +
      "com.ketrel.mobile.shared.model.JszRequest/1309548123||d1|" +
      "com.ketrel.mobile.shared.model.JszRequest$JszFlow/1447316537|" +
      "com.ketrel.mobile.shared.model.JszRequest$JszType/3864138828|j1|1|2|3|4|1|5|5|6|7|8|0|9|0|10|0|",
  );
});

/** How the only argument of a call is written: the texts that come with it, and its tokens. */
function written(name: string, argument: unknown): [string, string] {
  const parts = startCall(Echo, base, name, [argument]).payload.split("|");
  const end = 3 + Number(parts[2]);
  return [parts.slice(8, end).join("|"), parts.slice(end + 6, -1).join("|")];
}

const manager = "com.ketrel.mobile.shared.model.insurance.Insureuser/3681597993";
const list = "std.ArrayList/4159755760";
const string = "std.Text/2004016611";
const boolean = "std.Boolean/476441737";
const int = "std.Integer/3438268394";
const bigint = "std.Long/4227064769";

test.each([
  [
    "texts escape what the format needs",
    "texts",
    ["a|b\\c", "\u8def", "\t\n~", "\0", "🚗"],
    [`${list}|${string}|a\\!b\\\\c|\\u8def|\t\n~|\\0|\\ud83d\\ude97`, "6|5|7|8|7|9|7|10|7|11|7|12"],
  ],
  ["equal texts are one object", "texts", ["x", "x", null], [`${list}|${string}|x`, "6|3|7|8|-2|0"]],
  ["so are true and false", "flags", [true, true, false], [`${list}|${boolean}`, "6|3|7|1|-2|7|0"]],
  ["and small whole numbers", "integers", [5, 5, 500, 500], [`${list}|${int}`, "6|4|7|5|-2|7|500|7|500"]],
  [
    "64-bit numbers are written in 64 digits",
    "longs",
    [0n, 64n, -1n, -2n, 2n ** 63n - 1n, -(2n ** 63n), 1400000000000n],
    [`${list}|${bigint}`, "6|7|7|A|7|BA|7|P__________|7|P_________$|7|H__________|7|IAAAAAAAAAA|7|UX2gLAA"],
  ],
  ["whole numbers have no fraction", "double", 3.0, ["", "3"]],
  ["small numbers have an exponent", "double", 1.5e-7, ["", "1.5e-7"]],
  ["large numbers have one too", "double", 1e21, ["", "1e+21"]],
  ["zero has no sign", "double", -0.0, ["", "0"]],
  ["no list is 0", "texts", null, ["", "0"]],
])("%s", (_title, name, argument, expected) => {
  expect(written(name, argument)).toEqual(expected);
});

test("a record that is sent twice is written once", () => {
  const request = new JszRequest();
  const service = { ...TraffRemoteService, methods: { both: method([one(() => JszRequest), one(() => JszRequest)]) } };
  const { payload } = startCall(service, base, "both", [request, request]);
  expect(payload).toMatch(/\|-1\|$/);
  const [first, second] = receiveCall(service, payload).args;
  expect(first).toBe(second);
});

test("methods with one name differ by their arguments", () => {
  const question = receiveCall(
    UserRemoteService,
    startCall(UserRemoteService, base, "advise", ["a", "b", "c"]).payload,
  );
  expect(question).toMatchObject({ name: "advise", overload: 1, args: ["a", "b", "c"] });
});

test("what the tables don't provide for is not sent", () => {
  const vehicle = new QuerySurveilRequest();
  expect(() => startCall(UserRemoteService, base, "saveXclkComment", [vehicle])).toThrow(SerializationException);
  expect(() => startCall(UserRemoteService, base, "deUserCard", [1.5])).toThrow(SerializationException);
  expect(() => startCall(UserRemoteService, base, "current", ["too many"])).toThrow(SerializationException);
});

test("a copy of a record is none, and the compiler says so", () => {
  const request = QuerySurveilRequest.of({ hphm: "特A8K356" });
  // @ts-expect-error
  const copy: QuerySurveilRequest = { ...request, hpzl: "02" };
  const send = (vehicle: QuerySurveilRequest) => startCall(TraffRemoteService, base, "addUserVeh", [vehicle]).payload;
  expect(() => send(copy)).toThrow(SerializationException);
  expect(send(QuerySurveilRequest.of({ ...request, hpzl: "02" }))).toContain("|02|");
});

test.each<[string, Service, string, string, unknown]>([
  ["a text", VersionRemoteService, "getCityName", "//OK[1,['xyz'],0,7]", "xyz"],
  ["no text", VersionRemoteService, "getCityName", "//OK[0,[],0,7]", null],
  ["nothing", VersionRemoteService, "logError", "//OK[[],0,7]", undefined],
  ["a number, with more in front of it", RoadRemoteService, "getRoadLineNum", '//OK[9,"x",42,[],3,7]', 42],
  [
    "a list of records",
    RoadRemoteService,
    "getLocation",
    `//OK[5,4,3,2,1,1,["${list}","com.ketrel.mobile.shared.model.baidu.Address/3403167852","c","d","p"],0,7]`,
    [Address.of({ city: "c", district: "d", province: "p" })],
  ],
  [
    "escaped texts",
    VersionRemoteService,
    "getCityName",
    String.raw`//OK[ 1 , ["\u8def\x41\"\'\\\/\n\0"] , 0 ,7] `,
    "路A\"'\\/\n\0",
  ],
  [
    "a view of an array",
    RouteRemoteService,
    "getFreeVideoRoad",
    '//OK[4,3,2,2,1,["std.ArrayViewList/2507071751","[Lstd.Text;/2600011424","a","b"],0,7]',
    ["a", "b"],
  ],
  [
    "a view of an array of records that the app only carries along",
    InsuranceRemoteServer,
    "getInsureUserInfo",
    `//OK[0,0,5,0,0,0,"H",4,1,3,2,${"0,".repeat(17)}1,["${manager}","std.ArrayViewList/2507071751",` +
      '"[Lcom.ketrel.mobile.shared.model.insurance.Service;/3161513528",' +
      '"com.ketrel.mobile.shared.model.insurance.Service/3397269385","代办年检"],0,7]',
    Insureuser.of({ activityList: null, serviceList: [InsuranceService.of({ id: 7, text: "代办年检" })] }),
  ],
  [
    "a view of an array of texts among them",
    InsuranceRemoteServer,
    "getInsureUserInfo",
    `//OK[0,0,4,1,3,2,${"0,".repeat(17)}1,["${manager}","std.ArrayViewList/2507071751","[Lstd.Text;/2600011424","a"],0,7]`,
    Insureuser.of({ activityList: null, serviceList: ["a"] }),
  ],
])("an answer carries %s", (_title, service, name, answer, expected) => {
  expect(read(service, name, answer)).toStrictEqual(expected);
});

const outOfDate = "This application is out of date, please click the refresh button on your browser. ( ";
const user = "com.ketrel.mobile.shared.model.UUser/2826111860";
const request = "com.ketrel.mobile.shared.model.QuerySurveilRequest/51198903";

test.each<[string, Service, string, string, Error]>([
  [
    "another version",
    VersionRemoteService,
    "getCityName",
    "//OK[1,[],0,8]",
    new IncompatibleServiceException(`${outOfDate}Expecting version 7 from server, got 8. )`),
  ],
  [
    "an unknown flag",
    VersionRemoteService,
    "getCityName",
    "//OK[1,[],4,7]",
    new IncompatibleServiceException(`${outOfDate}Got an unknown flag from server: 4 )`),
  ],
  [
    "a type that the service doesn't know",
    RoadRemoteService,
    "getLocation",
    `//OK[1,["${user}"],0,7]`,
    new IncompatibleServiceException("The response could not be deserialized"),
  ],
  [
    "a known type with another number",
    UserRemoteService,
    "current",
    `//OK[1,["${user}1"],0,7]`,
    new IncompatibleServiceException("The response could not be deserialized"),
  ],
  [
    "a type that is only sent",
    TraffRemoteService,
    "queryTraffs",
    `//OK[1,["${request}"],0,7]`,
    new Error(`${request} in the place of com.ketrel.mobile.shared.model.QuerySurveilResponse/3994616674`),
  ],
  [
    "an object that wasn't read",
    UserRemoteService,
    "current",
    "//OK[-1,[],0,7]",
    new Error(`Object 0 in the place of ${user}`),
  ],
  [
    "too few values",
    RoadRemoteService,
    "getRoadLineNum",
    "//OK[[],0,7]",
    new SyntaxError("undefined in the place of a number"),
  ],
  [
    "a 64-bit number of too many digits",
    Echo,
    "longs",
    `//OK["${"_".repeat(12)}",2,1,1,["${list}","${bigint}"],0,7]`,
    new SyntaxError("12 digits in the place of a 64-bit number"),
  ],
  ["too little of anything", VersionRemoteService, "logError", "//OK[]", new SyntaxError("The answer is too short")],
  [
    "code",
    VersionRemoteService,
    "getCityName",
    "//OK[alert(1),[],0,7]",
    new SyntaxError('Unexpected "a" at 1 of the answer'),
  ],
  ["a gap", VersionRemoteService, "getCityName", "//OK[,[],0,7]", new SyntaxError('Unexpected "," at 1 of the answer')],
  ["a page", VersionRemoteService, "getCityName", "<html>", new SyntaxError("Unexpected answer: <html>")],
])("an answer with %s is refused", (_title, service, name, answer, error) => {
  expect(() => read(service, name, answer)).toThrow(error);
});

test("an exception of the server reaches the caller", () => {
  const error = new WebTransException("M-01", null, "session is over");
  expect(() => read(VersionRemoteService, "getCityName", writeException(error))).toThrow(error);
});

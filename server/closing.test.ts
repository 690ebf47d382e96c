import { expect, test } from "vitest";
import { HljsRemoteService } from "../mobile/shared/HljsRemoteService";
import { InsuranceRemoteServer } from "../mobile/shared/InsuranceRemoteServer";
import { MyRoadLineInfo } from "../mobile/shared/model/cb/MyRoadLineInfo";
import { JszRequest } from "../mobile/shared/model/JszRequest";
import { SspUploadDataRequest } from "../mobile/shared/model/ssp/SspUploadDataRequest";
import { encodeForm } from "../mobile/shared/postForm";
import { RoadRemoteService } from "../mobile/shared/RoadRemoteService";
import { TraffRemoteService } from "../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../mobile/shared/UserRemoteService";
import { managersOf } from "./areas/insurance/managers";
import { password } from "./people";
import { toText } from "./recordText";
import { serveTests } from "./serveTests";
import { worldOf } from "./worlds";

const openBrowser = serveTests();

test("what somebody has left in the city goes with his account, and his replaced photos before", async () => {
  const browser = openBrowser("closing");
  const phoneNo = "13800010002";
  const jszh = "900101199901010018";
  const dabh = "900100111111";
  const formerJszh = "900101199001010020";
  const id = String((await browser.logIn(phoneNo)).userId);
  const world = worldOf("closing");
  const countPhotos = () => [...world.files.keys()].filter((name) => name.endsWith(".jpg")).length;
  const before = countPhotos();
  const manager = managersOf(world)[0]?.id;

  const line = (number: string) =>
    MyRoadLineInfo.of({ lineId: `${id}_20270101_${number}`, packedPoints: "latitude:30" });
  await browser.call(RoadRemoteService, "getRoadLineNum", `MyRoadLine_${id}_20270101`);
  await browser.call(RoadRemoteService, "uploadMyRoadLine", line("0001"));
  await browser.call(RoadRemoteService, "shareMyRoadLine", line("123456789"));
  await browser.call(InsuranceRemoteServer, "sendMessage", Number(id), manager, "我的秘密", null, null);
  await browser.call(InsuranceRemoteServer, "sendMessage", Number(id), manager, null, null, "AAAA");
  await browser.call(UserRemoteService, "saveUesrCardInfo", null, "6200000000000088");
  await browser.call(UserRemoteService, "advise", "我的秘密", "其他");
  await browser.call(TraffRemoteService, "getVerificationCode", phoneNo, "MODIFYOLD");
  await browser.call(UserRemoteService, "modifyJSZAndDABM", phoneNo, formerJszh, dabh);
  await browser.call(UserRemoteService, "delJSZ", phoneNo);
  await browser.call(UserRemoteService, "modifyJSZAndDABM", phoneNo, jszh, dabh);
  for (const reader of [browser, openBrowser("closing")])
    await reader.call(TraffRemoteService, "queryJsz", JszRequest.of({ jszh, dabh }));
  await browser.call(
    HljsRemoteService,
    "registerMirav",
    null,
    id,
    "我的秘密",
    ...Array.from({ length: 12 }, () => null),
  );
  for (const photo of ["AAAA", "BBBB"])
    await browser.post("Hljs/uploadData", encodeForm({ UserId: id, Img1: photo, Img2: photo }));
  const photos = { pic: "AAAA", pic2: "AAAA", pic3: "AAAA" };
  const report = { policecode: id, hphm: "特A9C535", hpzl: "02", road: "我的秘密", ...photos };
  await browser.post(SspUploadDataRequest.path, encodeForm(report));
  expect(countPhotos()).toBe(before + 6);

  await browser.call(UserRemoteService, "cancelAccount", id, password);
  expect(countPhotos()).toBe(before);
  expect((await browser.get(`road/sharedynroadline?linename=${id}_20270101_123456789`)).status).toBe(404);
  const left = [...(Reflect.get(world, "lists") as Map<string, { view: object }>)].map(([name, { view }]) => [
    name,
    toText(view instanceof Map ? [...view] : view),
  ]);
  const his = ["我的秘密", "6200000000000088", `${id}_2027`, phoneNo, jszh, formerJszh];
  expect(left.filter(([, text]) => his.some((secret) => text?.includes(secret)))).toEqual([]);
});

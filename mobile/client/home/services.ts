// The services that have a tile on the home page, and where the tiles lead.
import type { SimplePlace } from "../../../sdk/SimplePlace";
import { JszRequest } from "../../shared/model/JszRequest";
import { goToLoggedIn } from "../core/loginGate";
import { weakNetworkText } from "../core/MobileConstants";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import {
  CameraPlace,
  ClaimPlace,
  EtcPlace,
  HljsPlace,
  HomePlace,
  InsurancePlace,
  TraffPlace,
  XcjlPlace,
  XxgzPlace,
} from "../core/places";
import * as Toast from "../core/ui/Toast";
import { jszQuery } from "../traff/jszQuery";

interface Service {
  /** What its tile says while there is nothing newer. */
  subtitle: string;
  icon: string;
  /** Names the tile in the statistics. */
  label: string;
  open(): void;
}

/** By the key that the server knows them by. */
export const services: Record<string, Service> = {
  clwz: {
    subtitle: "车辆交通违法查询、扣分、缴款",
    icon: "btn-jtwfcx",
    label: "首页-车辆违章",
    open: openClwzService,
  },
  jszxx: {
    subtitle: "驾驶证扣分查询、驾驶证违法办理",
    icon: "btn-jszywbl",
    label: "首页-驾驶证",
    open: openJszService,
  },
  etc_close: { subtitle: "ETC查询缴纳", icon: "btn-etc", label: "首页-ETC", open: openEtcService },
  jgxw_close: { subtitle: "交通新闻，道路动态", icon: "btn-jjggxx", label: "首页-交管新闻", open: openNewsCards },
  xcjl: {
    subtitle: "查看已上传的录像，上传事故现场照片",
    icon: "btn-xcjl",
    label: "首页-行车记录",
    open: openXcjlService,
  },
  clbx_close: {
    subtitle: "联系保险客户经理、获得保险报价",
    icon: "btn-rbcx",
    label: "首页-车辆保险",
    open: openInsurance,
  },
  kclb_close: {
    subtitle: "获得附近快撤理赔点的地址和联系方式",
    icon: "btn-kckp",
    label: "首页-快撤理赔点告知",
    open: () => MyFactoryImpl.goTo(new ClaimPlace("SetupFastClaimView")),
  },
  hljs_close: { subtitle: "互联驾驶", icon: "btn-hljs", label: "首页-互联驾驶", open: openHljsService },
  xxgz_close: { subtitle: "限行管制", icon: "btn-xxgz", label: "首页-限行管制", open: openXxgzService },
  pwt_close: { subtitle: "拍违停", icon: "btn-ssp", label: "首页-拍违停", open: openPwtService },
};

function openClwzService() {
  openServicePage(new TraffPlace("SetupClwzServiceView"));
}

function openJszService() {
  const { jszh, dabh } = MySession.user ?? {};
  const request = jszh && dabh && JszRequest.of({ jszh, dabh, validatecode: "", jszType: "me" });
  jszQuery.put({ type: "me", ...(request && { request }) });
  openServicePage(new TraffPlace("SetupJszServiceView"));
}

function openEtcService() {
  openServicePage(new EtcPlace("SetupEtcServiceView"), goToLoggedIn);
}

function openNewsCards() {
  MyFactoryImpl.emptySlots("untilTile");
  MyFactoryImpl.goTo(new HomePlace("SetupNewsCardView"));
  if (!MyPhoneHandlerManager.isOnline) Toast.show(weakNetworkText, 3000);
}

function openXcjlService() {
  openServicePage(new XcjlPlace("SetupXcjlServiceView"));
}

function openInsurance() {
  openServicePage(new InsurancePlace("SetupAutoInsuranceServeView"), goToLoggedIn);
}

function openHljsService() {
  openServicePage(new HljsPlace("SetupHljsServiceView"));
}

function openXxgzService() {
  openServicePage(new XxgzPlace("SetupXxgzServiceView"));
}

function openPwtService() {
  openServicePage(new CameraPlace("SetupPwtServiceView"), goToLoggedIn);
}

/** The page starts anew, not as it was left. */
function openServicePage(place: SimplePlace, go = MyFactoryImpl.goTo) {
  MyFactoryImpl.emptySlots("untilTile");
  go(place);
}

import { PushType } from "../../mobile/shared/model/PushType";
import type { TraffRecord } from "../../mobile/shared/model/TraffRecord";
import { toDayText } from "../cityTime";
import { restrictionLine } from "./restrictions";

/** A message of the traffic police to a user. */
export interface Notice {
  /** The key of the service it belongs to. */
  service: string;
  type: string;
  title: string;
  /** As the home page shows it. */
  line: string;
  text?: string;
}

export const violationNotice = ({ hphm, wfdz }: TraffRecord): Notice => ({
  service: "clwz",
  type: PushType.电子警察.code,
  title: "电子警察",
  line: `您的车辆${hphm}有1笔新的违法记录，请及时处理`,
  text: `您的车辆${hphm}在${wfdz}有1笔新的违法记录，请及时处理。`,
});

export const restrictionNotice = (hphm: string): Notice => ({
  service: "xxgz_close",
  type: "XXGZ_MRTX",
  title: "今日限行",
  line: restrictionLine(toDayText(), hphm),
});

export const licenceNotice: Notice = {
  service: "jszxx",
  type: PushType.驾驶证换证.code,
  title: "驾驶证换证",
  line: "您的驾驶证将于90天后到期，请及时换证",
  text: "您的驾驶证将于90天后到期，请携带身份证和照片到青屏路262号车辆管理所换证。",
};

export const otherNotices: Notice[] = [
  { service: "xcjl", type: "XCJL_SHTG", title: "行车记录", line: "您上传的行车录像已通过审核，感谢您的参与" },
  { service: "etc_close", type: "ETC_YETX", title: "ETC余额", line: "您的ETC账户余额不足50元，请及时充值" },
  {
    service: "clbx_close",
    type: PushType.车险到期.code,
    title: "车险到期",
    line: "您的车辆保险将于30天后到期，请及时续保",
  },
  { service: "hljs_close", type: "HLJS_AZTX", title: "互联驾驶", line: "您预约的智能后视镜已到店，请前往安装" },
  { service: "pwt_close", type: "PWT_SLTX", title: "拍违停", line: "您举报的违停车辆已受理，感谢您的参与" },
  { service: "kclb_close", type: "KCLB_TX", title: "快撤理赔", line: "您附近有新的快撤理赔点" },
];

import { constants } from "./constants";

/**
 * Shortcuts below the messages of a service: the place they lead to, category and label of their statistics. A "1" behind
 * a name only tells two buttons apart and isn't shown.
 */
export const ServiceConButton = constants(
  {
    随手拍: { key: "xcjl", place: "XcjlPlace:SetupMiravSspListView", category: "行车记录", label: "行车记录-随手拍" },
    行车视频: { key: "xcjl", place: "XcjlPlace:SetupBaspMainView", category: "行车记录", label: "行车记录-行车视频" },
    订单: { key: "hljs", place: "HljsPlace:OrderListView", category: "互联驾驶", label: "互联驾驶-订单" },
    提货凭证: {
      key: "hljs",
      place: "HljsPlace:SetupHljsCardMessage",
      category: "互联驾驶",
      label: "互联驾驶-提货凭证",
    },
    违法查询: {
      key: "clwz",
      place: "TraffPlace:SetupQueryViolationsView",
      category: "车辆违章",
      label: "车辆违章-违章查询",
    },
    违法查询1: {
      key: "jszxx",
      place: "TraffPlace:SetupQueryViolationsView",
      category: "驾驶证",
      label: "驾驶证-违法查询",
    },
    驾驶证信息: {
      key: "jszxx",
      place: "TraffPlace:SetupQueryJszInfoView",
      category: "驾驶证",
      label: "驾驶证-驾驶证信息",
    },
    查询缴纳: {
      key: "etc",
      place: "EtcPlace:SetupQueryContributeView",
      category: "ETC查询缴纳",
      label: "ETC查询缴纳-查询缴纳",
    },
    收费标准: {
      key: "etc",
      place: "EtcPlace:SetupEtcStanderView",
      category: "ETC查询缴纳",
      label: "ETC查询缴纳-收费标准",
    },
    营业网点: {
      key: "etc",
      place: "EtcPlace:SetupEtcYywdView",
      category: "ETC查询缴纳",
      label: "ETC查询缴纳-营业网点",
    },
    路桥限行: { key: "xxgz", place: "XxgzPlace:SetupLimit2View", category: "限行管制", label: "限行管制-路桥限行" },
    施工管制: {
      key: "xxgz",
      place: "XxgzPlace:SetupQueryLimitByAreaView",
      category: "限行管制",
      label: "限行管制-限行管制",
    },
    拍违停: { key: "pwt", place: "CameraPlace:SetupPwtView", category: "拍违停", label: "拍违停-拍违停" },
    拍摄记录: { key: "pwt", place: "CameraPlace:SetupJBListView", category: "拍摄记录", label: "拍违停-拍摄记录" },
    决定书缴款: {
      key: "jszxx",
      place: "TraffPlace:SetupQueryPunishBookView",
      category: "驾驶证",
      label: "驾驶证-决定书缴款",
    },
    决定书缴款1: {
      key: "clwz",
      place: "TraffPlace:SetupQueryPunishBookView",
      category: "车辆违章",
      label: "车辆违章-决定书缴款",
    },
  },
  (buttons) => ({ getButtonsByKey: (key: string) => buttons.filter((button) => button.key === key) }),
);

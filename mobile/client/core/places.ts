import { type Area, placeOf } from "../../../sdk/SimplePlace";

// Each area's screens. The names stand in page addresses, in storage and in the statistics, and their order decides
// which way the pages slide: never rename or move one.

const from = (first: number) => (ordinal: number) => first + ordinal;

/** Statistics of violations, and the regulations. */
export class AnalysePlace extends placeOf(
  "analyse",
  "AnalysePlace",
  [
    "SetupAnalyseHomeView",
    "HighOccurViolation",
    "SetupAnalyseVecListView",
    "SetupJdcAnalyseView",
    "SetupHistoricalDataAnalyseView",
    "HighOccurMap",
    "DrunkDrivingView",
    "SetupWfxwListView",
    "SetupVecDetailView",
    "LawRegulation",
    "SetupPhotoView",
    "SetupAnalyseErrorView",
  ],
  (ordinal, view) => (view === "SetupHistoricalDataAnalyseView" ? 8 : ordinal + 1),
) {}

/** 拍违停: residents report cars that stand where they must not. */
export class CameraPlace extends placeOf(
  "ssp",
  "CameraPlace",
  [
    "SetupPwtServiceView",
    "SetupSspHomeView",
    "SetupPwtView",
    "SetupJBListView",
    "SetupChooseLkldView",
    "SetupPicturesView",
    "SetupSspSubmitSuccessView",
    "SetupSampleView",
  ],
  from(101),
) {}

/** Where small accidents are settled. */
export class ClaimPlace extends placeOf(
  "claim",
  "ClaimPlace",
  ["SetupFastClaimView", "SetupFastClaimAddressView"],
  from(1),
) {}

/** Pickers that several areas share. */
export class ComponetPlace extends placeOf(
  "componets",
  "ComponetPlace",
  ["CarBrandConcartSelectView", "CitySelectView"],
  from(1001),
) {}

/** Toll cards. */
export class EtcPlace extends placeOf(
  "etc",
  "EtcPlace",
  [
    "SetupEtcServiceView",
    "SetupEtcVecListView",
    "SetupQueryContributeView",
    "SetupEtcStanderView",
    "SetupEtcPayView",
    "SetupETCSelectCardView",
    "SetupEtcPayInfoView",
    "SetupEtcAddVehView",
    "SetupEtcPaySuccessdView",
    "SetupEtcYywdView",
  ],
  (ordinal, view) => ordinal + (view === "SetupETCSelectCardView" ? 301 : 101),
) {}

/** 知道: questions and answers. */
export class HelpPlace extends placeOf(
  "help",
  "HelpPlace",
  ["SetupKnowSearchView", "SetupHelpHomeView", "SetupQuestionView", "SetupKnowSearchResultView"],
  (ordinal, view) => (view === "SetupHelpHomeView" ? -1 : view === "SetupQuestionView" ? 400 : ordinal),
) {}

/** 互联驾驶: the camera behind the mirror, its orders and activation. */
export class HljsPlace extends placeOf(
  "hljs",
  "HljsPlace",
  [
    "SetupHljsServiceView",
    "SetupHljsCardMessage",
    "OrderListView",
    "OrderDetailAZView",
    "SetupMountPointView",
    "SetupHljsSampleView",
    "SetupHljsBugMessageView",
    "SetupHljsActiveView",
    "SetupHljsRegisterInfoView",
    "SetupHljsInsuranceView",
    "SetupHljsTakePicView",
    "SetupHljsPicView",
    "SetupActiveCodeView",
    "SetupHljsCommentView",
  ],
  (ordinal, view) => ordinal + (view === "SetupHljsInsuranceView" ? 201 : 101),
) {}

/** The home page, news and reminders. */
export class HomePlace extends placeOf(
  "home",
  "HomePlace",
  [
    "SetupHomeView",
    "SetupChooseCityView",
    "SetupNewsCardView",
    "SetupNewsDetailView",
    "SetupRemindView",
    "SetupSearchTermialMapView",
    "SetupTerminalMapView",
    "SetupRemindDetailView",
    "SetupPreLoginView",
    "SetupProvinceDetailView",
  ],
  (_, view) => (view === "SetupNewsDetailView" ? 200 : -1),
) {}

/** Car insurance and its managers. */
export class InsurancePlace extends placeOf(
  "insurance",
  "InsurancePlace",
  [
    "SetupAutoInsuranceServeView",
    "SetupInsuranceChatView",
    "SetupManagerNearbyView",
    "SetupPreferentialActivityView",
    "SetupQuotedHistoryView",
    "SetupManagerQueryView",
    "SetupAccountManagerDetailView",
    "SetupInsuranceEnquiryView",
    "SetupInsuranceInfoView",
  ],
  from(101),
) {}

/** 路上: the map with live road speeds, recorded routes, accidents. */
export class LocationPlace extends placeOf(
  "location",
  "LocationPlace",
  [
    "SetupRoadSpeedView",
    "SetupJlxcExplainView",
    "SetupMyRoadLineView",
    "SetupRoadLineDetailView",
    "SetupStatusTucaoView",
    "SetupRoadRescueView",
    "SetupAccidentReportView",
  ],
  from(101),
) {}

/** Payment, for all who take money. */
export class PayPlace extends placeOf(
  "pay",
  "PayPlace",
  [
    "SetupPayTestView",
    "SetupPayConfirmView",
    "SetupPaySucceedView",
    "SetupTraffPayConfirmView",
    "SetupTraffPaySucceedView",
  ],
  (ordinal) => 499 - ordinal,
) {}

/** Orders of the mirror camera before its sale. */
export class PreOrderPlace extends placeOf(
  "preorder",
  "PreOrderPlace",
  ["SetupPreOrderQueryView", "SetupPreOrderPayView", "SetupPreOrderPaySuccessdView", "SetupPreOrderConfirmView"],
  (ordinal) => (ordinal === 0 ? 300 : ordinal + 301),
) {}

/** Pictures and videos of the city's road cameras. */
export class RoadVideoPlace extends placeOf(
  "roadvideo",
  "RoadVideoPlace",
  [
    "SetupRoadVideoHomeView",
    "SetupRoadPicInfoView",
    "SetupSaveRoadInfoView",
    "SetupMyRoadVideoView",
    "SetupRoadVideoView",
    "SetupShareRoadView",
  ],
  from(1),
) {}

/** Settings and feedback. */
export class SettingPlace extends placeOf(
  "setting",
  "SettingPlace",
  ["SetupSettingHomeView", "SetupAdviseView", "SetupAboutView", "SetupAdviseView2"],
  (ordinal) => (ordinal === 0 ? 200 : ordinal + 201),
) {}

/** Violations of vehicles and drivers, and how to pay the fines. */
export class TraffPlace extends placeOf(
  "traff",
  "TraffPlace",
  [
    "SetupClwzServingMainView",
    "SetupClwzServiceView",
    "SetupJszServingMainView",
    "SetupJszServiceView",
    "SetupJszView",
    "SetupJdcView",
    "SetupVehListView",
    "SetupAddVehView",
    "SetupQuerySurveilView",
    "SetupLawStateView",
    "SetupSurveilListView",
    "SetupViolationListView",
    "SetupSurveilDetailView",
    "SetupInputDriverlicenseView",
    "SetupQueryDriverlicenseView",
    "SetupExaminedAddrView",
    "SetupRateStandardView",
    "SetupInputJszView",
    "SetupExaminedAddrMap",
    "SetupOtherJszView",
    "SetupServiceGuideView",
    "SetupQueryJszInfoView",
    "SetupViolationsHistoryView",
    "SetupQueryViolationsView",
    "SetupSurveilPhotoView",
    "SetupWfdzView",
    "SetupQueryOtherCarView",
    "SetupViolationsPayView",
    "SetupPunishBookView",
    "SetupQueryPunishBookView",
    "SetupPunishBookPayView",
    "SetupTraffSelectCardView",
  ],
  from(101),
) {}

/** 我: the account with its vehicles, licence and cards. */
export class UserPlace extends placeOf(
  "user",
  "UserPlace",
  [
    "SetupRealNameUserView",
    "SetupLoginView",
    "SetupUserRegisterView",
    "SetupServeProtocolView",
    "SetupUserRegisterPasswordView",
    "SetupRegisterCarView",
    "SetupSelectRegisterCarView",
    "SetupRegisterJszView",
    "SetupJszExistView",
    "SetupUserSettingView",
    "SetupCancelAccountView",
    "SetupUserModifyPhoneNoView",
    "SetupModifyPhoneNoSuccessView",
    "SetupRetrievePasswordView",
    "SetupNewPasswordView",
    "SetupRegisterSuccessView",
    "SetupModifyPasswordView",
    "SetupModifyPwSuccessView",
    "SetupSignInUserView",
    "SetupCheckLoginView",
    "SetupCarPlateListView",
    "SetupCollectionVehListView",
    "SetupReminderSettingView",
    "SetupUserPicView",
    "SetupModifyUserNameView",
    "SetupDriveLicenseView",
    "SetupJszRemindView",
    "SetupClbxRemindView",
    "SetupMyLicenseView",
    "SetupModifyLicenseAndArchivesView",
    "SetupModifyDabmView",
    "SetupAddCarView",
    "SetupEditRegisterCarView",
    "SetupCardListView",
    "SetupAddCardView",
    "SetupModifyGesturePasswordView",
    "SetupGesturePasswordView",
    "SetupCarPlateDetailView",
    "SetupClwzRemindView",
    "SetupMybusinessView",
    "SetupMybusinessDetailView",
    "SetupRealNameMessageView",
    "SetupQOXRecordView",
    "SetupQOXRecordDetailView",
    "InsuranceSelectComponentView",
    "SetupMiravhsjView",
  ],
  (ordinal, view) => (view === "SetupServeProtocolView" ? 300 : ordinal + 101),
) {}

/** The guide at the first start. */
export class VersionPlace extends placeOf("version", "VersionPlace", ["SetupVersionView"], () => -100) {}

/** 行车记录: what the mirror camera has recorded. */
export class XcjlPlace extends placeOf(
  "xcjl",
  "XcjlPlace",
  [
    "SetupXcjlServingMainView",
    "SetupXcjlServiceView",
    "SetupBaspMainView",
    "SetupSczpMainView",
    "SetupSczpResult",
    "SetupSczpShowCase",
    "SetupXcjlPicView",
    "SetupMiravSspListView",
    "SetupMiravSspView",
    "SetupMiravSspListDetailView",
    "SetupMiravSspPictureView",
  ],
  from(1),
) {}

/** 限行管制: driving restrictions and road works. */
export class XxgzPlace extends placeOf(
  "xxgz",
  "XxgzPlace",
  ["SetupXxgzServiceView", "SetupLimit2View", "SetupLimitView", "SetupQueryLimitByAreaView", "SetupLimitDetailView"],
  from(101),
) {}

export const places = [
  AnalysePlace,
  CameraPlace,
  ClaimPlace,
  ComponetPlace,
  EtcPlace,
  HelpPlace,
  HljsPlace,
  HomePlace,
  InsurancePlace,
  LocationPlace,
  PayPlace,
  PreOrderPlace,
  RoadVideoPlace,
  SettingPlace,
  TraffPlace,
  UserPlace,
  VersionPlace,
  XcjlPlace,
  XxgzPlace,
] as const;

/** The name of any screen. */
export type ViewName = (typeof places)[number] extends infer P
  ? P extends { area: Area<infer View> }
    ? View
    : never
  : never;

/** What the road services count or keep; sent and stored by name. */
export const CBType = {
  MonitorUser: "MonitorUser",
  User: "User",
  Exp: "Exp",
  VideoExp: "VideoExp",
  RoadLine: "RoadLine",
  MobileUploadDataNum: "MobileUploadDataNum",
  UploadDataToShow: "UploadDataToShow",
  MyRoadLine: "MyRoadLine",
  EventPointComment: "EventPointComment",
  EventPointZan: "EventPointZan",
  EventPointZanRecord: "EventPointZanRecord",
  EventPointShare: "EventPointShare",
  ShareMyRoadLineInfo: "ShareMyRoadLineInfo",
  SensitiveWords: "SensitiveWords",
} as const;

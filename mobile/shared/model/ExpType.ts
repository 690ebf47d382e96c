/** What earns a user experience points; sent by name. */
export const ExpType = {
  UploadEvent: "UploadEvent",
  ShareMyRoadLine: "ShareMyRoadLine",
  EndMyRoadLine: "EndMyRoadLine",
  WatchRoadVideo: "WatchRoadVideo",
} as const;

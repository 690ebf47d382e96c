import { readFileSync } from "node:fs";
import type * as parkingReport from "../../mobile/client/ssp/parkingReport";
import { past } from "../../server/cityTime";
import type { Samples } from "../openSample";

/** A JPEG as the camera answers it. */
export const jpeg = readFileSync("tests/ssp/car.jpg", "base64");

/** With all that it needs. */
export const report: parkingReport.ParkingReport = {
  photos: ["10:21", "10:20", "10:22"].map((time) => ({ jpeg, time: past(0, time) })),
  position: { latitude: 30, longitude: 110, accuracy: 20 },
  road: { id: "1", code: "0001", name: "会堂街东岭路至茶亭街" },
  plate: "特A9C535",
  kind: "02",
};

export const samples: Samples<typeof parkingReport> = {
  SetupPwtView: { startedReport: report },
  SetupPicturesView: { viewedPhoto: { jpeg, time: past(0, "10:20") } },
};

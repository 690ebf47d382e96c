// Tells the server of errors that nobody has caught.
import * as phone from "../../../platform/phone/phone";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as MyRPC from "./MyRPC";

const ignore = { onSuccess() {}, onFailure() {} };

export function send(error: unknown) {
  const device = phone.device();
  const facts = {
    mode: device?.model ?? "",
    gapVersion: device?.bridgeVersion ?? "",
    platform: device?.platform ?? "",
    uuid: device?.uuid ?? "",
    version: device?.version ?? "",
    view: String(MyFactoryImpl.currentPlace() ?? null),
  };
  MyRPC.getVersionRemoteService().logError(JSON.stringify(facts), errorStackText(error), ignore);
}

/** The error and what led to it, each with the calls on its way. */
export function errorStackText(error: unknown) {
  return `Uncaught exception: ${causes(error).map(describe).join("Caused by: ")}`;
}

function causes(error: unknown): unknown[] {
  if (!(error instanceof Error)) return [error];
  const behind = error instanceof AggregateError ? error.errors : error.cause === undefined ? [] : [error.cause];
  return [error, ...behind.flatMap(causes)];
}

function describe(error: unknown) {
  if (!(error instanceof Error)) return `${error}\n`;
  // Some browsers begin the stack with the error itself, which can have several lines
  const frames = (error.stack ?? "").split("\n").filter((line) => /^\s+at |@/.test(line));
  const calls = frames.map((frame) => `    at ${frame.replace(/^\s+at /, "")}\n`);
  return `${error.name}${error.message && `: ${error.message}`}\n${calls.join("")}`;
}

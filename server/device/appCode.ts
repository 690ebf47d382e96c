// What the device page needs of the app to call the server through it. The start page hands it out.
export { MyAsyncCallback } from "../../mobile/client/core/MyAsyncCallback";
// Not used, but without it the app would be cut into more pieces than without the device page
export { getUserRemoteService } from "../../mobile/client/core/rpc/getUserRemoteService";
export { stubOf } from "../../mobile/client/core/rpc/RemoteServiceStub";

declare global {
  var appCode: (() => Promise<typeof import("./appCode")>) | undefined;
}

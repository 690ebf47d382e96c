// What the device page needs of the app to call the server through it, and the browser tests to open a screen with its
// values. The start page hands it out.
export { MyAsyncCallback } from "../../mobile/client/core/MyAsyncCallback";
export { slot } from "../../mobile/client/core/MyFactoryImpl";
// Not used, but without it the app would be cut into more pieces than without the device page
export { getUserRemoteService } from "../../mobile/client/core/rpc/getUserRemoteService";
export { stubOf } from "../../mobile/client/core/rpc/RemoteServiceStub";

declare global {
  var appCode: (() => Promise<typeof import("./appCode")>) | undefined;
}

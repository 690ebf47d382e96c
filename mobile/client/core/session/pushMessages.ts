import { LocalPushMsgInfoStore } from "../local/LocalPushMsgInfoStore";
import { loadOfService, saveOfService } from "./ofService";

// The messages that the server pushed for a service
export const loadPushMsgInfo = (service: string) => loadOfService(LocalPushMsgInfoStore, service);
export const savePushMsgInfo = (service: string, messages: LocalPushMsgInfoStore) =>
  saveOfService(LocalPushMsgInfoStore, service, messages);

import { LocalNewsInfo } from "../local/LocalNewsInfo";
import { loadOfService, saveOfService } from "./ofService";

// The news of a service
export const loadNewsInfo = (service: string) => loadOfService(LocalNewsInfo, service);
export const saveNewsInfo = (service: string, news: LocalNewsInfo) => saveOfService(LocalNewsInfo, service, news);

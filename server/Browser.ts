import { encode } from "../mobile/client/core/RpcPayloadEncoder";
import type { UUser } from "../mobile/shared/model/UUser";
import { UserRemoteService } from "../mobile/shared/UserRemoteService";
import type { Service } from "../mobile/shared/wire";
import { startCall } from "../mobile/shared/wire/call";
import { transport } from "../settings.json";
import { password } from "./people";

/** Calls a server as the app does, and keeps its cookies. For tests. */
export class Browser {
  address: string;
  private readonly cookies: Map<string, string>;

  /** A world with a name is in memory only, and begins with its first day. */
  constructor(address: string, world?: string, cookies = {}) {
    this.address = address;
    this.cookies = new Map(Object.entries(cookies));
    if (world) this.cookies.set("traffic-world", world);
  }

  private get cookie() {
    return [...this.cookies].map((cookie) => cookie.join("=")).join("; ");
  }

  get(path: string) {
    return this.ask(path);
  }

  post(path: string, body: string) {
    return this.ask(path, { method: "POST", body });
  }

  private async ask(path: string, request = {}) {
    const response = await fetch(this.address + path, { ...request, headers: { cookie: this.cookie } });
    for (const cookie of response.headers.getSetCookie()) {
      const [, name = "", value = ""] = /^([^=]+)=([^;]*)/.exec(cookie) ?? [];
      this.cookies.set(name, value);
    }
    return response;
  }

  async call(service: Service, name: string, ...args: unknown[]) {
    const call = startCall(service, this.address, name, args);
    const response = await this.post(transport.remoteCallPathPrefix + service.endpoint, encode(call.payload, ""));
    return response.status === 200 ? call.readAnswer(await response.text()) : response.status;
  }

  /** Logs in one of the sample people, or who has their password. */
  async logIn(phoneNo: string) {
    return (await this.call(UserRemoteService, "login", phoneNo, password, null)) as UUser;
  }
}

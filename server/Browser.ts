import { encode } from "../mobile/client/core/RpcPayloadEncoder";
import type { Service } from "../mobile/shared/wire";
import { startCall } from "../mobile/shared/wire/call";
import { transport } from "../settings.json";

/** Calls a server as the app does, and keeps the cookie. For tests. */
export class Browser {
  address: string;
  private readonly world: string;
  private cookie = "";

  /** A world with a name is in memory only, and begins with its first day. */
  constructor(address: string, world?: string) {
    this.address = address;
    this.world = world ? `traffic-world=${world}; ` : "";
  }

  get(path: string) {
    return fetch(this.address + path, { headers: { cookie: this.world + this.cookie } });
  }

  async post(path: string, body: string) {
    const response = await fetch(this.address + path, {
      method: "POST",
      body,
      headers: { cookie: this.world + this.cookie },
    });
    this.cookie = response.headers.get("set-cookie")?.replace(/;.*/, "") ?? this.cookie;
    return response;
  }

  async call(service: Service, name: string, ...args: unknown[]) {
    const call = startCall(service, this.address, name, args);
    const response = await this.post(transport.remoteCallPathPrefix + service.endpoint, encode(call.payload, ""));
    return response.status === 200 ? call.readAnswer(await response.text()) : response.status;
  }
}

import * as RpcPayloadEncoder from "../RpcPayloadEncoder";

/** A call as it goes to the server, save that it isn't signed yet. */
export interface UnsignedCall {
  address: string;
  headers: Record<string, string>;
  payload: string;
  phoneText: string;
}

export const postCall = ({ address, headers, payload, phoneText }: UnsignedCall, { signal }: AbortController) =>
  fetch(address, { method: "POST", headers, body: RpcPayloadEncoder.encode(payload, phoneText), signal });

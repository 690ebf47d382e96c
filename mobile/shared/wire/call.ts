import { exception } from "./exception";
import { IncompatibleServiceException } from "./IncompatibleServiceException";
import { RpcAnswerReader } from "./RpcAnswerReader";
import { RpcAnswerWriter } from "./RpcAnswerWriter";
import { RpcPayloadReader } from "./RpcPayloadReader";
import { RpcPayloadWriter } from "./RpcPayloadWriter";
import { SerializationException } from "./SerializationException";
import type { Method, Service } from "./service";
import type { WebTransException } from "./WebTransException";

const interfaces = "com.ketrel.mobile.shared.";

function methodsOf(service: Service, name: string): readonly Method[] {
  return [service.methods[name] ?? []].flat();
}

/** The app's side of a call. */
export interface Call {
  readonly payload: string;
  /** The result that the answer carries; throws the exception when it carries one. */
  readAnswer(answer: string): unknown;
}

/** Writes a call; throws when an argument can't be written. `base` is the server's address. */
export function startCall(service: Service, base: string, name: string, args: readonly unknown[]): Call {
  const method = methodsOf(service, name).find(({ parameters }) => parameters.length === args.length);
  if (!method) throw new SerializationException(`${service.name} has no ${name} with ${args.length} arguments`);
  const writer = new RpcPayloadWriter();
  for (const text of [base, service.policy, interfaces + service.name, name]) writer.writeText(text);
  writer.writeInt(args.length);
  for (const { declared } of method.parameters) writer.writeText(declared);
  for (const [index, kind] of method.parameters.entries()) kind.write(writer, args[index]);
  return { payload: writer.toText(), readAnswer: (answer) => readAnswer(service, method, answer) };
}

function readAnswer(service: Service, method: Method, answer: string): unknown {
  const failed = answer.startsWith("//EX");
  if (!failed && !answer.startsWith("//OK")) throw new SyntaxError(`Unexpected answer: ${answer}`);
  try {
    const reader = new RpcAnswerReader(service, answer.slice(4));
    if (!failed) return method.result.read(reader);
    throw exception.read(reader) ?? new Error("The server reported an error without saying which");
  } catch (error) {
    if (error instanceof SerializationException)
      throw new IncompatibleServiceException("The response could not be deserialized", { cause: error });
    throw error;
  }
}

/** The server's side of a call. */
export interface ReceivedCall {
  readonly name: string;
  /** Which of the methods with this name is meant. */
  readonly overload: number;
  readonly args: readonly unknown[];
  writeResult(result: unknown): string;
}

export function receiveCall(service: Service, payload: string): ReceivedCall {
  const reader = new RpcPayloadReader(service, payload);
  const [, policy, type, name = ""] = Array.from({ length: 4 }, () => reader.readText() ?? "");
  const parameters: (string | null)[] = [];
  reader.repeat(() => parameters.push(reader.readText()));
  const methods = methodsOf(service, name);
  const overload = methods.findIndex(
    (method) => method.parameters.map(({ declared }) => declared).join() === parameters.join(),
  );
  const method = methods[overload];
  if (policy !== service.policy || type !== interfaces + service.name || !method)
    throw new IncompatibleServiceException(`${service.name} has no ${type}.${name}(${parameters})`);
  return {
    name,
    overload,
    args: method.parameters.map((kind) => kind.read(reader)),
    writeResult(result) {
      const writer = new RpcAnswerWriter();
      method.result.write(writer, result);
      return `//OK${writer.toText()}`;
    },
  };
}

/** The answer to a call that failed. */
export function writeException(error: WebTransException | IncompatibleServiceException) {
  const writer = new RpcAnswerWriter();
  exception.write(writer, error);
  return `//EX${writer.toText()}`;
}

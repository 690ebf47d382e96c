import { expect, test } from "vitest";
import { anything, decimal, type Service } from ".";
import { receiveCall, startCall } from "./call";
import type { ObjectKind } from "./Kind";
import { ObjectReader } from "./ObjectReader";

const texts = ["", "江城", "a|b\\c \"d\" 'e'", "🚗\r\n\t\0", "\\u8def\\!", "]],0,7]", null];
const ints = [0, 1, -1, 5, 127, 128, -128, -129, 2 ** 31 - 1, -(2 ** 31)];
const doubles = [0, 30.5, -1.5e-7, 1e21, 0.1, Number.MAX_VALUE];
const longs = [0n, 5n, -1n, 1400000000123n, 8640000000000000n];

/** Makes up awkward values for any kind by pretending to read them. */
class Inventor extends ObjectReader {
  private readonly made = new Map<unknown, unknown>();
  private state = 1;

  constructor(service: Service) {
    super(service, []);
  }

  private pick<T>(choices: readonly T[]): T {
    this.state = (this.state * 48271) % 2147483647;
    return choices[this.state % choices.length] as T;
  }

  protected nextNumber() {
    return this.pick(ints);
  }

  protected nextDigits(): string {
    throw new Error("Numbers are made up whole");
  }

  override readDouble() {
    return this.pick(doubles);
  }

  override readLong(): bigint {
    return this.pick(longs);
  }

  override readText(): string | null {
    return this.pick(texts);
  }

  override repeat(step: () => void) {
    for (let left = this.pick([0, 1, 3]); left > 0; left--) step();
  }

  override readObject<T>(kind: ObjectKind<T>): T | null {
    if (kind === anything || this.pick([true, false, false, false, false, false])) return null;
    if (this.made.has(kind) && this.pick([true, false, false])) return this.made.get(kind) as T;
    if (kind === decimal) return 12345 as T;
    const types = new Map();
    kind.addTo(types);
    for (;;) {
      const value = kind.readContent(this, this.pick([...types.keys()]), 0);
      if (value !== undefined) {
        this.made.set(kind, value);
        return value;
      }
    }
  }
}

const services = Object.values(import.meta.glob<Record<string, Service>>("../*Serv*.ts", { eager: true }))
  .flatMap((module) => Object.values(module))
  .map((service) => ({ name: service.name, service }));

test.each(services)("$name carries whatever its methods take and answer", ({ service }) => {
  const inventor = new Inventor(service);
  for (const [name, overloads] of Object.entries(service.methods)) {
    for (const method of [overloads].flat()) {
      for (let round = 0; round < 10; round++) {
        const args = method.parameters.map((kind) => kind.read(inventor));
        const call = startCall(service, "http://server/", name, args);
        const received = receiveCall(service, call.payload);
        expect(received.args, name).toStrictEqual(args);

        const result = method.result.read(inventor);
        expect(call.readAnswer(received.writeResult(result)), name).toStrictEqual(result);
      }
    }
  }
});

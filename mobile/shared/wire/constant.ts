import { ObjectKind } from "./Kind";
import type { ObjectReader } from "./ObjectReader";
import type { ObjectWriter } from "./ObjectWriter";

class ConstantKind<Name extends string> extends ObjectKind<Name> {
  readonly declared: string;
  private readonly names: readonly Name[];

  constructor(signature: string, names: readonly Name[]) {
    super();
    this.declared = signature;
    this.names = names;
  }

  accept(value: unknown): Name | undefined {
    return this.names.find((name) => name === value);
  }

  // Texts of the same content are other objects
  override identity(value: Name): unknown {
    return Symbol.for(`${this.declared} ${value}`);
  }

  writeContent(writer: ObjectWriter, value: Name): void {
    writer.writeInt(this.names.indexOf(value));
  }

  readContent(reader: ObjectReader, signature: string): Name | undefined {
    return signature === this.declared ? this.names[reader.readInt()] : undefined;
  }
}

/** One of the server's named constants, which travel by their position. */
/* @__NO_SIDE_EFFECTS__ */
export function constant<const Name extends string>(signature: string, names: readonly Name[]): ObjectKind<Name> {
  return new ConstantKind(signature, names);
}

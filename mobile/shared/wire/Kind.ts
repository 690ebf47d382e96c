import type { ObjectReader } from "./ObjectReader";
import type { ObjectWriter } from "./ObjectWriter";

/** How one kind of value travels as a field, an argument or a result. Records and services are tables of these. */
export interface Kind<T> {
  /** Names the kind in the parameter list of a call. */
  readonly declared: string;
  /** What a new record holds. */
  readonly blank: T;
  write(writer: ObjectWriter, value: T): void;
  read(reader: ObjectReader): T;
  /** Adds the object types that such a value can bring along. */
  addTo(types: ObjectTypes): void;
}

/** Object types by signature. */
export type ObjectTypes = Map<string, ObjectKind<unknown>>;

/** A kind whose values travel as objects: announced by their signature, null allowed, at home in lists and maps. */
export abstract class ObjectKind<T> implements Kind<T | null> {
  readonly blank = null;
  abstract readonly declared: string;

  /** Signatures of the arrays that can hold such values. */
  arrays(): readonly string[] {
    return [];
  }

  write(writer: ObjectWriter, value: T | null) {
    writer.writeObject(this, value);
  }

  read(reader: ObjectReader): T | null {
    return reader.readObject(this);
  }

  addTo(types: ObjectTypes) {
    types.set(this.declared, this as ObjectKind<unknown>);
  }

  /** The value as one of this kind, or undefined when it is none. */
  abstract accept(value: unknown): T | undefined;

  /** What makes two values one object on the wire: the value itself, or undefined when each is written anew. */
  identity(value: T): unknown {
    return value;
  }

  signatureOf(_value: T) {
    return this.declared;
  }

  abstract writeContent(writer: ObjectWriter, value: T): void;

  /** Reads what follows the signature, or answers undefined when it is not of this kind. `id` is for `reader.keep`. */
  abstract readContent(reader: ObjectReader, signature: string, id: number): T | undefined;
}

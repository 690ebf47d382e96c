import { type Kind, ObjectKind, type ObjectTypes } from "./Kind";
import type { ObjectReader } from "./ObjectReader";
import type { ObjectWriter } from "./ObjectWriter";

/** A record's fields in the order in which they travel. */
export type Fields = Readonly<Record<string, Kind<unknown>>>;

export type ValuesOf<F> = { -readonly [Name in keyof F]: F[Name] extends Kind<infer T> ? T : never };

/** Tells the compiler a record from its copy: `{ ...request }` has lost its class, and could not be sent. */
declare class Made {
  private readonly made: true;
}

export interface RecordClass<T> {
  new (): T;
  readonly signature: string;
  readonly fields: Fields;
  /** The number of the type "array of this record" where it differs from the record's own. */
  readonly arrayNumber?: number;
  /** A new record with these values. */
  of<R>(this: new () => R, values: Partial<R>): R;
}

/**
 * The base class of a record that travels between app and server. The table gives its fields in wire order, which binds:
 *
 *     // A vehicle registered to the account.
 *     export class UUserVehicleInfo extends record("com.ketrel.mobile.shared.model.UUserVehicleInfo/2485637863", {
 *       registerDate: text,              // string | null
 *       id: integer,                     // number | null; also double, long, longId (bigint), flag, date, decimal, bytes
 *       typeIndex: plainInteger,         // number, never null; also plainDouble, plainLong, plainFlag
 *       owner: one(() => UUser),         // another record
 *       cards: listOf(() => UCardInfo),  // also listOf(text), mapOf(text, long)
 *     }) {
 *       override id: number | null = 0;  // only where a new record doesn't start empty
 *     }
 *
 * The fields of a base record follow the record's own: `record("…", { cllx: text }, QueryViolationResponse)`. A changed
 * copy is `QuerySurveilRequest.of({ ...request, hpzl: "02" })`.
 */
export function record<F extends Fields>(signature: string, fields: F): RecordClass<ValuesOf<F> & Made>;
export function record<F extends Fields, B>(
  signature: string,
  fields: F,
  base: RecordClass<B>,
): RecordClass<ValuesOf<F> & B>;
/* @__NO_SIDE_EFFECTS__ */
export function record(signature: string, own: Fields, base?: RecordClass<object>): RecordClass<object> {
  const fields: Fields = { ...own, ...base?.fields };
  const blank = Object.fromEntries(Object.entries(own).map(([name, kind]) => [name, kind.blank]));
  const Base = base ?? Object;

  return class extends Base {
    static readonly signature = signature;
    static readonly fields = fields;

    static of<R>(this: new () => R, values: Partial<R>): R {
      return Object.assign(new this() as object, values) as R;
    }

    constructor() {
      super();
      Object.assign(this, blank);
    }
  };
}

class RecordKind<T> extends ObjectKind<T> {
  private readonly find: () => RecordClass<T>;

  constructor(find: () => RecordClass<T>) {
    super();
    this.find = find;
  }

  get declared(): string {
    return this.find().signature;
  }

  override arrays(): readonly string[] {
    const { signature, arrayNumber } = this.find();
    const [name, number] = signature.split("/");
    return [`[L${name};/${arrayNumber ?? number}`];
  }

  override addTo(known: ObjectTypes) {
    const { signature, fields } = this.find();
    if (!known.has(signature)) {
      known.set(signature, this);
      for (const kind of Object.values(fields)) kind.addTo(known);
    }
  }

  accept(value: unknown): T | undefined {
    // A subclass that the tables don't name would lose its own fields
    const { signature } = (value as object).constructor as Partial<RecordClass<T>>;
    return signature === this.declared ? (value as T) : undefined;
  }

  writeContent(writer: ObjectWriter, value: T) {
    const { fields } = this.find();
    const values = value as Record<string, unknown>;
    for (const name in fields) fields[name]?.write(writer, values[name]);
  }

  readContent(reader: ObjectReader, signature: string, id: number): T | undefined {
    const Type = this.find();
    if (signature !== Type.signature) return undefined;
    const value = reader.keep(id, new Type());
    const values = value as Record<string, unknown>;
    for (const name in Type.fields) values[name] = Type.fields[name]?.read(reader);
    return value;
  }
}

/** A record's class. Records name each other, so in a record's own table it stands behind a function. */
export type RecordType<T> = RecordClass<T> | (() => RecordClass<T>);

/** A record. */
/* @__NO_SIDE_EFFECTS__ */
export function one<T>(type: RecordType<T>): ObjectKind<T> {
  return new RecordKind("signature" in type ? () => type : type);
}

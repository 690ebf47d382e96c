import { IncompatibleServiceException } from "./IncompatibleServiceException";
import { ObjectKind, type ObjectTypes } from "./Kind";
import type { ObjectReader } from "./ObjectReader";
import type { ObjectWriter } from "./ObjectWriter";
import { types } from "./standardTypes";
import { WebTransException } from "./WebTransException";

class ExceptionKind extends ObjectKind<Error> {
  readonly declared = types.webTransException;

  override addTo(known: ObjectTypes) {
    for (const type of [types.webTransException, types.incompatibleServiceException, types.tokenException])
      known.set(type, this);
  }

  accept(value: unknown): Error | undefined {
    return value instanceof WebTransException || value instanceof IncompatibleServiceException ? value : undefined;
  }

  override signatureOf(value: Error) {
    return value instanceof WebTransException ? types.webTransException : types.incompatibleServiceException;
  }

  writeContent(writer: ObjectWriter, value: Error) {
    if (value instanceof WebTransException) {
      writer.writeText(value.code);
      writer.writeText(value.message || null);
      writer.writeText(value.detail);
    } else {
      writer.writeText(value.message);
    }
  }

  readContent(reader: ObjectReader, signature: string): Error | undefined {
    switch (signature) {
      case types.webTransException:
        return new WebTransException(reader.readText(), reader.readText(), reader.readText());
      case types.incompatibleServiceException:
        return new IncompatibleServiceException(reader.readText() ?? "");
      case types.tokenException:
        return new Error(reader.readText() ?? "");
      default:
        return undefined;
    }
  }
}

/** What an answer carries when the call failed. */
export const exception: ObjectKind<Error> = /* @__PURE__ */ new ExceptionKind();

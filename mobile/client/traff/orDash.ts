import { trimToEmpty } from "../core/util/FieldCheck";

/** What a violation's record says, or "-" where it says nothing. */
export const orDash = (text: string | null | undefined) => trimToEmpty(text) || "-";

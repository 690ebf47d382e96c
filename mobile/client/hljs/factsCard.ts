import "../resources/kit/list.css";
import { type Facts, facts } from "../core/ui/facts";

/** Names with their values on a card; "-" where there is none. */
export const factsCard = (rows: Facts) =>
  facts(
    rows.map((row) => row && [row[0], row[1] || "-"]),
    "ui-card",
  );

import "../../resources/kit/list.css";
import { html, type TemplateResult } from "lit-html";

/** A row: what it shows, and what it stands for. */
interface CellValue {
  text: string | TemplateResult;
  value?: string;
}

/** Rows that lead somewhere. */
export const render = <Row extends CellValue>(
  rows: readonly Row[],
  onSelect: (row: Row, index: number) => void,
) => html`
  <div class="ui-group">
    ${rows.map(
      (row, index) => html`
        <button type="button" class="ui-row" @click=${() => onSelect(row, index)}>
          ${row.text}<span class="ui-row_value"></span><i class="icon_arrow"></i>
        </button>`,
    )}
  </div>`;

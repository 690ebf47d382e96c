import "../../resources/kit/form.css";
import { html, nothing } from "lit-html";

interface Field {
  /** What stands in it at first. */
  text?: string;
  /** For a number of so many digits. */
  digits?: number;
}

/**
 * A search in the place of the header's title: `this.setHeaderCenter(headerSearch("路名或路口", (text) => …))`. Who has to
 * know what stands in its field meanwhile hears of each letter.
 */
export const headerSearch = (
  prompt: string,
  search: (text: string) => void,
  change: (text: string) => void = () => {},
  { text = "", digits }: Field = {},
) => html`
  <form role="search"
    @submit=${({ currentTarget }: Event) => search((currentTarget as HTMLFormElement).querySelector("input")?.value.trim() ?? "")}>
    <input type="search" class="ui-search" placeholder=${prompt} aria-label=${prompt} enterkeyhint="search"
      .value=${text} inputmode=${digits ? "numeric" : nothing} maxlength=${digits ?? nothing}
      @input=${({ currentTarget }: Event) => change((currentTarget as HTMLInputElement).value.trim())} />
    <div class="ui-header_right"><button type="submit" class="header_rightButton">搜索</button></div>
  </form>`;

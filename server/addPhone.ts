import standIn from "./device/standIn?script";

/** The app as a phone without the maker's own part would show it. */
export const withoutPhone = "/?phone=none";

/** Puts a phone's stand-in before the first script of the start page. */
export const addPhone = (page: string) =>
  page.replace("<script", () => `<script>${standIn.replaceAll("</", "<\\/")}</script>\n    <script`);

import type { BarView } from "./BarView";

/** What can be seen of a main tab before its screen has come: the bar and, where there is a header, its title. */
interface TabFrame {
  bar: BarView;
  title: string | undefined;
}

type FindTab = () => TabFrame | undefined;

/** The tab on which the app stands, if it is one. Only the bar knows, which comes with the first screen that has it. */
export let presentTab: FindTab = () => undefined;

export function findTabsWith(way: FindTab) {
  presentTab = way;
}

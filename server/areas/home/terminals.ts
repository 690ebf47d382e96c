import { city } from "../../../platform/map/city/city";

interface Terminal {
  name: string;
  address: string;
  position: string;
  /** Days a week from Monday on, opening and closing time. */
  open: [days: number, from: string, to: string];
}

const terminals: Terminal[] = [
  ...city.places
    .filter(({ kind }) => kind === "terminal")
    .map(({ name, street, number, point, open = [5, "09:00", "17:00"] as const }) => ({
      name,
      address: `${street}${number}号`,
      position: point.join(),
      open: [...open] as Terminal["open"],
    })),
  // It drives around
  { name: "流动服务车", address: "各街道轮流停靠，地点以公告为准", position: "", open: [6, "09:00", "16:00"] },
];

/** The self-service terminals as one text: "@" between them, "~" between the parts of one. */
export const terminalText = terminals
  .map(({ name, address, position, open: [days, from, to] }, index) => {
    const hours = [5, 6, 7].flatMap((needed) => (days >= needed ? ["true", from, to] : ["false", "", ""]));
    return [index + 1, address, name, position, ...hours].join("~");
  })
  .join("@");

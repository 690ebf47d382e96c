/** So many snapshots go at once, so that the next texts find room, too. */
const portion = 12;

interface Snapshots {
  /** The newest first. */
  events: { eventtime?: string }[];
}

/**
 * In a full storage the snapshots of the users' mirrors make room, the oldest first, also those in the text that is to be
 * written: the server has them, too. Answers what is left of that text; undefined when there was nothing to drop.
 */
export function dropSnapshots(key: string, text: string) {
  const names = new Set([...Object.keys(localStorage), key]);
  const lists = [...names]
    .filter((name) => /^\d+MiravEventPointInfo/.test(name))
    .map((name) => ({ name, record: readList(name === key ? text : localStorage.getItem(name)) }))
    .filter(({ record }) => record.events.length);
  const endOf = ({ record }: (typeof lists)[number]) => Number(record.events.at(-1)?.eventtime);
  const [oldest] = lists.sort((one, other) => endOf(one) - endOf(other));
  if (!oldest) return;
  const { name, record } = oldest;
  record.events = record.events.slice(0, -portion);
  const rest = JSON.stringify(record);
  if (name === key) return record.events.length ? rest : undefined;
  localStorage.setItem(name, rest);
  return text;
}

function readList(text: string | null): Snapshots {
  try {
    return { events: [], ...JSON.parse(text ?? "") };
  } catch {
    return { events: [] };
  }
}

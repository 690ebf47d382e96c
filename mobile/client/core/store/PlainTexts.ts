// Texts that anybody may read lie as they are in the browser's storage. What a full one refuses is there until the app ends.

/** Drops something, and answers what is left to be written of the text under this key; undefined when nothing could go. */
type MakeRoom = (key: string, text: string) => string | undefined;

let makeRoom: MakeRoom = () => undefined;

/** The texts for which there was no room, by key. */
const refused = new Map<string, string>();

/** From then on a full storage makes room in this way, also for what it has refused by then. */
export function makeRoomWith(way: MakeRoom) {
  makeRoom = way;
  for (const [key, text] of refused) if (writeText(key, text)) refused.delete(key);
}

/** Writes a text into the browser's storage, and answers whether there was room, or some could be made. */
export function writeText(key: string, text: string) {
  for (let rest: string | undefined = text; rest !== undefined; rest = makeRoom(key, rest)) {
    try {
      localStorage.setItem(key, rest);
      return true;
    } catch {
      // Full
    }
  }
  return false;
}

/** They fail where the browser has no storage. */
export const texts = {
  names: () => [...Object.keys(localStorage), ...refused.keys()],
  read(key: string) {
    const stored = localStorage.getItem(key);
    return refused.get(key) ?? stored;
  },
  write(key: string, text: string) {
    const isWritten = writeText(key, text);
    if (isWritten) refused.delete(key);
    else refused.set(key, text);
    return isWritten;
  },
  remove(key: string) {
    refused.delete(key);
    localStorage.removeItem(key);
  },
};

/** Forgets what was refused; the caller clears the storage. */
export const forget = () => refused.clear();

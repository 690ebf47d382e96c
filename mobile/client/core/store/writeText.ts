/** Answers what is left of the text that is to be written; undefined when nothing could be dropped. */
type MakeRoom = (key: string, text: string) => string | undefined;

let makeRoom: MakeRoom = () => undefined;

export function setMakeRoom(way: MakeRoom) {
  makeRoom = way;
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

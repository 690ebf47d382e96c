import { type SoundEvents, shellOr } from "./phone";

const play = shellOr("playSound", playInBrowser);

/** Plays a sound from an address, or from a file that the phone has recorded. Answers how to stop. */
export const playSound = (address: string, events: SoundEvents) => play(address, events) ?? (() => {});

function playInBrowser(address: string, { onStart, onEnd, onFailure }: SoundEvents) {
  const sound = new Audio(address);
  const end = new AbortController();
  const on = (event: string, step: () => void) =>
    sound.addEventListener(event, step, { signal: end.signal, once: true });
  const stop = () => {
    end.abort();
    sound.pause();
    sound.removeAttribute("src");
  };
  on("playing", () => onStart(Number.isFinite(sound.duration) ? sound.duration : undefined));
  on("ended", onEnd);
  const fail = () => {
    if (end.signal.aborted) return;
    stop();
    onFailure();
  };
  on("error", fail);
  sound.play().catch(fail);
  return stop;
}

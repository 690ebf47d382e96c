import { elapsed } from "../../../platform/elapsed";

// Milliseconds
const TOLERANCE = 10_000;
const JITTER = 2500; // the lag of another clock varies by less; that of an old position soon grows by more

/**
 * Tells new positions from old ones. Just awake, some phones tell the position at which they fell asleep, which only
 * its time gives away. But that is no proof: some take it from the satellites, while the phone's own clock is an hour fast.
 * Then all positions are late by as much, whereas an old one is later each time it is told.
 */
export class PositionClock {
  /** By how much the positions' clock is behind the phone's, in milliseconds. */
  private lag = 0;
  /** What may be the lag, as all positions have had it since then. */
  private guess: { lag: number; since: number } | undefined;

  /** Learns from the time of each position that the phone tells. */
  learn(timestamp: number) {
    const lag = Date.now() - timestamp;
    if (!this.isOld(timestamp)) {
      if (lag < this.lag) this.lag = lag;
      this.guess = undefined;
    } else if (!this.guess || lag > this.guess.lag + JITTER) {
      this.guess = { lag, since: elapsed() };
    } else if (elapsed() - this.guess.since >= TOLERANCE) {
      this.lag = lag;
      this.guess = undefined;
    }
  }

  /** Whether the phone was there then, and may have moved since. */
  isOld(timestamp: number) {
    return Date.now() - timestamp > this.lag + TOLERANCE;
  }
}

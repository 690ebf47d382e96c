/** Takes every step, also after one has failed, and answers what failed. */
export function attempt(steps: readonly (() => void)[]) {
  const failures: unknown[] = [];
  for (const step of [...steps]) {
    try {
      step();
    } catch (failure) {
      failures.push(failure);
    }
  }
  return failures;
}

/** Raises what was caught on the way: one failure as it is, several as one. */
export function raise(failures: unknown[]) {
  if (failures.length > 1) throw new AggregateError(failures, failures.map(String).join("; "));
  if (failures.length === 1) throw failures[0];
}

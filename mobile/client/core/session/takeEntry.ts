/** Takes a service's entry out of a list of all services. */
export function takeEntry<T extends { service: string | null }>(entries: T[], service: string) {
  const at = entries.findIndex((entry) => entry.service === service);
  return at < 0 ? undefined : entries.splice(at, 1)[0];
}

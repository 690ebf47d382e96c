import type { Rolldown } from "vite";

type Groups = Exclude<Rolldown.OutputOptions["codeSplitting"], boolean | undefined>;

/**
 * What many screens share comes as one file, and so does all else that the home page needs. As fifty small ones it would take
 * a phone on a slow line many round trips, and the start script would have to name them all.
 */
export const sharedCode: Groups = {
  groups: [
    { name: "start", tags: ["$initial"], priority: 2, includeDependenciesRecursively: false },
    { name: "shared", test: /\/(mobile|sdk|platform)\/.*\.ts$/, minShareCount: 60, priority: 1 },
    { name: "home", test: /\/SetupHomeView\.ts$/ },
  ],
};

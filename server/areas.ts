// All that the areas answer, put together.
import type { Service } from "../mobile/shared/wire";
import type { Desk, desk, downloads, firstDay, forms } from "./area";
import type { Caller } from "./Caller";

type Handler = (caller: Caller, ...args: readonly unknown[]) => unknown;

/** A service with the methods that the areas answer. */
export interface Handled {
  service: Service;
  methods: Map<string, Handler | Handler[]>;
}

type Part = Partial<
  { service: Service; methods: Record<string, Handler | Handler[]> } & ReturnType<typeof forms> &
    ReturnType<typeof downloads> &
    ReturnType<typeof firstDay> &
    ReturnType<typeof desk>
>;

const files = import.meta.glob<{ default?: Part }>(["./areas/*/*.ts", "!**/*.test.ts"], { eager: true });
const parts = Object.values(files).flatMap((file) => file.default ?? []);

/** Puts tables together. Two areas that answer the same would hide each other. */
function merge<T>(what: string, tables: (Record<string, T> | undefined)[]) {
  const all = new Map<string, T>();
  for (const [name, value] of tables.flatMap((table) => Object.entries(table ?? {}))) {
    if (all.has(name)) throw new Error(`Two areas answer ${what}${name}: see server/areas`);
    all.set(name, value);
  }
  return all;
}

const contracts = import.meta.glob<Record<string, Service>>("../mobile/shared/*Serv*.ts", { eager: true });

/** All services by endpoint, with the methods that an area answers. */
export const services = new Map<string, Handled>(
  Object.values(contracts)
    .flatMap((module) => Object.values(module))
    .map((service) => {
      const tables = parts.map((part) => (part.service === service ? part.methods : undefined));
      return [service.endpoint, { service, methods: merge(`${service.name}.`, tables) }];
    }),
);

export const allForms = merge(
  "the form ",
  parts.map(({ forms }) => forms),
);
export const allDownloads = merge(
  "the address ",
  parts.map(({ downloads }) => downloads),
);
export const firstDays = merge(
  "the first day's ",
  parts.map(({ firstDay }) => firstDay && Object.fromEntries([firstDay])),
);

const atDesk = <K extends keyof Desk>(key: K) => parts.map(({ desk }) => desk?.[key]);
export const news = merge("news of ", atDesk("news"));
export const switches = merge("the switch ", atDesk("switches"));
export const states = merge("the desk's question for ", atDesk("state"));

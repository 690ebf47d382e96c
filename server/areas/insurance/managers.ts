// The insurance managers of the city's stores, and who has bound which.
import type { UUser } from "../../../mobile/shared/model/UUser";
import { findAccount, whenClosed } from "../../accounts";
import { people } from "../../people";
import { keep, type World } from "../../World";
import content from "./insurance.json";

export interface Manager {
  id: number;
  name: string;
  phone: string;
  /** The name of his store. */
  store: string;
  introduction: string;
  /** Customers: so many are his, so many ever came. */
  served: number;
  all: number;
  /** Otherwise he wants to be called. */
  chat: boolean;
  /** He takes nobody new. */
  full?: boolean;
}

export interface Binding {
  managerId: number;
  since: Date;
}

export const managersOf = keep<Manager[]>("insuranceManagers", () =>
  content.managers.map(({ hair: _, ...manager }, index) => ({ id: 201 + index, ...manager })),
);

/** By user id. */
const bindingsOf = keep<Map<number, Binding>>(
  "insuranceBindings",
  (world) =>
    new Map(
      content.bound.flatMap(({ user, manager }) => {
        const userId = findPerson(world, user)?.userId;
        const managerId = findManager(world, manager)?.id;
        return userId && managerId ? [[userId, { managerId, since: new Date(0) }]] : [];
      }),
    ),
);

/** One of the sample people by his name. */
export const findPerson = (world: World, name: string) =>
  findAccount(world, people.find((person) => person.name === name)?.phoneNo ?? null)?.user;

export const findManager = (world: World, name: string) => managersOf(world).find((manager) => manager.name === name);

export const bindingOf = (world: World, { userId }: Pick<UUser, "userId">) => bindingsOf(world).get(userId ?? 0);

/** The manager whom the user has bound. */
export function managerOf(world: World, user: UUser) {
  const id = bindingOf(world, user)?.managerId;
  return managersOf(world).find((manager) => manager.id === id);
}

/** Who binds a manager leaves the former one. */
export function bind(world: World, user: UUser, manager: Manager) {
  if (managerOf(world, user) === manager) return;
  release(world, user);
  manager.served++;
  manager.all++;
  bindingsOf(world).set(user.userId ?? 0, { managerId: manager.id, since: new Date() });
}

export function release(world: World, user: UUser) {
  const manager = managerOf(world, user);
  if (manager) manager.served--;
  bindingsOf(world).delete(user.userId ?? 0);
}

whenClosed(release);

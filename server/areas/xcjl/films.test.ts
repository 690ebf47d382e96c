import { randomUUID } from "node:crypto";
import { expect, test } from "vitest";
import { closeAccount } from "../../accounts";
import { findFile } from "../../files";
import { openPhone } from "../../openPhone";
import films from "./films";

const { fetchRecordInfo1, getVideoDownUrl, delVideo } = films.methods as Required<typeof films.methods>;
const share = films.downloads["xcjl/sharevideo"];

test("films belong to the mirror's owner; whoever has the link sees one until it is deleted", async () => {
  const world = randomUUID();
  const [owner, other] = [openPhone(world, "13800010086"), openPhone(world, "13800010001")];
  const { userId, phoneNo } = owner.user;
  const all = fetchRecordInfo1(owner, userId, phoneNo, "特A5R721") ?? [];
  expect(all).toHaveLength(12);
  expect(fetchRecordInfo1(other, other.user.userId, null, "特A8K356")).toEqual([]);

  const film = all[0];
  const [type, id] = [film?.sourceType ?? null, film?.id ?? null];
  const address = getVideoDownUrl(owner, type, id) ?? "";
  expect(() => getVideoDownUrl(other, type, id)).toThrow();
  expect(delVideo(other, id)).toBe(1);

  // As the app writes it, with what a messenger adds; a Base64 text has signs that a query changes
  const link = () => share?.(other, new URLSearchParams(`${encodeURI(`id=${film?.encryptId}`)}&from=singlemessage`));
  Object.assign(film ?? {}, { encryptId: "a+b/c+==" });
  expect(await link()).toMatchObject({ content: address });

  expect([delVideo(owner, id), delVideo(owner, id)]).toEqual([0, 0]);
  expect(await link()).toBeUndefined();
  expect(await findFile(owner.world, address)).toBeUndefined();

  const left = getVideoDownUrl(owner, type, all[1]?.id ?? null) ?? "";
  expect(await findFile(owner.world, left)).toBeDefined();
  owner.world.change(() => closeAccount(owner.world, owner.user));
  expect(await findFile(owner.world, left)).toBeUndefined();
});

// Films that are being saved to the phone. A save belongs to the app: it goes on while the user looks elsewhere, and every
// row of its film draws from here.
import { FileFailure, type FileStep, keptFiles } from "../../../platform/phone/keptFiles";
import type { DrivingRecordInfoNew } from "../../shared/model/DrivingRecordInfoNew";
import { leaveIfNotLoggedIn } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as Toast from "../core/ui/Toast";
import { getServerUrl } from "../core/util/FieldCheck";
import * as XcjlStoreUtil from "./XcjlStoreUtil";

interface Save {
  percent: number;
  /** The user only wanted to see the film: it is kept without a word. */
  isQuiet: boolean;
  end: AbortController;
}

/** By the id of the film. */
const saves = new Map<number | null, Save>();

type Listener = (hasEnded: boolean) => void;
const listeners = new Set<Listener>();

/** Hears of all progress, and when a save has ended. Answers how to stop listening. */
export function onChange(listener: Listener) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

const tellChange = (hasEnded = false) => {
  for (const listener of listeners) listener(hasEnded);
};

export type FilmState = { is: "kept" } | { is: "saving"; percent: number } | { is: "elsewhere" };

/** One that has begun to come and that nobody saves now is only at the server, whatever became of it. */
export function stateOf({ id, localSourcePath }: DrivingRecordInfoNew): FilmState {
  const save = saves.get(id);
  if (save && !save.isQuiet) return { is: "saving", percent: save.percent };
  return { is: localSourcePath ? "kept" : "elsewhere" };
}

const pathOf = (name: string) => `ketrelDownload/${name}`;

const texts: Record<FileStep, string> = {
  storage: "加载文件系统出现错误",
  folder: "下载目录创建失败",
  file: "下载文件失败",
  transfer: "下载文件失败:",
};

/** Asks where the server has the film. */
export const askAddress = ({ sourceType, id }: DrivingRecordInfoNew, { onSuccess, onFailure }: AsyncCallback<string>) =>
  MyRPC.getXcjlRemoteService().getVideoDownUrl(sourceType, id, {
    onSuccess: (address) =>
      address ? onSuccess(new URL(address, getServerUrl("")).href) : onFailure(new Error("No address")),
    onFailure,
  });

/** Saves a film unless that is on its way already. Without its address the server is asked. */
export async function save(film: DrivingRecordInfoNew, known?: { address: string }) {
  const { id } = film;
  const isQuiet = known !== undefined;
  const running = saves.get(id);
  if (running) {
    running.isQuiet &&= isQuiet;
    return tellChange();
  }
  const save: Save = { percent: 0, isQuiet, end: new AbortController() };
  const { signal } = save.end;
  const { sessionNo: session, user } = MySession;
  const owner = user && { userId: user.userId, userName: user.userName };
  const name = `${id}${film.sourcePath?.replace(/.*\//, "") ?? ""}`;
  const showProgress = (percent: number) => {
    if (percent === save.percent) return;
    save.percent = percent;
    tellChange();
  };
  saves.set(id, save);
  tellChange();
  try {
    const address =
      known?.address ??
      (await new Promise<string>((onSuccess, onFailure) => askAddress(film, { onSuccess, onFailure })));
    signal.throwIfAborted();
    // It can have come since the user tapped: a second transfer that breaks off would take the copy along
    const stored = findStored(film, owner);
    if (!stored?.localSourcePath || !(await hasCopy(stored)))
      await keptFiles.fetch(address, pathOf(name), showProgress, signal);
    // A film that was deleted meanwhile doesn't come back
    const changes = { localSourcePath: name, ptc: "100%" };
    if (signal.aborted || !XcjlStoreUtil.changeRecord(film, changes, owner)) await keptFiles.delete(pathOf(name));
  } catch (failure) {
    if (!signal.aborted && !save.isQuiet && session === MySession.sessionNo) tell(failure);
  }
  if (saves.get(id) === save) saves.delete(id);
  tellChange(true);
}

function tell(failure: unknown) {
  if (failure instanceof FileFailure) {
    const { step, code } = failure;
    Toast.show(texts[step] + (step === "transfer" ? code : ""), 3000);
  } else if (!leaveIfNotLoggedIn(failure)) {
    Toast.show("网络不给力", 3000);
  }
}

/** The copy on the phone, to be played; undefined when there is none any more. */
export const openCopy = async ({ localSourcePath }: DrivingRecordInfoNew) =>
  localSourcePath ? keptFiles.open(pathOf(localSourcePath)).catch(() => undefined) : undefined;

async function hasCopy(film: DrivingRecordInfoNew) {
  const copy = await openCopy(film);
  copy?.close();
  return copy !== undefined;
}

/** The film as the phone knows it now. */
const findStored = ({ id }: DrivingRecordInfoNew, owner?: XcjlStoreUtil.Owner) =>
  XcjlStoreUtil.loadRecordStore(owner)?.videoListNew.find((film) => film.id === id);

function endSave({ id }: DrivingRecordInfoNew) {
  saves.get(id)?.end.abort();
  saves.delete(id);
}

/** Takes all films of somebody off the phone who has left it. */
export async function removeAllOf(userId: number) {
  for (const film of XcjlStoreUtil.removeRecordsOf(userId)) {
    endSave(film);
    if (film.localSourcePath) await keptFiles.delete(pathOf(film.localSourcePath)).catch(() => {});
  }
}

/** Takes a film off the phone, with its copy and with a save that runs. */
export async function remove(film: DrivingRecordInfoNew) {
  endSave(film);
  const { localSourcePath } = findStored(film) ?? film;
  try {
    if (localSourcePath) await keptFiles.delete(pathOf(localSourcePath));
  } catch (failure) {
    const isStorageClosed = failure instanceof FileFailure && failure.step === "storage";
    Toast.show(isStorageClosed ? texts.storage : "删除失败", 3000);
    // The film stays in the list, so that its copy can still be deleted
    if (isStorageClosed) return;
  }
  XcjlStoreUtil.removeRecord(film);
}

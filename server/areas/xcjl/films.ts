// What the mirrors have filmed on the road.
import { randomBytes } from "node:crypto";
import { DrivingRecordInfoNew } from "../../../mobile/shared/model/DrivingRecordInfoNew";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { XcjlRemoteService } from "../../../mobile/shared/XcjlRemoteService";
import { whenClosed } from "../../accounts";
import { desk, downloads, handlers } from "../../area";
import type { Caller } from "../../Caller";
import { toDayText } from "../../cityTime";
import { deleteFile, keepFile } from "../../files";
import { keep, nextId, type World } from "../../World";
import { ownOrders } from "../hljs/orders";
import evening from "./films/evening.mp4?inline";
import morning from "./films/morning.mp4?inline";
import night from "./films/night.mp4?inline";
import weekend from "./films/weekend.mp4?inline";

interface Film {
  record: DrivingRecordInfoNew;
  /** Where it can be played. */
  address: string;
}

/** The Base64 text in a data address. */
const contentOf = (film: string) => film.slice(film.indexOf(",") + 1);

/** 林小路's way to work and back, and a Sunday, by days ago. */
const firstFilms: [daysAgo: number, time: string, film: string][] = [
  [29, "18:12:40", evening],
  [25, "10:47:09", weekend],
  [22, "08:03:51", morning],
  [18, "21:36:27", night],
  [15, "08:10:18", morning],
  [13, "18:25:33", evening],
  [9, "20:58:02", night],
  [6, "10:02:31", weekend],
  [2, "18:14:55", evening],
  [2, "18:21:03", evening],
  [1, "07:52:40", morning],
  [1, "08:05:12", morning],
];

const filmsOf = keep<Film[]>("mirrorFilms", (world) =>
  firstFilms.map(([daysAgo, time, film]) =>
    newFilm(world, {
      mirror: { serial: "900100000481266", plate: "特A8K356" },
      time: `${toDayText(-daysAgo)} ${time}`,
      content: contentOf(film),
    }),
  ),
);

interface Shot {
  mirror: { serial: string; plate: string | null };
  /** "yyyy-MM-dd HH:mm:ss". */
  time: string;
  /** An MP4 in Base64. */
  content: string;
}

/** The app cuts the time out of the file's name. */
const newFilm = (world: World, { mirror: { serial, plate }, time, content }: Shot): Film => ({
  record: DrivingRecordInfoNew.of({
    id: nextId(world),
    imei: serial,
    carNo: plate,
    carType: "02",
    encryptId: randomBytes(18).toString("base64"),
    sourcePath: `${serial}/${time.replace(/\D/g, "")}.mp4`,
    sourceType: 1,
    status: 1,
  }),
  address: keepFile(world, content, "mp4"),
});

/** Those of the caller's own mirrors, whatever car he drives now. */
function ownFilms(caller: Pick<Caller, "world" | "user">) {
  const serials = new Set(ownOrders(caller).map(({ serial }) => serial));
  return filmsOf(caller.world).filter(({ record }) => serials.has(record.imei ?? ""));
}

function deleteFilm(world: World, film: Film) {
  const films = filmsOf(world);
  films.splice(films.indexOf(film), 1);
  deleteFile(world, film.address);
}

// The mirror itself stays with whoever has the phone number
whenClosed((world, user) => {
  for (const film of ownFilms({ world, user })) deleteFilm(world, film);
});

export default {
  ...handlers(XcjlRemoteService, {
    fetchRecordInfo1(caller, userId, phoneNo) {
      caller.userNamed(userId);
      caller.userNamed(phoneNo);
      return ownFilms(caller).map(({ record }) => record);
    },

    getVideoDownUrl(caller, _sourceType, id) {
      const film = ownFilms(caller).find(({ record }) => record.id === id);
      if (!film) throw new WebTransException(null, "该视频已被删除");
      return film.address;
    },

    /** What is gone already was deleted, too. */
    delVideo(caller, id) {
      const film = filmsOf(caller.world).find(({ record }) => record.id === id);
      if (!film) return 0;
      if (!ownFilms(caller).includes(film)) return 1;
      deleteFilm(caller.world, film);
      return 0;
    },
  }),

  ...downloads({
    /** The film's address for whoever has the link. The plus signs of its id come as blanks. */
    "xcjl/sharevideo": ({ world }, query) => {
      const id = query.get("id")?.replaceAll(" ", "+");
      const film = filmsOf(world).find(({ record }) => record.encryptId === id);
      return film && { type: "text/plain", content: film.address };
    },
  }),

  ...desk({
    switches: {
      /** The caller's mirror sends what it has just filmed. */
      addFilm(caller, { serial, time, content }: { serial: string; time: string; content: string }) {
        const order = ownOrders(caller).find((order) => order.serial === serial);
        if (!order?.isBound) throw new Error("Only an active mirror sends films");
        const mirror = { serial, plate: order.detail.hphm };
        filmsOf(caller.world).push(newFilm(caller.world, { mirror, time, content }));
      },
    },
  }),
};

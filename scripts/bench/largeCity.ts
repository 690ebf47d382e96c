import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, rmSync } from "node:fs";
import { resolve } from "node:path";
import { fileURLToPath } from "node:url";
import { MyRoadLineInfo } from "../../mobile/shared/model/cb/MyRoadLineInfo";
import { JszRequest } from "../../mobile/shared/model/JszRequest";
import { RoadRemoteService } from "../../mobile/shared/RoadRemoteService";
import { TraffRemoteService } from "../../mobile/shared/TraffRemoteService";
import { accountsOf, addAccount } from "../../server/accounts";
import { drivesOf } from "../../server/areas/location/drives";
import { Browser } from "../../server/Browser";
import { password } from "../../server/people";
import { addLicence, createLicence } from "../../server/register";
import { World } from "../../server/World";
import { median } from "../slowPhone";
import { startServer } from "../startServer.mjs";

const residents = 100_000;
const drives = 60_000;
const phoneNoOf = (resident: number) => String(13_900_000_000 + resident);

/** How soon the server of a large city answers its residents. */
export default async function largeCity() {
  const folder = resolve(mkdtempSync("dist/city-"));
  // By a process of its own, which gives the database free
  await once(spawn("node", [fileURLToPath(import.meta.url)], { env: { ...process.env, FILL: folder } }), "exit");
  const { address, stop } = await startServer(folder);
  try {
    const begin = performance.now();
    const logIn = async (resident: number) => {
      const browser = new Browser(address);
      return { browser, user: await browser.logIn(phoneNoOf(resident)) };
    };
    const { browser, user } = await logIn(7);
    const first = performance.now() - begin;
    await browser.call(RoadRemoteService, "getMyAllRoadLineInfo", String(user.userId));
    const times: number[] = [];
    for (let resident = 0; resident < 200; resident++) {
      const start = performance.now();
      const { browser, user } = await logIn(resident * 499);
      await browser.call(TraffRemoteService, "queryJsz", JszRequest.of({ jszh: user.jszh, dabh: user.dabh }));
      times.push(performance.now() - start);
    }
    console.log(
      `${residents} residents: the first login ${first.toFixed(0)} ms, the next with their licences ${median(times).toFixed(1)} ms, at most ${Math.max(...times).toFixed(0)} ms`,
    );
  } finally {
    await stop();
    rmSync(folder, { recursive: true });
  }
}

function fill(folder: string) {
  const world = new World(folder);
  const points = Array.from({ length: 100 }, (_, i) => `timestamp:${i},latitude:30,longitude:110`).join("#");
  for (let start = 0; start < residents; start += 5000)
    world.change(() => {
      for (let resident = start; resident < start + 5000; resident++) {
        const numbers = { jszh: `90010119900101${String(resident).padStart(5, "0")}`, dabh: "900100111111" };
        const { user } = addAccount(world, phoneNoOf(resident), password, numbers);
        addLicence(world, createLicence(500, { sfzmhm: numbers.jszh, dabh: numbers.dabh, dh: user.phoneNo }));
        // One in a hundred has driven
        if (resident % 100) continue;
        const own = drivesOf(world, Number(user.userId));
        for (let drive = 0; drive < (drives * 100) / residents; drive++) {
          const lineId = `${user.userId}_20270101_${String(drive).padStart(4, "0")}`;
          own.set(lineId, MyRoadLineInfo.of({ lineId, packedPoints: points }));
        }
      }
    });
  if (accountsOf(world).size !== residents) throw new Error("Somebody is missing");
}

if (process.env.FILL) fill(process.env.FILL);

import { encode } from "../../mobile/client/core/RpcPayloadEncoder";
import { TraffRecord } from "../../mobile/shared/model/TraffRecord";
import { listOf, method, service } from "../../mobile/shared/wire";
import { receiveCall, startCall } from "../../mobile/shared/wire/call";
import { median } from "../slowPhone";

const Violations = service("Violations", "violations", "", {
  exchange: method(
    [listOf(() => TraffRecord)],
    listOf(() => TraffRecord),
  ),
});

/** How long it takes to write and read 2,000 violations, beside the same as JSON. */
export default function remoteCalls() {
  const records = Array.from({ length: 2000 }, (_, index) =>
    TraffRecord.of({
      cljg: "900100",
      cljgmc: "Varnholt市交警支队",
      dsr: "李明",
      fkje: String((index % 9) * 5000),
      fxjg: `90010${index % 7}`,
      fxjgmc: `Varnholt市交警支队第${index % 7}大队`,
      hphm: `特A${10000 + (index % 300)}`,
      hpzl: "02",
      jdsbh: String(9001000000000000 + index),
      wfdz: `Oskel路与第${index % 90}大街交叉口`,
      wfjfs: String(index % 7),
      wflx: "2",
      wfsj: new Date(1.4e12 + index * 3.6e6).toISOString().slice(0, 19).replace("T", " "),
      wfxw: `${1000 + (index % 40)}`,
      wfxwmc: `机动车违反禁止标线指示的${index % 40}`,
      xh: `90010000${index}`,
      znj: "0",
    }),
  );
  const start = () => startCall(Violations, "http://127.0.0.1/", "exchange", [records]);
  const call = start();
  const received = receiveCall(Violations, call.payload);
  const answer = received.writeResult(records);
  const json = JSON.stringify(records);

  const steps = {
    "JSON.stringify": () => JSON.stringify(records),
    "a call written": start,
    "an answer written": () => received.writeResult(records),
    "JSON.parse": () => JSON.parse(json),
    "a call read": () => receiveCall(Violations, call.payload),
    "an answer read": () => call.readAnswer(answer),
    "a call signed": () => encode(call.payload, ""),
  };
  const times = new Map(Object.keys(steps).map((name) => [name, [] as number[]]));
  for (let run = 0; run < 41; run++)
    for (const [name, step] of Object.entries(steps)) {
      const begin = performance.now();
      step();
      times.get(name)?.push(performance.now() - begin);
    }
  const results = [...times].map(([name, list]) => `${name} ${median(list).toFixed(1)} ms`);
  console.log(`2,000 violations: ${results.join(", ")}`);
}

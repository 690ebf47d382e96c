import { UserStatus } from "../mobile/shared/model/UserStatus";

export interface Person {
  name: string;
  phoneNo: string;
  status?: number;
  /** Number and archive number, days since the first issue, this year's points. */
  licence?: { jszh: string; dabh: string; age: number; points: number };
  /** The saved vehicles; the first is the current one, unless there is none. */
  vehicles?: string[];
  noCurrentVehicle?: true;
  /** A login brings neither vehicles nor cards; the app has to ask for them. */
  listsApart?: true;
  /** Their numbers are made up for trying out payments. */
  cards?: { bankName: string; cardNo: string }[];
}

/** Everybody's password. */
export const password = "123456";

/** Residents whose accounts are in different states. */
export const people: Person[] = [
  {
    name: "林小路",
    phoneNo: "13800010086",
    status: UserStatus.实名,
    licence: { jszh: "90010119880520012X", dabh: "900100123456", age: 2104, points: 3 },
    vehicles: ["特A8K356", "特A5R721"],
    cards: [
      { bankName: "云桥银行", cardNo: "6200000000000005" },
      { bankName: "霁江银行", cardNo: "6205500000000000004" },
    ],
  },
  { name: "周一鸣", phoneNo: "13800010001", vehicles: ["特A5R721"] },
  { name: "苏青", phoneNo: "13800010002" },
  {
    name: "林建国",
    phoneNo: "13800010003",
    vehicles: ["特A3M914", "特A6T208"],
    noCurrentVehicle: true,
    listsApart: true,
  },
  {
    name: "许念",
    phoneNo: "13800010004",
    licence: { jszh: "900101200302140035", dabh: "900100654321", age: 40, points: 0 },
  },
  {
    name: "何大勇",
    phoneNo: "13800010005",
    status: UserStatus.未激活,
    licence: { jszh: "900101197511080018", dabh: "900100777888", age: 3635, points: 9 },
    vehicles: ["特A9C535"],
  },
];

/** This number is refused every code. */
export const refusedPhoneNo = "13800010009";

/** The cars in the register: plate, identification number, days since the registration and until the next inspection. */
export const vehicles = [
  { hphm: "特A8K356", clsbdh: "LVNHT8K35N8012356", age: 970, inspection: 126, jszh: "90010119880520012X" },
  { hphm: "特A5R721", clsbdh: "LVNHT5R72J1040721", age: 1320, inspection: 41, jszh: null },
  { hphm: "特A3M914", clsbdh: "LVNHT3M91D6031914", age: 3050, inspection: 237, jszh: null },
  { hphm: "特A6T208", clsbdh: "LVNHT6T20P9052208", age: 420, inspection: 310, jszh: null },
  { hphm: "特A9C535", clsbdh: "LVNHT9C53G2073535", age: 2895, inspection: 27, jszh: "900101197511080018" },
];

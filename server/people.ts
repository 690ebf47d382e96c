import { createHash } from "node:crypto";
import { UserStatus } from "../mobile/shared/model/UserStatus";

export interface Person {
  name: string;
  phoneNo: string;
  status?: number;
  licence?: {
    /** Number and archive number. */
    jszh: string;
    dabh: string;
    /** Days since the first issue. */
    age: number;
    /** This year's. */
    points: number;
    /** Where he lives. */
    address: string;
    /** Where it isn't his own. */
    phoneNo?: string;
    /** The cards that he has shown at a terminal. */
    provedCards?: string[];
  };
  /** The saved vehicles; the first is the current one, unless there is none. */
  vehicles?: string[];
  noCurrentVehicle?: true;
  /** A login brings neither vehicles nor cards; the app has to ask for them. */
  listsApart?: true;
  /** Their numbers are made up for trying out payments. A friend's card names his licence. */
  cards?: { bankName: string; cardNo: string; holder: string | null }[];
}

/** Everybody's. */
export const samplePassword = "123456";
/** As the app sends it. */
export const password = createHash("md5").update(samplePassword).digest("hex").toUpperCase();

const licences = {
  林小路: "900101198805200124",
  许念: "900101200302140035",
  何大勇: "900101197511080011",
  沈禾: "900101198604120128",
  罗帆: "900101199309070046",
  杜清: "900101198001250038",
  高敏: "900101199511300052",
};

/** Residents whose accounts are in different states. */
export const people: Person[] = [
  {
    name: "林小路",
    phoneNo: "13800010086",
    status: UserStatus.实名,
    licence: { jszh: licences.林小路, dabh: "900100123456", age: 2104, points: 3, address: "云桥区云桥路286号" },
    vehicles: ["特A8K356", "特A5R721"],
    cards: [
      { bankName: "云桥银行", cardNo: "6200000000000005", holder: licences.林小路 },
      { bankName: "霁江银行", cardNo: "6205500000000000004", holder: licences.许念 },
    ],
  },
  {
    name: "周一鸣",
    phoneNo: "13800010001",
    vehicles: ["特A5R721"],
    listsApart: true,
    cards: [{ bankName: "云桥银行", cardNo: "6200000000000013", holder: licences.林小路 }],
  },
  { name: "苏青", phoneNo: "13800010002" },
  {
    name: "林建国",
    phoneNo: "13800010003",
    vehicles: ["特A3M914", "特A6T208"],
    noCurrentVehicle: true,
    listsApart: true,
    cards: [{ bankName: "霁江银行", cardNo: "6205500000000000111", holder: null }],
  },
  {
    name: "许念",
    phoneNo: "13800010004",
    licence: { jszh: licences.许念, dabh: "900100654321", age: 40, points: 0, address: "灯市街110号" },
  },
  {
    name: "何大勇",
    phoneNo: "13800010005",
    status: UserStatus.未激活,
    licence: { jszh: licences.何大勇, dabh: "900100777888", age: 3635, points: 9, address: "芦岸东路830号" },
    vehicles: ["特A9C535"],
  },
  // Whose name was never verified pays for a car only with a licence that is tied to him. This one's has run out
  {
    name: "沈禾",
    phoneNo: "13800010006",
    licence: { jszh: licences.沈禾, dabh: "900100318806", age: 5850, points: 0, address: "会堂街230号" },
    vehicles: ["特A2H619"],
    cards: [{ bankName: "云桥银行", cardNo: "6200000000000021", holder: licences.沈禾 }],
  },
  // Tied by the car: the licence names another phone
  {
    name: "罗帆",
    phoneNo: "13800010007",
    licence: {
      jszh: licences.罗帆,
      dabh: "900100318807",
      age: 1210,
      points: 0,
      address: "藕香街500号",
      phoneNo: "13800010017",
    },
    vehicles: ["特A4F037"],
    cards: [{ bankName: "云桥银行", cardNo: "6200000000000039", holder: licences.罗帆 }],
  },
  // By the card
  {
    name: "杜清",
    phoneNo: "13800010008",
    licence: {
      jszh: licences.杜清,
      dabh: "900100318808",
      age: 4100,
      points: 0,
      address: "货场路221号",
      phoneNo: "13800010018",
      provedCards: ["6200000000000047"],
    },
    vehicles: ["特A5R721"],
    cards: [{ bankName: "云桥银行", cardNo: "6200000000000047", holder: licences.杜清 }],
  },
  // By nothing
  {
    name: "高敏",
    phoneNo: "13800010010",
    licence: {
      jszh: licences.高敏,
      dabh: "900100318810",
      age: 800,
      points: 0,
      address: "东岭路1280号",
      phoneNo: "13800010020",
    },
    vehicles: ["特A5R721"],
    cards: [{ bankName: "霁江银行", cardNo: "6205500000000000053", holder: licences.高敏 }],
  },
];

/** This number is refused every code. */
export const refusedPhoneNo = "13800010009";

/**
 * The cars in the register: plate, identification number, days since the registration and until the next inspection, the
 * owner's licence.
 */
export const vehicles = [
  { hphm: "特A8K356", clsbdh: "LVNHT8K35N8012356", age: 970, inspection: 126, jszh: licences.林小路 },
  { hphm: "特A5R721", clsbdh: "LVNHT5R72J1040721", age: 1320, inspection: 41, jszh: null },
  { hphm: "特A3M914", clsbdh: "LVNHT3M91D6031914", age: 3050, inspection: 237, jszh: null },
  { hphm: "特A6T208", clsbdh: "LVNHT6T20P9052208", age: 420, inspection: 310, jszh: null },
  { hphm: "特A9C535", clsbdh: "LVNHT9C53G2073535", age: 2895, inspection: 27, jszh: licences.何大勇 },
  { hphm: "特A2F683", clsbdh: "LVNHT2F68K4065683", age: 1730, inspection: 95, jszh: null },
  { hphm: "特A2H619", clsbdh: "LVNHT2H61L3018619", age: 1905, inspection: 201, jszh: licences.沈禾 },
  { hphm: "特A4F037", clsbdh: "LVNHT4F03M7029037", age: 1140, inspection: 64, jszh: licences.罗帆 },
];

import type { AdviseComment } from "../mobile/shared/model/AdviseComment";
import type { JszResponse } from "../mobile/shared/model/JszResponse";
import type { NewsCardWidthArticle } from "../mobile/shared/model/NewsCardWidthArticle";
import type { TraffRecord } from "../mobile/shared/model/TraffRecord";
import type { UadviseComment } from "../mobile/shared/model/UadviseComment";
import type { UUser } from "../mobile/shared/model/UUser";

/**
 * All that the server knows: the samples, and what people have changed since. What a service learns to keep gets a list
 * of its own here and its samples in `createWorld`; people's stored worlds take it over from there.
 */
export interface World {
  /** The last number that was given to anything. */
  lastId: number;
  accounts: Account[];
  /** Who is logged in: user ids by session. */
  logins: Map<string, number>;
  /** The code sent last to each phone number. */
  codes: Map<string, string>;
  vehicles: Vehicle[];
  licences: JszResponse[];
  /** Those of vehicles and those of drivers. */
  violations: TraffRecord[];
  /** What users wrote to the traffic police, and the replies. */
  advises: UadviseComment[];
  replies: AdviseComment[];
  news: News[];
}

export interface Account {
  user: UUser;
  /** A digest, as the app sends it. */
  password: string;
}

/** A vehicle in the register. */
export interface Vehicle {
  hphm: string;
  hpzl: string;
  clsbdh: string;
  /** Day of first registration. */
  ccdjrq: string;
  /** The owner's driving licence. */
  jszh: string | null;
  /** End of the inspection, "yyyy-MM-dd HH:mm:ss". */
  yxqz: string;
}

/** A news card of one service. */
export interface News {
  service: string;
  card: NewsCardWidthArticle;
}

export const nextId = (world: World) => ++world.lastId;

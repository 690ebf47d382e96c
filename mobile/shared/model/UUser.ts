import { integer, listOf, one, record, text } from "../wire";
import { UCardInfo } from "./UCardInfo";
import { UPushMessage } from "./UPushMessage";
import { UPushType } from "./UPushType";
import { UPushTypeGroup } from "./UPushTypeGroup";
import { UserStatus } from "./UserStatus";
import { UUserPushType } from "./UUserPushType";
import { UUserVehicleInfo } from "./UUserVehicleInfo";

/** An account with all that belongs to it. */
export class UUser extends record("com.ketrel.mobile.shared.model.UUser/2826111860", {
  cardInfos: listOf(() => UCardInfo),
  /** The name of the user's city. */
  city: text,
  /** "1" once licence and archive number were changed. */
  jszFlag: text,
  readPushMessages: listOf(() => UPushMessage),
  /** The names of all push types. */
  pushTypeList: listOf(() => UPushType),
  pushTypeGroups: listOf(() => UPushTypeGroup),
  unreadPushMessages: listOf(() => UPushMessage),
  /** Archive number of the driving licence. */
  dabh: text,
  spare1: text,
  /** A JPEG picture in base64. */
  headPic: text,
  /** Number of the driving licence. */
  jszh: text,
  spare2: text,
  spare3: text,
  phoneNo: text,
  /** Stands in for the password at the first login after registering. */
  pwkey: text,
  spare4: text,
  currentVehicle: one(() => UUserVehicleInfo),
  spare5: text,
  /** A `UserStatus`. */
  status: integer,
  unreadMsgCount: integer,
  userId: integer,
  userName: text,
  pushMessages: listOf(() => UPushMessage),
  /** What the user wants to be reminded of. */
  pushTypes: listOf(() => UUserPushType),
  vehicles: listOf(() => UUserVehicleInfo),
}) {
  override unreadMsgCount: number | null = 0;

  get isRealName(): boolean {
    return this.status === UserStatus.实名;
  }

  /** All cars that the user has: the registered one, also when he has deleted it from his list, and the saved ones. */
  get cars(): UUserVehicleInfo[] {
    const { currentVehicle: registered, vehicles } = this;
    const saved = vehicles ?? [];
    if (!registered) return saved;
    return [registered, ...saved.filter(({ hphm, hpzl }) => hphm !== registered.hphm || hpzl !== registered.hpzl)];
  }
}

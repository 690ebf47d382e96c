import type { TraffRecord } from "../../shared/model/TraffRecord";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { isNotBlank } from "../core/util/FieldCheck";
import { showWorking } from "./fineOrder";

/**
 * Asks what ties a driving licence to the user: its phone, or the vehicle that did it. Where neither does, it can still be
 * one of the cards that are known to be its holder's; nothing when there is no list of them.
 */
export function findTies(
  licence: string | null,
  { hphm, hpzl }: TraffRecord,
  step: (isTied: boolean, provedCards: readonly string[] | undefined) => void,
) {
  showWorking();
  MySession.needUserList(
    "vehicles",
    new MyAsyncCallback(() => {
      showWorking();
      const ask = new MyAsyncCallback<{ phoneNo: string | null; cardText: string | null } | null>((info) => {
        const { phoneNo, cars = [] } = MySession.user ?? {};
        const hasPhone = isNotBlank(phoneNo) && info?.phoneNo === phoneNo;
        const isOwner = cars.some(
          (own) => own.hphm === hphm && own.hpzl === hpzl && licence !== null && own.ownerJszh === licence,
        );
        step(hasPhone || isOwner, info?.cardText?.split("~"));
      });
      MyRPC.getTraffRemoteService().checkJszInfo(licence, ask);
    }),
  );
}

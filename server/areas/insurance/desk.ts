import { PushType } from "../../../mobile/shared/model/PushType";
import { desk } from "../../area";
import { send } from "../../messages";
import { conversationOf, messages, withdraw, write } from "./chats";
import { managerOf, managersOf } from "./managers";
import { renewOffer } from "./offers";

export default desk({
  news: {
    clbx_close({ world, user }) {
      send(world, user, {
        service: "clbx_close",
        type: PushType.车险到期.code,
        title: "车险到期",
        line: "您的车辆保险将于30天后到期，请及时续保",
      });
      const manager = managerOf(world, user);
      if (manager) renewOffer(world, manager.id);
    },
  },
  switches: {
    /** One is the manager; `picture` is the name of a drawing. */
    writeAsManager({ world, user }, { manager, ...said }: { manager: number; text?: string; picture?: string }) {
      write(world, "manager", Number(user.userId), manager, said);
    },
    withdrawMessage: ({ world }, { id }: { id: number }) => withdraw(world, id),
  },
  state: {
    /** Those of the user who is logged in, the liveliest first, each with its newest messages. */
    conversations({ world, loggedIn }) {
      const userId = loggedIn?.user.userId ?? 0;
      const newest = messages.of(world, userId).toSorted((one, other) => (one.time < other.time ? 1 : -1));
      const ids = new Set(newest.map(({ managerId }) => managerId));
      const bound = loggedIn && managerOf(world, loggedIn.user);
      if (bound) ids.add(bound.id);
      return [...ids].slice(0, 3).map((id) => ({
        manager: id,
        name: managersOf(world).find((manager) => manager.id === id)?.name,
        messages: conversationOf(world, userId, id)
          .slice(-5)
          .map(({ id, from, text, picture, enquiry, quote, withdrawn }) => ({
            id,
            from,
            isWithdrawn: withdrawn !== undefined,
            text: text ?? (enquiry ? `${enquiry.plate}, ${enquiry.owner}` : quote ? `Quote ${quote}` : "Picture"),
            picture: picture && `/insurance/picture?of=${id}`,
          })),
      }));
    },
  },
});

// What residents think of the events on the road.
import { EventPointComment } from "../../../mobile/shared/model/EventPointComment";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { once } from "../../once";
import { checkPace } from "../../pace";
import type { World } from "../../World";
import { maskPhoneNo, roadEventsOf } from "./events";

const PAGE = 10;
/** Comments that offer such things are not shown. */
const refusedWords = ["赌博", "代扣分", "买分", "卖分", "假牌", "办证"];

const find = (world: World, eventId: string | null | undefined) =>
  roadEventsOf(world).find(({ event }) => event.eventId === eventId);

function need(world: World, eventId: string | null | undefined) {
  const event = find(world, eventId);
  if (!event) throw new WebTransException(null, "这条路况已经结束。");
  return event;
}

export default handlers(UserRemoteService, {
  getXclkComment: ({ world }, eventId, page) =>
    find(world, eventId)?.comments.slice(page * PAGE, (page + 1) * PAGE) ?? [],
  getXclkCommentCount: ({ world }, eventId) => find(world, eventId)?.comments.length ?? 0,

  /** Its writer is who is logged in, whatever it says itself. */
  saveXclkComment(caller, comment) {
    const { world, user } = caller;
    const [eventId, , sent] = comment?.commentId?.split("_") ?? [];
    const content = comment?.content?.trim() ? comment.content : null;
    if (!content || refusedWords.some((word) => content.includes(word))) return null;
    const { comments } = need(world, eventId);
    const userId = String(user.userId);
    const commentId = `${eventId}_${userId}_${/^\d+$/.test(sent ?? "") ? sent : Date.now()}`;
    return once(world, ["comment", commentId], (accept) => {
      checkPace(caller, "comments");
      const phoneNo = maskPhoneNo(user.phoneNo);
      const stored = EventPointComment.of({ commentId, content, userId, phoneNo, time: new Date() });
      comments.unshift(stored);
      return accept(stored);
    });
  },

  getXclkShareSum: ({ world }, eventId) => find(world, eventId)?.shares ?? 0,
  addXclkShareSum({ world }, eventId) {
    const event = need(world, eventId);
    event.shares++;
    return event.shares;
  },

  getZanValue({ world }, eventId) {
    const { likes = 0, likedBy = [] } = find(world, eventId) ?? {};
    return likes + likedBy.length;
  },
  getZanState: ({ world }, eventId, phone) => find(world, eventId)?.likedBy.includes(phone ?? "") ?? false,
  addZanValue(caller, eventId, phone) {
    const { likedBy } = need(caller.world, eventId);
    if (!phone) return false;
    if (likedBy.includes(phone)) return true;
    checkPace(caller, "likes");
    likedBy.push(phone);
    return true;
  },
});

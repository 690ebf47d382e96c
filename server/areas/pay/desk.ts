import { desk } from "../../area";
import { keep } from "../../World";
import { end, isWaiting, type OutcomeName, orders, outcomes, receive } from "./orders";

/** How the next payments end. */
const choiceOf = keep("paymentOutcome", () => new Map<"next", OutcomeName>([["next", "Done"]]));

export default desk({
  switches: {
    choosePaymentOutcome: ({ world }, { name }: { name: OutcomeName }) => choiceOf(world).set("next", name),

    /** The phone's payment control has closed, with its word for the outcome. */
    endPayment({ world }, { no, word }: { no: string; word: string }) {
      const order = orders.find(world, no);
      if (order && word === "success") receive(world, order, choiceOf(world).get("next") ?? "Done");
    },

    /** What was not confirmed yet is so now, or has failed. */
    settlePayment({ world }, { no, name }: { no: string; name: OutcomeName }) {
      const order = orders.find(world, no);
      if (order && isWaiting(order)) end(world, order, name);
    },
  },
  state: {
    paymentOutcomes: ({ world }) => ({ names: Object.keys(outcomes), next: choiceOf(world).get("next") }),
    /** Those of the user who is logged in, or of guests. */
    waitingPayments: ({ world, loggedIn }) =>
      orders
        .of(world, loggedIn?.user.userId)
        .filter(isWaiting)
        .map(({ no, request }) => ({ no, businessName: request.businessName })),
  },
});

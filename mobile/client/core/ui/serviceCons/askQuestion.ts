import { UadviseComment } from "../../../../shared/model/UadviseComment";
import { orgName } from "../../MobileConstants";
import { MyAsyncCallback } from "../../MyAsyncCallback";
import * as MySession from "../../MySession";
import * as NewItemsEvent from "../../NewItemsEvent";
import type { AsyncCallback } from "../../rpc/RemoteServiceStub";
import { sendAdvice } from "../../sendAdvice";

/** Sends a question to a service. Once it has arrived it is stored, and stands on the time line of whichever page is open. */
export function askQuestion(service: string, text: string, { onSuccess, onFailure }: AsyncCallback<void>) {
  const take = (adviseId: number | null) => {
    const question = UadviseComment.of({
      adviseId,
      adviseText: text,
      adviseTime: new Date(),
      serviceType: service,
      source: orgName,
      userId: MySession.getUserId(),
      showStatus: 1,
      status: 0,
    });
    MySession.saveSentAdvices(service, [question]);
    NewItemsEvent.fire(service);
    onSuccess();
  };
  sendAdvice(text, service, new MyAsyncCallback(take, onFailure));
}

import { DictResponseData } from "./model/DictResponseData";
import { QoxMsg } from "./model/QoxMsg";
import { integer, longId, method, one, service, text } from "./wire";

/** Registration of a mirror and its owner. */
export const QoxRegisterRemoteService = service(
  "QoxRegisterRemoteService",
  "qoxrg",
  "B0B935E3C3749BE458498C810E24848C",
  {
    /** Serial number. */
    checkQoxMsgByImei: method([text], one(QoxMsg)),
    /** Serial number. */
    loadQoxMsgByImei: method([text], one(QoxMsg)),
    /** User id, phone number, plate number. */
    loadQoxMsg: method([integer, text, text], one(QoxMsg)),
    /** "insurance". */
    loadQoxDictResponseData: method([text], one(DictResponseData)),
    /**
     * Id of the registration, user id; phone number, serial number; licence number, archive number and name of the owner;
     * plate number, `clsbdh`, plate type; name, phone number, licence number and archive number of the other driver; code
     * of the insurer. Answers -200, -201 or -202 when phone or plate belong to another mirror.
     */
    registerQox: method(
      [longId, integer, text, text, text, text, text, text, text, text, text, text, text, text, text],
      integer,
    ),
  },
);

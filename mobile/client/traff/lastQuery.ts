import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import { date, jsonForm, plainFlag, text } from "../core/store/JsonRecordFactory";

/** The last violation query made on this phone, by whomever; it fills the forms. */
export const lastQuery = jsonForm(
  QuerySurveilRequest,
  {
    collect: plainFlag,
    enter: plainFlag,
    ccdjrq: text,
    ciyt: text,
    clsbdh: text,
    hphm: text,
    hpzl: text,
    mobileSource: text,
    mobileVersion: text,
    validatecode: text,
    lastModified: date,
  },
  { isProtected: true, storageKey: "QuerySurveilRequest.{}" },
);

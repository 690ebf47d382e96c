import { HljsInsurance } from "./model/HljsInsurance";
import { HljsRegisterData } from "./model/HljsRegisterData";
import { AzRetInfo } from "./model/hljs/AzRetInfo";
import { MiravInstallPoint } from "./model/hljs/MiravInstallPoint";
import { MiravUserScore } from "./model/hljs/MiravUserScore";
import { OrderDetail } from "./model/hljs/OrderDetail";
import { UnbundResp } from "./model/hljs/UnbundResp";
import { integer, listOf, long, mapOf, method, one, plainInteger, service, text } from "./wire";

/** Orders of the mirror, its installation and activation. */
export const HljsRemoteService = service("HljsRemoteService", "hljs", "5EDB1EF813EDF676BBEA1AB567A9363A", {
  // Orders

  /** User id, phone number. */
  listHljsOrder: method([integer, text], listOf(OrderDetail)),
  /** User id, order id. */
  getActiveCode: method([text, text], text),
  /** User ids by activation code, 500. */
  HljsCheckUnbunding: method([mapOf(text, long), plainInteger], one(UnbundResp)),
  /** User id, activation code, 501. */
  HljsUnbunding: method([text, text, plainInteger], one(UnbundResp)),

  // Installation

  /** City. */
  getMiravInstallPoints: method([text], listOf(MiravInstallPoint)),
  /** Code of the installation point. */
  getAInstallPoint: method([text], one(MiravInstallPoint)),
  /** Code of the installation point. */
  loadAzdInfo: method([text], one(AzRetInfo)),
  /** "01", user id, order id, codes of car brand and model or null, code of the installation point. */
  sumitAzdInfo: method([text, integer, text, text, text, text]),
  /** Order id. */
  getHljsComment: method([text], one(MiravUserScore)),
  /** Order id, 1 to 5 stars, comment. */
  UploadHljsComment: method([text, integer, text]),

  // Registration of the owner

  /** "insurer". */
  getHljsInsurances: method([text], listOf(HljsInsurance)),
  /** User id. */
  getHljsRegisterData: method([text], one(HljsRegisterData)),
  /**
   * Order id, user id, owner; the other driver's name and phone number; code and name of the insurer; licence and archive
   * number of the other driver, then of the owner; phone number; plate number, vehicle type and `clsbdh` or null.
   */
  registerMirav: method([text, text, text, text, text, text, text, text, text, text, text, text, text, text, text]),
});

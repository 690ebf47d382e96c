import { QueryCarBelongType } from "../../../mobile/shared/_enum/QueryCarBelongType";
import { ServiceInfo } from "../../../mobile/shared/_enum/ServiceInfo";
import { AllServiceInfosByServiceType } from "../../../mobile/shared/model/AllServiceInfosByServiceType";
import { AppService } from "../../../mobile/shared/model/AppService";
import { Dictionary } from "../../../mobile/shared/model/Dictionary";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { handlers } from "../../area";
import { cities, findCity, platePrefixes } from "../../cities";
import { toDayText, toTimeText } from "../../cityTime";
import { newMessages } from "../../messages";
import { advises, replies } from "../help/advises";
import { missingItems } from "../insurance/feed";
import { managerOf } from "../insurance/managers";
import { toInsureuser } from "../insurance/toInsureuser";
import { sendRestriction } from "../xxgz/notices";
import { countNews } from "./counts";
import { mapServices } from "./mapServices";
import { newCards } from "./news";
import { services } from "./services";

export default handlers(UserRemoteService, {
  getCitys: () => cities.map(({ city, regionCode }) => Dictionary.of({ name: city, text: city, value: regionCode })),

  getAppServices: ({ world }, name) =>
    (name === null ? cities : cities.filter((city) => city === findCity(name))).flatMap(({ city, regionCode }) =>
      [...services, ...mapServices(world)].map(({ key, name }) =>
        AppService.of({ cityName: city, cityValue: regionCode, serviceValue: key, serviceName: name }),
      ),
    ),

  getServiceInfosV2(caller, request) {
    const { world } = caller;
    const user = caller.userNamed(request.userId);
    sendRestriction(world, user);
    return [new Map([[request.city ?? "", countNews(world, user, request)]])];
  },

  getAllServiceInfosByServiceTypeV2(caller, request) {
    const { world } = caller;
    const user = caller.userNamed(request.userId);
    const service = request.service ?? "";
    const asked = advises.of(world, user.userId).filter(({ serviceType }) => serviceType === service);
    const manager = managerOf(world, user);
    return AllServiceInfosByServiceType.of({
      ...(service === ServiceInfo.车辆保险.key && {
        insuranceItems: missingItems(world, user, request.lastInsureTime),
        insureUser: manager ? toInsureuser(world, manager) : null,
      }),
      serverTime: new Date(),
      pushMessages: newMessages(world, user, request)(service),
      newsCards: newCards(world, service, request),
      userAdvises: asked,
      adviseComments: replies
        .of(world, user.userId)
        .filter((reply) => asked.some(({ adviseId }) => adviseId === reply.adviseId)),
    });
  },

  getCarBelong: (_, type) =>
    type === QueryCarBelongType.允许登记的车辆
      ? [...platePrefixes.own, ...platePrefixes.neighbours.slice(0, 2)]
      : [...platePrefixes.own, ...platePrefixes.neighbours],

  getCurrentDate: () => toDayText(),
  getCurrentTime: () => toTimeText(),
});

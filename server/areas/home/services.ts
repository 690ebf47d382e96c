import { ServiceInfo } from "../../../mobile/shared/_enum/ServiceInfo";

/** The services that have a tile on the home page, in the city's order. */
export const services = [
  ServiceInfo.车辆违章,
  ServiceInfo.驾驶证,
  ServiceInfo.交管新闻,
  ServiceInfo.行车记录,
  ServiceInfo.拍违停,
  ServiceInfo.ETC查询缴纳,
  ServiceInfo.车辆保险,
  ServiceInfo.限行管制,
  ServiceInfo.互联驾驶,
  ServiceInfo.快撤理赔点告知,
];

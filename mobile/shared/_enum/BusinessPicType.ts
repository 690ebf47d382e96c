/*
 * Finds the icon style of a business by its name; two names share one style.
 */
import { constants } from "./constants";

/** Kinds of business with the style of their icon. */
export const BusinessPicType = constants(
  {
    车辆违章: { style: "user_myBusiness_info_clwz" },
    车辆违法: { style: "user_myBusiness_info_clwz" },
    车辆保险: { style: "user_myBusiness_info_clbx" },
    ETC: { style: "user_myBusiness_info_etc" },
    驾驶证: { style: "user_myBusiness_info_jsz" },
    交通违法办理: { style: "user_myBusiness_info_jtwf" },
    预购Miravin后视镜: { style: "user_myBusiness_info_preorder" },
  },
  (kinds) => ({
    // An unknown name comes back unchanged as its own style; null becomes an empty string.
    getStyleByName: (name: string | null) => kinds.find((kind) => kind.name === name)?.style ?? name ?? "",
  }),
);

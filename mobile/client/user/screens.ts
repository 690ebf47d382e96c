import type { Screens } from "../core/AppSimpleActivityMapperImpl";

export const screens: Screens = {
  SetupLoginView: () => import("./SetupLoginView"),
};

import type { Screens } from "../core/AppSimpleActivityMapperImpl";

export const screens: Screens = {
  SetupVersionView: () => import("./SetupVersionView"),
};

// What a screen leaves for a picker, and finds there when the user comes back.
import type { CarBrandDetailInfo } from "../../shared/model/hljs/CarBrandDetailInfo";
import { slot } from "../core/MyFactoryImpl";

/** The name of the screen that opens the choice of a city, for its back button. The home page, which does that, leaves none. */
export const cityBackName = slot<string>("cityBackName");

// The rest is for a form that asks for a car's brand. No screen has one now, so that only its address opens that picker

export const brandBackName = slot<string>("brandBackName");
/** What is chosen: 1 for a brand, 2 for a model. */
export const brandLevel = slot<number>("brandLevel");
/** A brand's code: only its models are offered. */
export const brandCode = slot<string>("brandCode");
/** The brand or model that the user has chosen. */
export const pickedBrand = slot<CarBrandDetailInfo>("pickedBrand");

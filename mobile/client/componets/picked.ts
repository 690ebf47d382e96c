// What a screen leaves for a picker, and finds there when the user comes back.
import type { CarBrandDetailInfo } from "../../shared/model/hljs/CarBrandDetailInfo";
import { slot } from "../core/MyFactoryImpl";

/** The name of the screen that opens the choice of a city, for its back button. */
export const cityBackName = slot<string>("cityBackName");

export const brandBackName = slot<string>("brandBackName");
/** What is chosen: 1 for a brand, 2 for a model. */
export const brandLevel = slot<number>("brandLevel");
/** A brand's code: only its models are offered. */
export const brandCode = slot<string>("brandCode");
/** The brand or model that the user has chosen. */
export const pickedBrand = slot<CarBrandDetailInfo>("pickedBrand");

// What a screen leaves for a picker, and finds there when the user comes back.
import type { CarBrandDetailInfo } from "../../shared/model/hljs/CarBrandDetailInfo";
import { slot } from "../core/MyFactoryImpl";

/** The name of the screen that opens the choice of a city, for its back button. */
export const cityBackName = slot<string>("CitySelectView_back_name", "CitySelectView");

export const brandBackName = slot<string>("CarBrandConcartSelectView_back_name", "CarBrandConcartSelectView");
/** What is chosen: 1 for a brand, 2 for a model. */
export const brandLevel = slot<number>("CarBrandConcartSelectView_type", "CarBrandConcartSelectView");
/** A brand's code: only its models are offered. */
export const brandCode = slot<string>("CarBrandConcartSelectView_carp_code", "CarBrandConcartSelectView");
/** The brand or model that the user has chosen. */
export const pickedBrand = slot<CarBrandDetailInfo>("CarBrandConcartSelectView_result", "CarBrandConcartSelectView");

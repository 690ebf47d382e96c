import { slot } from "../core/MyFactoryImpl";
import { XxgzPlace } from "../core/places";
import type { Control } from "./restrictions";

/** The control whose details the user wants to see. */
export const openedControl = slot<Control>(XxgzPlace.KEY, "SetupLimitView");

import { slot } from "../core/MyFactoryImpl";
import type { Control } from "./restrictions";

/** The control whose details the user wants to see. */
export const openedControl = slot<Control>("openedControl");

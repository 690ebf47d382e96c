import { slot } from "../core/MyFactoryImpl";

export interface Insurer {
  code: string | null;
  name: string | null;
}

/** The insurer of a form while the user is at their list, which leaves the chosen one there. */
export const chosenInsurer = slot<Insurer>("chosenInsurer");

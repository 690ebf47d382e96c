import { slot } from "../core/MyFactoryImpl";

/** The owner's photos, as Base64 text: vehicle licence and driving licence. */
export type Certificates = readonly [string | undefined, string | undefined];

export const certificates = slot<Certificates>("certificates");

/** Which of them is shown on its own. */
export const openedCertificate = slot<0 | 1>("openedCertificate");

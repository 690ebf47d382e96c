import { etcOutlets } from "../../../settings.json";

/** Service outlets of the toll card that the app shows until the server has answered with its own list. */
export const ETCYywdEnum = etcOutlets;

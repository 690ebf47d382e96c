/** Where the city is kept. */
export const dataFolder = process.env.DATA ?? ".data";

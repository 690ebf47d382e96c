// In Windows' `set PORT=8081 && npm start` the blank belongs to it
const text = process.env.PORT?.trim() || "8080";

/** Where the server listens; with 0 the machine chooses a free one. */
export const port = Number(text);

function giveUp(why: string): never {
  console.error(`${why} Choose another one, such as PORT=8081`);
  process.exit(1);
}

if (!/^\d+$/.test(text) || port > 65535) giveUp(`PORT is a number up to 65535, not "${text}".`);

/** For a server that can't listen there. */
export function refusePort({ code, message }: NodeJS.ErrnoException) {
  giveUp(code === "EADDRINUSE" ? `Port ${port} is taken.` : `Port ${port} can't be used: ${message}.`);
}

/** The server's answer to a form. It took the form when the code consists of zeros, see `isAccepted`. */
export interface FormAnswer {
  code: string;
  /** Experience points that the user has earned. */
  exp?: number;
  /** Why a report or snapshot was refused; the id of a snapshot that was taken. */
  status?: number;
}

/** Photos may take long over a weak network, but somebody waits for the answer. */
const timeout = 300_000;

/** Posts a form with photos. Rejects when no answer comes that can be read, after five minutes at the latest. */
export async function postForm(url: string, form: object): Promise<FormAnswer> {
  const response = await fetch(url, {
    method: "POST",
    headers: { "Content-Type": "application/x-www-form-urlencoded; charset=utf-8" },
    body: encodeForm(form),
    signal: AbortSignal.timeout(timeout),
  });
  if (response.status !== 200) throw new Error(`Form refused with status ${response.status}`);
  const answer: unknown = await response.json();
  if (typeof answer !== "object" || answer === null || Array.isArray(answer)) throw new Error("No answer to the form");
  const { code, status, ...rest } = answer as Record<keyof FormAnswer, unknown>;
  // Either comes as a number or as a text
  return { ...rest, code: String(code), ...(status != null && { status: Number(status) }) } as FormAnswer;
}

export function isAccepted(answer: FormAnswer) {
  return /^0+$/.test(answer.code);
}

/** Fields in the order in which the form declares them. Those at null are left out, empty texts are not. */
export function encodeForm(form: object) {
  return Object.entries(form)
    .filter(([, value]) => value !== null)
    .map(([name, value]) => `${name}=${encodeURIComponent(value).replaceAll("%20", "+")}`)
    .join("&");
}

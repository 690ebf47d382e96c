/** The answer, unless it takes too long: then this fails with a "TimeoutError". */
export function inTime<T>(answer: Promise<T>, milliseconds: number) {
  return new Promise<T>((resolve, reject) => {
    const timer = setTimeout(() => reject(new DOMException("No answer", "TimeoutError")), milliseconds);
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

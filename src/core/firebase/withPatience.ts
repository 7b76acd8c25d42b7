/**
 * Rejects when a result takes longer than `longestWait` milliseconds. After that it waits no more at all, until one of
 * the results has come after all.
 */
export function withPatience<Values extends unknown[], Result>(
  ask: (...values: Values) => Promise<Result>,
  longestWait: number,
): (...values: Values) => Promise<Result> {
  let patience = longestWait;
  return (...values) =>
    new Promise((resolve, reject) => {
      const timer = setTimeout(() => {
        patience = 0;
        reject(new Error("No answer in time"));
      }, patience);
      ask(...values).then((result) => {
        patience = longestWait;
        clearTimeout(timer);
        resolve(result);
      }, reject);
    });
}

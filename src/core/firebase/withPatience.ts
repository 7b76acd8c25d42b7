/**
 * Rejects when a result takes longer than `longestWait` milliseconds. After that it waits no more at all, until one of
 * the results has come after all.
 */
export function withPatience<Result>(ask: () => Promise<Result>, longestWait: number): () => Promise<Result> {
  let patience = longestWait;
  return () =>
    new Promise((resolve, reject) => {
      const timer = setTimeout(() => {
        patience = 0;
        reject(new Error("No answer in time"));
      }, patience);
      ask().then((result) => {
        patience = longestWait;
        clearTimeout(timer);
        resolve(result);
      }, reject);
    });
}

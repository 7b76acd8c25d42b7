import { sleep } from "@/core/utilities/sleep";

/** Keeps a progress state on screen long enough to be seen. A failure is passed on at once. */
export async function withMinimumDelay<Result>(promise: Promise<Result>, milliseconds = 1500) {
  const [value] = await Promise.all([promise, sleep(milliseconds)]);
  return value;
}

/*
 * Runs `withPatience` on fake time: the first call fails after 3000 ms, the second after 0, and
 * the late first answer restores the full wait.
 */
import { expect, test, vi } from "vitest";
import { withPatience } from "./withPatience";

test("a blocked service holds up the first caller only, and is waited for again once it answers", async () => {
  vi.useFakeTimers();
  const answers: ((text: string) => void)[] = [];
  const ask = withPatience(() => new Promise<string>((resolve) => answers.push(resolve)), 3000);

  // The expectation is attached before the clock moves, so the rejection never stands unhandled.
  const first = expect(ask()).rejects.toThrow("No answer in time");
  await vi.advanceTimersByTimeAsync(3000);
  await first;
  const second = expect(ask()).rejects.toThrow("No answer in time");
  await vi.advanceTimersByTimeAsync(0);
  await second;

  answers[0]?.("token");
  await vi.advanceTimersByTimeAsync(0);
  const third = ask();
  await vi.advanceTimersByTimeAsync(2000);
  answers[2]?.("token");
  await expect(third).resolves.toBe("token");
  vi.useRealTimers();
});

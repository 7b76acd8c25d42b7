import { sleep } from "@/core/utilities/sleep";

/** The network that has lost an answer needs a moment. */
const pause = 1_000;

/** No `void`: a `find` that answers nothing has never found anything. */
export type Findable = object | number | boolean | null | undefined;

/**
 * For what the record tells better than a failure does: answers get lost, and somebody else may have been faster. `find`
 * brings what was wanted, when it is there; it is told why sending failed. Updates are sent again by themselves when no answer
 * came: this is for what makes something new, and for what doesn't find its row a second time. Then `send` has to fail.
 */
export async function sendOrFind<Sent, Found extends Findable>(
  send: () => Promise<Sent>,
  find: (reason: unknown) => Promise<Found>,
): Promise<Sent | NonNullable<Found>> {
  try {
    return await send();
  } catch (error) {
    const found = await find(error)
      .catch(() => sleep(pause).then(() => find(error)))
      .catch(() => undefined);
    if (found) return found;
    throw error;
  }
}

import type { BackEnd } from "../backEnd";
import { NoRoom } from "../diskRoom";
import { automaticRenewals } from "./automaticRenewals";
import { carriers } from "./carriers";
import { faxProvider } from "./faxProvider";
import { insuranceNumbers } from "./insuranceNumbers";
import { pharmacySystem, pharmacySystemAccounts, pharmacySystemChecks } from "./pharmacySystem";
import { priceQuoteMail } from "./priceQuoteMail";
import { questionnairePlatform } from "./questionnairePlatform";
import { referrals } from "./referrals";
import type { Worker } from "./worker";

const workers: Worker[] = [
  pharmacySystem,
  pharmacySystemChecks,
  pharmacySystemAccounts,
  insuranceNumbers,
  automaticRenewals,
  carriers,
  faxProvider,
  questionnairePlatform,
  referrals,
  priceQuoteMail,
];

const longestPause = 10_000;

/**
 * Lets outside services answer `behaviour.delay` milliseconds after a change of the tables they follow.
 * With an endless delay they never do, and every record keeps its stage. Whoever fails tries again by itself.
 */
export function startWorkers(backEnd: BackEnd): () => void {
  const timers = new Map<Worker, NodeJS.Timeout>();
  let isStopped = false;

  const plan = (worker: Worker, pause = backEnd.behaviour.delay) => {
    if (timers.has(worker) || !Number.isFinite(backEnd.behaviour.delay)) return;
    timers.set(
      worker,
      setTimeout(() => {
        timers.delete(worker);
        backEnd.database
          .transaction((query) => worker.work(query, backEnd))
          .catch((error) => {
            // A database may be closed or exchanged while a worker is on its way to it.
            if (isStopped || /closed/i.test(String(error))) return;
            if (!(error instanceof NoRoom)) console.error("[workers]", error);
            plan(worker, Math.min(Math.max(2 * pause, 1000), longestPause));
          });
      }, pause),
    );
  };

  const stopListening = backEnd.database.onChange((changes) => {
    for (const worker of workers) {
      if (changes.some(({ table }) => worker.follows.includes(table))) plan(worker);
    }
  });
  // What was left undone when the pharmacy was last closed.
  for (const worker of workers) plan(worker);
  return () => {
    isStopped = true;
    stopListening();
    for (const timer of timers.values()) clearTimeout(timer);
  };
}

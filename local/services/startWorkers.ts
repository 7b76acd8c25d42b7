import type { BackEnd } from "../backEnd";
import { NoRoom } from "../diskRoom";
import { pharmacyDay } from "../pharmacyDay";
import { automaticRenewals } from "./automaticRenewals";
import { carriers } from "./carriers";
import { endedSignUps } from "./endedSignUps";
import { faxProvider } from "./faxProvider";
import { insuranceNumbers } from "./insuranceNumbers";
import { slowPayments } from "./paymentService";
import { pharmacySystem, pharmacySystemAccounts, pharmacySystemChecks } from "./pharmacySystem";
import { placeRecords } from "./placeRecords";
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
  endedSignUps,
  priceQuoteMail,
  placeRecords,
  slowPayments,
];

const longestPause = 10_000;
const minute = 60_000;

/** Whose changes a worker has to look at; null stands for everybody's. */
type People = readonly string[] | null;

/**
 * Lets outside services answer `behaviour.delay` milliseconds after a change of the tables they follow, and at the start of
 * each day. With an endless delay they never do, and every record keeps its stage. Whoever fails tries again by itself.
 */
export function startWorkers(backEnd: BackEnd): () => void {
  const timers = new Map<Worker, NodeJS.Timeout>();
  const waiting = new Map<Worker, People>();
  let isStopped = false;

  const plan = (worker: Worker, people: People, pause = backEnd.behaviour.delay) => {
    if (!Number.isFinite(backEnd.behaviour.delay)) return;
    const others = waiting.get(worker) ?? [];
    waiting.set(worker, waiting.get(worker) === null ? null : people && [...new Set([...others, ...people])]);
    if (timers.has(worker)) return;
    timers.set(
      worker,
      setTimeout(() => {
        const all = waiting.get(worker) ?? null;
        timers.delete(worker);
        waiting.delete(worker);
        backEnd.database
          .transaction((query) => worker.work(query, backEnd, all))
          .catch((error) => {
            // A database may be closed or exchanged while a worker is on its way to it.
            if (isStopped || /closed/i.test(String(error))) return;
            if (!(error instanceof NoRoom)) console.error("[workers]", error);
            plan(worker, all, Math.min(Math.max(2 * pause, 1000), longestPause));
          });
      }, pause),
    );
  };
  const planAll = () => {
    for (const worker of workers) plan(worker, null);
  };

  const stopListening = backEnd.database.onChange((changes) => {
    for (const worker of workers) {
      for (const { table, people } of changes) if (worker.follows.includes(table)) plan(worker, people);
    }
  });
  let today = pharmacyDay();
  const clock = setInterval(() => {
    if (today === pharmacyDay()) return;
    today = pharmacyDay();
    planAll();
  }, minute);
  // What was left undone when the pharmacy was last closed.
  planAll();
  return () => {
    isStopped = true;
    stopListening();
    clearInterval(clock);
    for (const timer of timers.values()) clearTimeout(timer);
  };
}

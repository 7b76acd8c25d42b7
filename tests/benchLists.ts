/*
 * Times the staff's list queries by calling Operation directly, with a ready caller in place of a
 * token. A table gives each list its operation and variables, built from the shared filters above
 * it; benchLists looks up the operation, runs it several times as an admin and prints the middle
 * time against one limit. A list over the limit is only marked in the output.
 */
import { format, subDays, subMonths, subYears } from "date-fns";
import type { BackEnd } from "~/local/backEnd";
import { applicationOperations, complete } from "~/local/graphql/applicationDocuments";
import type { Caller } from "~/local/graphql/identifyCaller";
import { Operation } from "~/local/graphql/Operation";
import { getMiddle, printTime } from "./benchTimes";

/**
 * Of 5 sorted times getMiddle takes index floor(2.5) = 2, the true middle, so two slow runs, such
 * as a cold first one, do not move the result.
 */
const runs = 5;
/** Milliseconds in which the back end answers a list. */
const limit = 150;

const day = (date: Date) => format(date, "yyyy-MM-dd");
/**
 * Read once when the module loads, so that each window below is counted from the same moment.
 */
const now = new Date();
const live = { deleted_at: { _is_null: true } };
/**
 * Entries spread this first and then put their own where or limit over it; an empty where filters
 * nothing.
 */
const page = { limit: 100, offset: 0, where: {} };
/**
 * Orders arriving from three months ago on, with no upper end; neither the order nor its patient
 * may be deleted.
 */
const inWindow = { planned_arrival_date: { _gte: day(subMonths(now, 3)) }, ...live, patient: live };
const byArrival = [{ planned_arrival_date: "asc" }];

/** What staff ask for all day, by the name of the operation. */
const lists: [name: string, operation: string, variables?: Record<string, unknown>][] = [
  ["clients", "Clients", { ...page, limit: 50, where: live, orderBy: [{ created_at: "desc" }] }],
  [
    "clients of a source",
    "Clients",
    { ...page, where: { origin: { _eq: "ORPIX" } }, orderBy: [{ created_at: "desc" }] },
  ],
  ["a client's file", "SingleClient", { uid: "demo-patient" }],
  ["a client's medication", "ClientMedication", { uid: "demo-patient" }],
  ["orders", "OrdersDashboard", { ...page, where: inWindow, orderBy: byArrival }],
  [
    "orders to prepare",
    "OrdersDashboard",
    {
      ...page,
      where: { ...inWindow, renewed_at: { _is_null: false }, shipment_status: { _is_null: true } },
      orderBy: byArrival,
    },
  ],
  ["upcoming shipments", "UpcomingShipments", { minDate: day(now), maxDate: day(subDays(now, -7)) }],
  ["shipments", "Shipments"],
  ["today's shipments", "DailyShipments"],
  [
    "orphaned services",
    "OrphanedServices",
    { ...page, created_before: now.toISOString(), services_invoices_activation: "2021-11-16T10:00:00" },
  ],
  [
    "orders to create",
    "GetPatientsWithoutUpcomingOrder",
    {
      ...page,
      where: { ...live, status: { _eq: "COMPLETE" }, _not: { orders: { planned_arrival_date: { _gte: "now()" } } } },
    },
  ],
  ["accounts to create", "GetAccountsToCreateInLogipharm", { ...page, eighteenYearsAgo: day(subYears(now, 18)) }],
  [
    "patients to call",
    "GetPatientsToCall",
    {
      ...page,
      where: {
        ...live,
        _or: [
          { origin: { _eq: "UNKNOWN" }, has_credentials: { _eq: false } },
          { origin: { _eq: "VIDUZERI_DIROROZAR" } },
        ],
      },
    },
  ],
  ["received faxes", "Faxes", { ...page, where: { direction: { _eq: "INBOUND" } }, orderBy: [{ created_at: "desc" }] }],
  ["search of a name", "SearchEverything", { search: "olivier gauthier" }],
  ["search of a number", "SearchEverything", { search: "514 555 0123" }],
];

/** Prints how long the back end takes for the staff's lists. */
export async function benchLists(backEnd: BackEnd) {
  console.log(`\nThe staff's lists; the middle of ${runs} runs\n`);

  const caller: Caller = { role: "admin", uid: "demo-staff", invoiceId: null, isEmailVerified: true, email: null };
  for (const [name, operationName, variables] of lists) {
    // A patient's operation can have the same name, so that face is passed over; a name that is
    // not found throws here.
    const { operation, face } = applicationOperations.find(
      (candidate) => candidate.operation.name?.value === operationName && candidate.face !== "patient",
    )!;
    const times: number[] = [];
    for (let run = 0; run < runs; run += 1) {
      const begin = performance.now();
      // Completing the query and constructing the Operation fall inside the timed part, so they
      // count along with the answer.
      await new Operation({ query: complete(operation, face), variables }).run(backEnd, caller);
      times.push(performance.now() - begin);
    }
    printTime(name, getMiddle(times), limit);
  }
}

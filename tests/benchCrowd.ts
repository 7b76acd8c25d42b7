/*
 * Measures how the back end holds up with many people at once. From the database it picks patients
 * with orders, gives them and newly made staff signed tokens and ready GraphQL requests, and hands
 * all this as plain data to a child process that plays the people. That process answers once with
 * two lists of times, which are printed against their limits.
 */
import { fork } from "node:child_process";
import { once } from "node:events";
import { join } from "node:path";
import { writeToken } from "~/local/firebase/jsonWebToken";
import { projectId } from "~/local/firebase/localProject";
import { createClaims } from "~/local/firebase/tenantClaims";
import { applicationOperations, complete } from "~/local/graphql/applicationDocuments";
import type { OperationRequest } from "~/local/graphql/Operation";
import type { RunningBackEnd } from "~/local/startBackEnd";
import { getMiddle, printTime } from "./benchTimes";
import type { Crowd, CrowdTimes, Person } from "./crowd";

const duration = 20;

/**
 * Prints how long people wait when 200 patients and 20 members of staff are there, an order changes every second, and a client's
 * file every fifth.
 */
export async function benchCrowd(pharmacy: RunningBackEnd) {
  // People have machines of their own, the crowd at least a process.
  const people = fork(join(import.meta.dirname, "crowd.ts"), { execArgv: ["--import", "tsx"] });
  // The message crosses to the other process as JSON, so a Crowd may hold only plain data, with
  // finished tokens and query texts.
  people.send(await gatherCrowd(pharmacy));
  const [{ requests, changes }] = (await once(people, "message")) as [CrowdTimes];
  // Its open sockets would keep the process alive after its answer.
  people.kill();

  console.log(`\n200 patients and 20 members of staff at once, for ${duration} seconds; the middle of all times\n`);
  print("a request", requests, 300);
  print("until a change is seen", changes, 1_000);
}

function print(name: string, times: number[], limit: number) {
  const longest = Math.round(Math.max(...times));
  // Of 20 times, getMiddle takes index floor(20 * 0.9) = 18 of the sorted list, so just the
  // longest one stands after it.
  printTime(name, getMiddle(times), limit, `, one in ten over ${getMiddle(times, 0.9)}, the longest ${longest}`);
}

async function gatherCrowd({ database, signIn, ports }: RunningBackEnd): Promise<Crowd> {
  const enter = async (uid: string, role: "admin" | "patient") => {
    await signIn.createUser({ uid });
    const issuer = `https://securetoken.google.com/${projectId}`;
    // Tokens count in seconds and last an hour, far longer than the run, so nobody has to renew
    // one.
    const exp = Math.floor(Date.now() / 1000) + 3600;
    return writeToken({ aud: projectId, iss: issuer, user_id: uid, iat: exp - 3600, exp, ...createClaims(uid, role) });
  };

  // Patients with more orders come first, and the uid decides between equals, so that the same
  // data give the same crowd. The orderId is the highest one of each patient.
  const customers = await database.query<{ uid: string; orderId: number }>(
    `select patient_uid as uid, max(id) as "orderId" from "order"
     where patient_uid like 'patient-%' and deleted_at is null and status <> 'ADMIN_CANCELLED'
     group by patient_uid order by count(*) desc, patient_uid limit 200`,
  );
  const patients = customers.map(async ({ uid, orderId }, index) => {
    const orders = request("patient", "Orders", { uid });
    const home = ["MyProfile", "HomePage", "Consultations", "ProfileCompletion", "GetActiveNotification"];
    return {
      uid,
      orderId,
      token: await enter(uid, "patient"),
      // Every fifth looks at an order.
      live: index % 5 === 0 ? [orders, request("patient", "SingleOrder", { id: orderId })] : [orders],
      next: [orders, ...home.map((name) => request("patient", name, { uid }))],
    };
  });
  const staff = customers.slice(0, 20).map(async ({ uid: client, orderId }, index): Promise<Person> => {
    const uid = `staff-${index}`;
    await database.query("insert into admin (uid) values ($1)", [uid]);
    // Even numbers watch an order, odd ones a client's file, so that both kinds of page are under
    // load.
    const record =
      index % 2 === 0
        ? request("backoffice", "SingleOrder", { id: orderId })
        : request("backoffice", "SingleClient", { uid: client });
    const notes = request("backoffice", "AccountNotes", { accountUid: client });
    return { token: await enter(uid, "admin"), live: [record, notes], next: [record, notes] };
  });
  return {
    address: `localhost:${ports.graphql}/v1/graphql`,
    patients: await Promise.all(patients),
    staff: await Promise.all(staff),
    duration,
  };
}

function request(face: string, name: string, variables: Record<string, unknown>): OperationRequest {
  // The name alone may not be enough, as both faces ask for SingleOrder. A shared operation is
  // completed with its own face, not the one asked for; an unknown name throws here.
  const { operation, face: owner } = applicationOperations.find(
    (candidate) => candidate.operation.name?.value === name && [face, "shared"].includes(candidate.face),
  )!;
  return { query: complete(operation, owner), operationName: name, variables };
}

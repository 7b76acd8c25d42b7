/*
 * Serves, from one port, the pages, scripts and small interfaces of the outside services. A
 * request is matched against the table of routes, whose entry is either a file in the browser
 * folder or a handler that gets the call, the back end and the raw response. Handlers read and
 * change the pharmacy's database directly, so what happens on these pages shows in its tables. A
 * missing row becomes a 404 through a shared helper.
 */
import { readFile } from "node:fs/promises";
import type { ServerResponse } from "node:http";
import { extname, join } from "node:path";
import type { BackEnd } from "../backEnd";
import { type Answer, type Call, type Door, openDoor, Refusal } from "../door";
import { matchRoute } from "../matchRoute";
import { publicAddress } from "../ports";
import { createPdf } from "./createPdf";
import { drawDrugPhoto } from "./drawDrugPhoto";
import { drawMap } from "./drawMap";
import type { Outbox } from "./outbox";
import { places, searchPlaces } from "./places";

/**
 * Undefined is for a handler that writes to the response itself, as the stream of the outbox does.
 */
type Handler = (call: Call, backEnd: BackEnd, response: ServerResponse) => Promise<Answer | undefined> | Answer;

/** One line for each thing that an outside service answers. */
const routes: [path: string, Handler | string][] = [
  ["GET /outbox", "outbox.html"],
  ["GET /outbox/messages", (_, { outbox }, response) => sendMessages(outbox, response)],
  ["GET /outbox.js", "outbox.js"],
  ["GET /pages.css", "pages.css"],
  ["GET /translate.js", "translate.js"],

  ["GET /payment/checkout.js", "checkout.js"],
  ["GET /payment/fields.js", "cardFields.js"],

  ["GET /maps/api/js", "maps.js"],
  ["GET /maps/api/staticmap", ({ query }) => picture(drawMap(query.get("center") ?? "", query.get("size") ?? ""))],
  ["GET /maps/places", ({ query }) => ({ body: searchPlaces(query.get("input") ?? "") })],
  ["GET /maps/places/*", ({ segments }) => found(places.find((place) => place.place_id === segments[2]))],

  ["GET /chat/snippet.js", "chat.js"],
  ["GET /gtm.js", "tagManager.js"],

  ["GET /booking/widget.js", "booking.js"],
  ["GET /booking/**", "booking.html"],
  ["GET /forms/*", "questionnaire.html"],
  ["GET /public/esignWidget", "signature.html"],

  ["GET /follow-ups/patients/**", "followUpPlatform.html"],
  ["POST /follow-ups/patients/**", createFollowUp],
  ["GET /follow-ups/*", "followUp.html"],
  ["POST /follow-ups/*", completeFollowUp],

  ["GET /help-desk/**", "staffSite.html"],
  ["GET /leomed/**", "staffSite.html"],
  ["GET /empego/**", "staffSite.html"],

  ["GET /tracking/*", "tracking.html"],
  ["GET /parcels/*", findParcel],
  ["POST /parcels/*", moveParcel],

  ["GET /drugs/service/photo/vigilance/**", showDrug],
  ["POST /drugs/service/print", printDrugSheet],
];

/** The outside services that a page reaches by itself, and the outbox. */
export async function openServicesDoor(backEnd: BackEnd): Promise<Door> {
  const door = await openDoor("services", backEnd.ports.services, backEnd.traffic, async (call, _, response) => {
    // The first match wins, so an exact path must stand above a pattern that covers it, as the
    // booking widget does above the booking pages.
    const route = routes.find(([path]) => matchRoute(path, call));
    if (!route) throw new Refusal(404, "not-found", `Nothing is served at ${call.path}`);
    const [, answer] = route;
    return typeof answer === "string" ? serveFile(answer) : answer(call, backEnd, response);
  });
  // From here on the back end holds the port that the door reports, not the one that was asked
  // for.
  backEnd.ports.services = door.port;
  return door;
}

/**
 * A file with another ending needs an entry here, or its content type would begin with
 * "undefined".
 */
const types: Record<string, string> = { ".html": "text/html", ".css": "text/css", ".js": "text/javascript" };

/**
 * The file is read anew for each request and browsers must ask again before reusing it, so an edit
 * shows on the next load.
 */
async function serveFile(name: string): Promise<Answer> {
  return {
    body: await readFile(join(import.meta.dirname, "browser", name)),
    headers: { "content-type": `${types[extname(name)]}; charset=utf-8`, "cache-control": "no-cache" },
  };
}

function picture(svg: string): Answer {
  return { body: svg, headers: { "content-type": "image/svg+xml" } };
}

/**
 * Takes the first row of a query as it is: when nothing matched, the row is undefined and the
 * caller gets a 404.
 */
function found(body: unknown): Answer {
  if (!body) throw new Refusal(404, "not-found");
  return { body };
}

/** Keeps the connection and sends all messages at once and after each new one. */
async function sendMessages(outbox: Outbox, response: ServerResponse) {
  response.writeHead(200, { "content-type": "text/event-stream", "cache-control": "no-cache" });
  // JSON escapes line breaks inside the messages, so the data stays on one line; the empty line
  // after it ends the event.
  const send = () => response.write(`data: ${JSON.stringify(outbox.messages)}\n\n`);
  // Subscribing returns the function that unsubscribes, which runs when the page goes away.
  // Without it, closed connections would stay among the listeners.
  response.on("close", outbox.onSend(send));
  send();
  return undefined;
}

/** Staff write a follow-up; its patient fills it in at the address that comes with it. */
async function createFollowUp({ segments, json }: Call, { database }: BackEnd): Promise<Answer> {
  const { program } = json<{ program?: string }>();
  // One new id serves as the key, the external id and the end of the address, which is how
  // completeFollowUp finds the row later. The account comes from the patient's number in the path;
  // if there is none, nothing is inserted and the answer is a 404.
  const created = await database.transaction((query) =>
    query(
      `with made as (select gen_random_uuid() as id)
       insert into follow_up (id, account_uid, external_id, program, sent_at, status, url)
       select made.id, account_uid, made.id::text, $2, now(), 'DRAFT', $3 || made.id
       from made, empego_account where empego_patient_id = $1 returning id`,
      [segments[2], program ?? "", `${publicAddress("services")}/follow-ups/`],
    ),
  );
  return found(created[0]);
}

/**
 * Completing twice keeps the first answered_at, but moves completed_at to the later time.
 */
async function completeFollowUp({ segments }: Call, { database }: BackEnd): Promise<Answer> {
  const completed = await database.transaction((query) =>
    query(
      `update follow_up set status = 'COMPLETED', answered_at = coalesce(answered_at, now()), completed_at = now()
       where external_id = $1 returning id`,
      [segments[1]],
    ),
  );
  return found(completed[0]);
}

async function findParcel({ segments }: Call, { database }: BackEnd): Promise<Answer> {
  const parcels = await database.query("select status from shipment where tracking_number = $1", [segments[1]]);
  return found(parcels[0]);
}

async function moveParcel({ segments, json }: Call, { database }: BackEnd): Promise<Answer> {
  const { status } = json<{ status?: string }>();
  // The second "=" is a comparison: LOST sets the flag, and another status clears it again.
  const parcels = await database.transaction((query) =>
    query("update shipment set status = $2, lost = $2 = 'LOST' where tracking_number = $1 returning status", [
      segments[1],
      status,
    ]),
  );
  return found(parcels[0]);
}

/** The service tells "no photo" by a picture of exactly this many bytes. */
const noPhoto = Buffer.alloc(8728);

/** What is neither a tablet nor a capsule has none, nor has every tenth of the others. */
async function showDrug({ segments, headers }: Call, { database }: BackEnd): Promise<Answer> {
  requireToken(headers.authorization);
  // The drug's number is the last segment made of digits only, wherever it stands in the path.
  const number = segments.findLast((segment) => /^\d+$/.test(segment)) ?? "";
  // The condition on a final 0 leaves out every tenth number: 12340 gets no photo, 12341 may get
  // one.
  const [drug] = await database.query<{ form: "capsule" | "tablet" }>(
    `select f.external_id as form from drug d join drug_form f on f.id = d.drug_form_id
     where d.number = $1 and d.number not like '%0' and f.external_id in ('capsule', 'tablet')`,
    [number],
  );
  // An unknown drug is not a 404 here: it gets the same picture as a drug without a photo.
  return { body: drug ? drawDrugPhoto(number, drug.form) : noPhoto, headers: { "content-type": "image/png" } };
}

async function printDrugSheet({ headers, json }: Call, { database }: BackEnd): Promise<Answer> {
  requireToken(headers.authorization);
  const { parameters = {} } = json<{ parameters?: { din?: string; lang?: string } }>();
  const [drug] = await database.query<{ name: string; strength: string }>(
    "select name, strength from drug where number = $1",
    [parameters.din ?? ""],
  );
  if (!drug) throw new Refusal(404, "not-found");
  // Any language but "fr" gets the English text. The curly apostrophe in the French lines is made
  // straight by createPdf, and the accents fit its encoding.
  const lines =
    parameters.lang === "fr"
      ? ["Prenez ce médicament comme votre pharmacien vous l’a indiqué.", "Conservez-le à la température ambiante."]
      : ["Take this medication as your pharmacist told you.", "Keep it at room temperature."];
  // The first line, name and strength, becomes the heading of the only page.
  return {
    body: createPdf([`${drug.name} ${drug.strength ?? ""}`, `DIN ${parameters.din}`, "", ...lines]),
    headers: { "content-type": "application/pdf" },
  };
}

/**
 * Runs before a handler touches the database, so a call without a Bearer header ends in a 401
 * whether or not the drug exists.
 */
function requireToken(authorization: string | undefined) {
  if (!authorization?.startsWith("Bearer ")) throw new Refusal(401, "unauthorized");
}

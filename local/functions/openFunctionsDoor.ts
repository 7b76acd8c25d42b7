/*
 * Answers HTTP calls to the cloud functions by running them down one ordered table of routes. A
 * call that fits a route has its bearer token turned into a caller, then must pass the sign-in,
 * audience and tenant checks before the endpoint runs. A failed check throws a Refusal with its
 * own status, and a call that fits no route ends in a 404. The endpoints share the one backEnd
 * given when the door is opened.
 */
import type { BackEnd } from "../backEnd";
import { type Call, type Door, openDoor, Refusal } from "../door";
import { getRole } from "../firebase/tenantClaims";
import { matchRoute } from "../matchRoute";
import { verifySession } from "../verifySession";
import * as clients from "./clients";
import { createDependent } from "./createDependent";
import { deleteAccount } from "./deleteAccount";
import * as deliveries from "./deliveries";
import * as email from "./emailVerification";
import type { Caller, Endpoint } from "./endpoint";
import * as leads from "./leads";
import * as patient from "./patientServices";
import * as payments from "./payments";
import * as sessions from "./sessions";

/** Who may call; "user" is anybody signed in, visitors and leads included. */
const audiences = {
  // Also true for a caller without a token, whose uid is the empty string.
  anyone: () => true,
  user: ({ uid }: Caller) => uid !== "",
  patient: ({ role }: Caller) => role === "patient",
  // Staff is the audience's name in the table, but the role compared in the claims is "admin".
  staff: ({ role }: Caller) => role === "admin",
  "patient or staff": ({ role }: Caller) => role === "patient" || role === "admin",
};

/**
 * Taken from the keys above, so a route naming an audience without a test does not compile. The
 * key is also shown to callers, as in "Only for patient or staff".
 */
export type Audience = keyof typeof audiences;

/** Every cloud function; `*` stands for one part of the path. The first line that fits answers. */
export const routes: [call: string, audience: Audience, endpoint: Endpoint][] = [
  ["POST /setCustomClaims", "user", sessions.setCustomClaims],
  ["POST /adminHttp/impersonateUser/backToParentSession", "anyone", sessions.returnToStaffSession],
  ["POST /adminHttp/impersonateUser/*", "staff", sessions.actAsPatient],
  ["POST /adminHttp/createFirebaseAccount", "staff", sessions.createSignInAccount],

  ["POST /auth/jwt/verify", "anyone", leads.exchangeLeadToken],
  ["POST /auth/jwt/email", "staff", leads.emailSignUpLink],
  ["POST /auth/consent", "anyone", leads.recordConsent],
  ["POST /patientHttp/mergeLeadAccount", "user", leads.mergeLead],
  ["POST /patientHttp/autoVerifyAcquiredPatientEmail", "user", leads.acceptLeadEmail],

  ["POST /otp/create", "patient", email.sendCode],
  ["POST /otp/verify", "patient", email.verifyCode],
  ["POST /forgotPassword/*", "anyone", email.sendPasswordLink],
  ["POST /verifyEmail/resend", "user", email.sendVerificationLink],
  ["POST /patientHttp/sendEmailVerificationLink", "patient", email.sendVerificationLink],
  ["POST /patientHttp/changeEmail/*", "patient", email.changeEmail],

  ["POST /patientHttp/deleteAccount", "patient", deleteAccount],
  ["POST /patientHttp/isAddressCovered", "patient", patient.isAddressCovered],
  ["POST /patientHttp/createDependent", "patient", createDependent],
  ["POST /patientHttp/createPrescription", "patient", patient.sendPrescription],
  ["POST /patientHttp/consultations", "patient", patient.startConsultation],
  ["GET /patientHttp/healthCardExtraction", "patient", patient.readInsuranceCard],
  ["GET /patientHttp/vigilance/web/authToken", "patient or staff", patient.createDrugInformationToken],
  ["POST /patientHttp/getZendeskToken", "patient", patient.createChatToken],
  ["POST /patientHttp/rasa/labelIntent", "patient", patient.labelMessage],
  ["POST /patientHttp/proactiveIntroductionCall/register", "patient", patient.registerForFirstCall],
  ["GET /priceQuote/*/*", "anyone", patient.readPriceQuote],
  ["GET /shortUrl/*", "anyone", patient.expandShortLink],

  ["GET /paysafe/cards", "patient or staff", payments.getCards],
  ["POST /paysafe/cards", "patient or staff", payments.addCard],
  ["DELETE /paysafe/cards/*", "patient or staff", payments.deleteCard],
  ["POST /paysafe/single-use-profile-token/*", "patient or staff", payments.openProfileForCheckout],
  ["POST /paysafe/transaction", "patient or staff", payments.pay],
  ["GET /paysafe/settlement/*", "staff", payments.getSettlement],
  ["POST /paysafe/refund", "staff", payments.refund],

  ["POST /adminHttp/shopRates", "staff", deliveries.getShipmentRates],
  ["GET /adminHttp/expedibox/getAvailableLockers", "staff", deliveries.getAvailableLockers],
  ["GET /adminHttp/expedibox/getAvailableDoors/*", "staff", deliveries.getAvailableDoors],
  ["POST /adminHttp/expedibox/reservations", "staff", deliveries.reserveLockerDoor],
  ["DELETE /adminHttp/expedibox/reservations/*", "staff", deliveries.cancelLockerReservation],
  ["GET /adminHttp/shipping/label", "staff", deliveries.getLabel],
  ["POST /shipEngine/tracking/unsubscribe", "staff", deliveries.stopTracking],
  ["GET /xpedigo/shipments/*", "staff", deliveries.getShipment],

  ["POST /adminHttp/familyAccountManagement/makeAutonomousDependent", "staff", clients.makeDependent],
  ["POST /adminHttp/familyAccountManagement/makeDependentAutonomous", "staff", clients.makeAutonomous],
  ["POST /adminHttp/leomed/createSubject", "staff", clients.createQuestionnaireSubject],
  ["POST /adminHttp/empego/patient", "staff", clients.createFollowUpPatient],
  ["GET /adminHttp/empego/followUpCreationUrl/*", "staff", clients.getFollowUpAddress],
];

/** The lead's own token says which pharmacy it is about; an e-mail address is the same for all of them. */
const worksWithoutTenant = new Set(["POST /patientHttp/mergeLeadAccount", "POST /verifyEmail/resend"]);

/**
 * Resolves once the door is open. The handler passed to openDoor runs for later calls and reads
 * backEnd each time, not a copy.
 */
export async function openFunctionsDoor(backEnd: BackEnd): Promise<Door> {
  const door = await openDoor("functions", backEnd.ports.functions, backEnd.traffic, async (call) => {
    for (const [route, audience, endpoint] of routes) {
      const parts = matchRoute(route, call);
      if (!parts) continue;
      // Done only after a route fits, so an unknown path gets its 404 without its token being
      // checked.
      const caller = await identify(backEnd, call);
      // Comes before the audience test so that a missing sign-in gives 401 and a wrong role 403.
      if (audience !== "anyone" && !caller.uid) throw new Refusal(401, "unauthenticated", "Sign in first");
      if (!audiences[audience](caller)) throw new Refusal(403, "forbidden", `Only for ${audience}`);
      // This holds for "anyone" routes as well: a price quote needs no tenant header from a
      // visitor, but does once a token is sent. The exemption compares the route's whole text, so
      // renaming a route means changing the set too.
      if (caller.uid && !call.headers["x-orpix-tenant-id"] && !worksWithoutTenant.has(route)) {
        throw new Refusal(400, "no-tenant", "Say in x-orpix-tenant-id for which pharmacy");
      }
      // Only the start of the header counts: "fr-CA,en" gives "fr", while "en,fr" or no header
      // gives "en".
      const language = call.headers["accept-language"]?.startsWith("fr") ? "fr" : "en";
      return { body: await endpoint({ call, backEnd, caller, parts, language }) };
    }
    // Reached only when the loop ends without a fitting route.
    throw new Refusal(404, "unknown-function", `There is no function at ${call.method} ${call.path}`);
  });
  // Puts the port the door reports in place of the requested one, so code reading backEnd.ports
  // after this sees the port in use.
  backEnd.ports.functions = door.port;
  return door;
}

/**
 * Without a token this yields an empty uid and empty claims instead of failing, which lets
 * "anyone" routes serve visitors. An error from verifySession is not caught, so it stops the call
 * even on those routes.
 */
async function identify(backEnd: BackEnd, { headers }: Call): Promise<Caller> {
  // The scheme may be in any case: "bearer abc" gives "abc". Another scheme, such as "Basic abc",
  // counts as no token.
  const token = headers.authorization?.match(/^Bearer (.+)$/i)?.[1];
  const claims = token ? await verifySession(backEnd, token) : undefined;
  return { uid: claims?.uid ?? "", role: getRole(claims), claims: claims ?? {} };
}

/*
 * Tests the helpers of the lead form without rendering anything: the state of a consultation, the
 * address of the calendar and the reading of a booking message.
 */
import { expect, test } from "vitest";
import { getBookingAddress } from "./getBookingAddress";
import { getLeadFormState } from "./getLeadFormState";
import { readBooking } from "./readBooking";

const consultation = { id: "c", seq_id: 1, account_uid: "a", program_id: "p" };
const inProgram = (program: string) => ({ consultation_program: { id: "p", program } });

// A missing booking holds back RX_RENEWAL even when the questionnaire has an address. The other
// program goes by that address alone.
test.each([
  ["RX_RENEWAL", null, "/f", "booking"],
  ["RX_RENEWAL", "b", null, "preparing"],
  ["RX_RENEWAL", "b", "/f", "ready"],
  ["BIRTH_CONTROL", null, null, "preparing"],
  ["BIRTH_CONTROL", null, "/f", "ready"],
])("program %s, booking %s, questionnaire %s: %s", (program, booking_event_id, form_fill_url, state) => {
  expect(getLeadFormState({ ...consultation, ...inProgram(program), booking_event_id, form_fill_url })).toBe(state);
});

test("the telephone number reaches the booking service whole", () => {
  const settings = { baseUrl: "https://booking.example/orpix", rxRenewalEnPath: "/care", rxRenewalFrPath: "/soins" };
  // The plus sign has to be encoded as %2B, since a bare one in a query is read back as a space.
  const address = new URL(getBookingAddress(settings, "fr", "+15145550100"));
  expect(address.pathname).toBe("/orpix/soins");
  expect(address.searchParams.get("location")).toBe("+15145550100");
});

test("a booking is known by its address", () => {
  const uri = "https://api.example/events/1/invitees/abc";
  const message = { event: "calendly.event_scheduled", payload: { invitee: { uri } } };
  expect(readBooking(message)).toEqual({ uri, external_id: "abc", data: message });
  // Without a payload the result is undefined, not an exception.
  expect(readBooking({ event: "calendly.event_scheduled" })).toBeUndefined();
});

/*
 * Checks the rules that turn stored fields into what a patient sees: the state of a record, the
 * current step in its timeline, whether there is unseen news and the month a record is listed
 * under. The first two tables feed each state into the step functions, so that states and steps
 * are tested as a chain.
 */
import { expect, test, vi } from "vitest";
import { groupByMonth } from "./ConsultationsHistoryScreen/groupByMonth";
import { getFollowUpState, getFormConsultationState } from "./consultationStates";
import { hasUnseenNews } from "./hasUnseenNews";
import { getFollowUpSteps, getFormConsultationSteps } from "./SingleConsultationRoute/consultationSteps";

/**
 * The two times lie a day apart; for the news test only their order matters.
 */
const time = "2027-01-01T00:00:00+00:00";
const later = "2027-01-02T00:00:00+00:00";

// The last two columns are the index of the current step and the number of steps. "NOT_ISSUED"
// gives questionnaire, review and no prescription, with the last one current: 2 of 3. For
// "NOT_APPLICABLE" no step is current, so findIndex gives -1.
test.each([
  [null, null, "review", 1, 4],
  [null, "AWAITING_INFORMATION", "review", 1, 4],
  [null, "READY_FOR_ANALYSIS", "review", 1, 4],
  [null, "ISSUED", "issued", 3, 4],
  [null, "NOT_ISSUED", "notIssued", 2, 3],
  [null, "NOT_APPLICABLE", "notApplicable", -1, 4],
  [time, "READY_FOR_ANALYSIS", "cancelled", 1, 2],
] as const)(
  "consultation cancelled %s, %s: %s, step %s of %s",
  (cancelled_at, prescription_status, state, step, of) => {
    expect(getFormConsultationState({ cancelled_at, prescription_status })).toBe(state);
    const steps = getFormConsultationSteps(state);
    expect([steps.findIndex(({ isCurrent }) => isCurrent), steps.length]).toEqual([step, of]);
  },
);

// The last row has a cancelled draft: the cancellation wins over the status, and the current step
// is the cancellation at index 1, not the questionnaire at 0.
test.each([
  [null, "DRAFT", "toBeCompleted", 0],
  [null, "ACTIVE", "active", 1],
  [null, "COMPLETED", "completed", 1],
  [time, "DRAFT", "cancelled", 1],
] as const)("follow-up cancelled %s, %s: %s, step %s", (cancelled_at, status, state, step) => {
  expect(getFollowUpState({ cancelled_at, status })).toBe(state);
  expect(getFollowUpSteps(state, "Sleep").findIndex(({ isCurrent }) => isCurrent)).toBe(step);
});

// News that was never seen counts as unseen, and so does news later than the last sight. Without
// news there is nothing to see.
test.each([
  [null, null, false],
  [time, null, true],
  [later, time, true],
  [time, later, false],
])("news of %s, seen %s: unseen %s", (notification_last_updated_at, notification_last_seen_at, isUnseen) => {
  expect(hasUnseenNews({ notification_last_updated_at, notification_last_seen_at })).toBe(isUnseen);
});

test("records are grouped by the month that it was where the reader is", () => {
  // The zone is fixed because the expected months depend on it.
  vi.stubEnv("TZ", "America/Toronto");
  // Toronto is four hours behind UTC at this time of year, so this is 23:30 on 31 May there. The
  // next time, an hour later, is 00:30 on 1 June.
  const lateInMay = "2027-06-01T03:30:00+00:00";
  const inJune = "2027-06-01T04:30:00+00:00";
  const inMay = "2027-05-02T12:00:00+00:00";
  const groups = groupByMonth([lateInMay, inJune, inMay].map((created_at) => ({ created_at })));
  // getMonth counts from 0, so 5 is June with one record and 4 is May with two. June is expected
  // first although the input begins with a record from May.
  expect(groups.map(({ month, records }) => [month.getMonth(), records.length])).toEqual([
    [5, 1],
    [4, 2],
  ]);
  vi.unstubAllEnvs();
});

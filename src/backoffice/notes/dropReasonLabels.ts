/** Why a client left the pharmacy. */
export const dropReasonLabels = {
  too_expensive: "Too expensive",
  missing_feature: "Missing feature",
  not_enough_differentiator: "Not enough differentiator",
  issue_with_order: "Issue with their order",
  test: "Test account",
  duplicate: "Duplicate account",
  other: "Other",
} as const;

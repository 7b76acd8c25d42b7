/** When medication in packs is taken, in the order of the day. */
export const IntakeTime = {
  Breakfast: "BREAKFAST",
  Lunch: "LUNCH",
  Dinner: "DINNER",
  Evening: "EVENING",
} as const;
export type IntakeTime = (typeof IntakeTime)[keyof typeof IntakeTime];

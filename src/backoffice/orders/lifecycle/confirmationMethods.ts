/** How the patient said yes to an order, as far as staff choose it. */
export const confirmationMethods = ["PHONE", "EMAIL", "SMS", "CHAT", "PREAUTHORIZED", "REFILL", "OTHER"] as const;

export type ConfirmationMethod = (typeof confirmationMethods)[number];

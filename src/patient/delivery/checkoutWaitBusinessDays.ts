/** How long patients wait at least for what they order themselves. */
export const CHECKOUT_WAIT_BUSINESS_DAYS = 3;

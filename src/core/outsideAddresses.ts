import { buildVariables } from "./config/buildVariables";

/** Scripts and pages of others that the application uses. Each has a build variable for a stand-in. */
export const outsideAddresses = {
  checkoutScript:
    buildVariables.APP_CHECKOUT_SCRIPT_URL ?? "https://hosted.paysafe.com/checkout/v1/latest/paysafe.checkout.min.js",
  /** For a build whose own picture the checkout may not show, because its address isn't a secure one. */
  checkoutLogo: buildVariables.APP_CHECKOUT_LOGO_URL ?? "https://www.orpix.example/orpix.png",
  cardFieldsScript:
    buildVariables.APP_CARD_FIELDS_SCRIPT_URL ?? "https://hosted.paysafe.com/js/v1/latest/paysafe.min.js",
  /** Where staff give PayPal payments back. */
  payPalBusiness: buildVariables.APP_PAYPAL_BUSINESS_URL ?? "https://www.paypal.com/mep/dashboard",
  /** Expects the query values `key` and `libraries`. */
  mapsScript: buildVariables.APP_MAPS_SCRIPT_URL ?? "https://maps.googleapis.com/maps/api/js",
  mapsPicture: buildVariables.APP_MAPS_PICTURE_URL ?? "https://maps.googleapis.com/maps/api/staticmap",
  /** Expects the query value `key`. */
  chatScript: buildVariables.APP_CHAT_SCRIPT_URL ?? "https://static.zdassets.com/ekr/snippet.js",
  booking: buildVariables.APP_BOOKING_URL ?? "https://calendly.com",
  bookingScript: buildVariables.APP_BOOKING_SCRIPT_URL ?? "https://assets.calendly.com/assets/external/widget.js",
  /** In place of the script that the sign-in library brings for a provider's pop-up; none by default. */
  providerFrameScript: buildVariables.APP_PROVIDER_FRAME_SCRIPT_URL,
  /** Where staff find a client's tickets, questionnaires and follow-ups. Each pharmacy has sites of its own: none by default. */
  helpDesk: buildVariables.APP_HELP_DESK_URL,
  leomed: buildVariables.APP_LEOMED_URL,
  empego: buildVariables.APP_EMPEGO_URL,
  statechartInspector: buildVariables.APP_STATECHART_INSPECTOR_URL ?? "https://stately.ai/inspect",
};

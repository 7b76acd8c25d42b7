import { localFirebase, localFirebaseHosts } from "./localFirebase";

const services = "http://localhost:8085";

/** What the build variables say when the whole pharmacy runs on one machine, so that nobody has to set any. */
export const localBuildVariables = {
  APP_CANONICAL_URL: "http://localhost:3000",
  APP_API_GRAPHQL_PATH: "v1/graphql",
  APP_FIREBASE_API_KEY: localFirebase.apiKey,
  APP_FIREBASE_APP_ID: localFirebase.appId,
  APP_FIREBASE_AUTH_DOMAIN: localFirebase.authDomain,
  APP_FIREBASE_DATABASE_URL: localFirebase.databaseURL,
  APP_FIREBASE_MESSAGING_SENDER_ID: localFirebase.messagingSenderId,
  APP_FIREBASE_PROJECT_ID: localFirebase.projectId,
  APP_FIREBASE_HOSTS: JSON.stringify(localFirebaseHosts),
  APP_PROVIDER_FRAME_SCRIPT_URL: `http://${localFirebaseHosts.auth}/page.js`,
  APP_FIREBASE_FUNCTIONS_URL: "http://localhost:5001",

  APP_AUTONOMOUS_ORDERS: "true",
  APP_MEDICATION_DETAILS: "true",
  APP_NEW_FOLLOW_UPS_FLOW: "true",
  APP_NEW_PATIENT_CARE_DASHBOARD: "true",

  APP_IDLE_TIMER_DELAY_IN_MINUTES: "15",
  APP_SERVICES_INVOICES_ACTIVATION_DATE: "2021-11-16T10:00:00.000Z",
  APP_ORPHANED_SERVICES_GRACE_PERIOD: "2",
  APP_HASHIDS_SALT: "local-only",
  APP_HASHIDS_MIN_LENGTH: "10",
  APP_DRAFTS_PASSPHRASE: "local-only",
  APP_EMPEGO_FRANCHISE_NAME: "61",
  // Without a key the page asks for no proof that it is the real application.
  APP_RECAPTCHA_ENTERPRISE_SITE_KEY: "",

  APP_GOOGLE_MAPS_API_KEY: "local",
  APP_PAYSAFE_ENVIRONMENT: "TEST",
  APP_ZENDESK_CHAT_WIDGET_KEY: "local",
  APP_VIGILANCE_RX_BASE_URL: `${services}/drugs`,
  APP_CALENDLY_USER: "orpix",
  APP_CALENDLY_RX_RENEWAL_EN_PATH: "/patient-care",
  APP_CALENDLY_RX_RENEWAL_FR_PATH: "/prise-en-charge",
  APP_ADOBE_SIGN_PATIENT_CARE_PRESCRIPTION_AGREEMENT_URL: `${services}/public/esignWidget?wid=patient-care`,
  APP_ADOBE_SIGN_CONSULTATION_PRESCRIPTION_AGREEMENT_URL: `${services}/public/esignWidget?wid=consultation`,
  APP_ADOBE_SIGN_LAB_AGREEMENT_URL: `${services}/public/esignWidget?wid=laboratory`,

  APP_CHECKOUT_SCRIPT_URL: `${services}/payment/checkout.js`,
  APP_CARD_FIELDS_SCRIPT_URL: `${services}/payment/fields.js`,
  APP_MAPS_SCRIPT_URL: `${services}/maps/api/js`,
  APP_MAPS_PICTURE_URL: `${services}/maps/api/staticmap`,
  APP_CHAT_SCRIPT_URL: `${services}/chat/snippet.js`,
  APP_BOOKING_URL: `${services}/booking`,
  APP_HELP_DESK_URL: `${services}/help-desk`,
  APP_LEOMED_URL: `${services}/leomed`,
  APP_EMPEGO_URL: `${services}/empego`,
  APP_BOOKING_SCRIPT_URL: `${services}/booking/widget.js`,
};

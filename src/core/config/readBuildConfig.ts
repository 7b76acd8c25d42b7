import { outsideAddresses } from "../outsideAddresses";
import { fail } from "../utilities/fail";
import { applicationVersion } from "./applicationVersion";

/** The build variables, by name. */
type BuildVariables = Readonly<Record<string, string | undefined>>;

export type BuildConfig = ReturnType<typeof readBuildConfig>;
export type BuildFeatureFlags = BuildConfig["featureFlags"];

/** The application doesn't start without them. */
export const requiredSettings = [
  "APP_CANONICAL_URL",
  "APP_API_GRAPHQL_PATH",
  "APP_EMPEGO_FRANCHISE_NAME",
  "APP_RECAPTCHA_ENTERPRISE_SITE_KEY",
  "APP_FIREBASE_FUNCTIONS_URL",
  "APP_GOOGLE_MAPS_API_KEY",
  "APP_VIGILANCE_RX_BASE_URL",
  "APP_SERVICES_INVOICES_ACTIVATION_DATE",
  "APP_ORPHANED_SERVICES_GRACE_PERIOD",
] as const;

/** Makes the settings that are fixed at build time out of the build's `APP_` variables. */
export function readBuildConfig(variables: BuildVariables) {
  const missing = requiredSettings.filter((name) => variables[name] === undefined);
  if (missing.length > 0) fail(`Built without the required settings ${missing.join(", ")}`);

  const text = (name: string) => variables[name];
  const requiredText = (name: (typeof requiredSettings)[number]) => variables[name]!;
  const boolean = (name: string) => parseBooleanSetting(text(name));
  const integer = (name: string) => parseIntegerSetting(text(name));

  return {
    application: {
      canonicalUrl: requiredText("APP_CANONICAL_URL"),
      version: applicationVersion.version,
      globalConfigFromFirestore: boolean("APP_GLOBAL_CONFIG_FROM_FIRESTORE"),
    },
    featureFlags: {
      autonomousOrders: boolean("APP_AUTONOMOUS_ORDERS"),
      debugSignInScenarios: boolean("APP_DEBUG_SIGN_IN_SCENARIOS"),
      debugTenants: boolean("APP_DEBUG_TENANTS"),
      medicationDetails: boolean("APP_MEDICATION_DETAILS"),
      newFollowUpsFlow: boolean("APP_NEW_FOLLOW_UPS_FLOW"),
      newPatientCareDashboard: boolean("APP_NEW_PATIENT_CARE_DASHBOARD"),
      showVersionNumber: boolean("APP_SHOW_VERSION_NUMBER"),
      signInWithApple: boolean("APP_SIGN_IN_WITH_APPLE"),
      statechartInspection: boolean("APP_STATECHART_INSPECTION"),
    },
    graphql: { apiGraphqlPath: requiredText("APP_API_GRAPHQL_PATH") },
    calendly: {
      baseUrl: `${outsideAddresses.booking}/${text("APP_CALENDLY_USER")}`,
      rxRenewalEnPath: text("APP_CALENDLY_RX_RENEWAL_EN_PATH"),
      rxRenewalFrPath: text("APP_CALENDLY_RX_RENEWAL_FR_PATH"),
    },
    codepush: {
      android: { deploymentKey: text("APP_ANDROID_CODEPUSH_DEPLOYMENT_KEY") },
      ios: { deploymentKey: text("APP_IOS_CODEPUSH_DEPLOYMENT_KEY") },
    },
    empego: { franchiseName: requiredText("APP_EMPEGO_FRANCHISE_NAME") },
    firebase: {
      apiKey: text("APP_FIREBASE_API_KEY"),
      appId: text("APP_FIREBASE_APP_ID"),
      authDomain: text("APP_FIREBASE_AUTH_DOMAIN"),
      databaseURL: text("APP_FIREBASE_DATABASE_URL"),
      messagingSenderId: text("APP_FIREBASE_MESSAGING_SENDER_ID"),
      projectId: text("APP_FIREBASE_PROJECT_ID"),
    },
    recaptchaEnterprise: { siteKey: requiredText("APP_RECAPTCHA_ENTERPRISE_SITE_KEY") },
    firebaseFunctions: { url: requiredText("APP_FIREBASE_FUNCTIONS_URL") },
    maps: { apiKey: requiredText("APP_GOOGLE_MAPS_API_KEY") },
    googleTagManager: {
      gtmId: text("APP_GOOGLE_TAG_MANAGER_ID"),
      auth: text("APP_GOOGLE_TAG_MANAGER_AUTH"),
      preview: text("APP_GOOGLE_TAG_MANAGER_PREVIEW"),
      src: text("APP_GOOGLE_TAG_MANAGER_SRC"),
    },
    hashids: { salt: text("APP_HASHIDS_SALT"), minLength: integer("APP_HASHIDS_MIN_LENGTH") },
    idleTimer: { delayInMinutes: integer("APP_IDLE_TIMER_DELAY_IN_MINUTES") },
    paysafe: { environment: text("APP_PAYSAFE_ENVIRONMENT") },
    sentry: { dsn: text("APP_SENTRY_DSN"), environment: text("APP_SENTRY_ENVIRONMENT_NAME") },
    vigilance: { baseUrl: requiredText("APP_VIGILANCE_RX_BASE_URL") },
    servicesInvoices: { activationDate: requiredText("APP_SERVICES_INVOICES_ACTIVATION_DATE") },
    orphanedServices: { gracePeriod: { hours: requiredText("APP_ORPHANED_SERVICES_GRACE_PERIOD") } },
    zendesk: { chatWidgetKey: text("APP_ZENDESK_CHAT_WIDGET_KEY") },
    adobeSign: {
      patientCarePrescriptionAgreementUrl: text("APP_ADOBE_SIGN_PATIENT_CARE_PRESCRIPTION_AGREEMENT_URL"),
      consultationPrescriptionAgreementUrl: text("APP_ADOBE_SIGN_CONSULTATION_PRESCRIPTION_AGREEMENT_URL"),
      labAgreementUrl: text("APP_ADOBE_SIGN_LAB_AGREEMENT_URL"),
    },
    /** Encrypts the drafts of forms that the browser keeps; without it none are kept. */
    draftsPassphrase: text("APP_DRAFTS_PASSPHRASE"),
  };
}

/** Only the first piece counts: "true   # a comment" is true. */
export function parseBooleanSetting(text: string | undefined, byDefault = false): boolean {
  const value = parseFirstPiece(text);
  return value === undefined ? byDefault : Boolean(value);
}

export function parseIntegerSetting(text: string | undefined, byDefault = 0): number {
  const number = Number.parseInt(String(parseFirstPiece(text)), 10);
  return Number.isNaN(number) ? byDefault : number;
}

function parseFirstPiece(text: string | undefined): unknown {
  try {
    return text === undefined ? undefined : JSON.parse(text.split(/\s+/)[0]!);
  } catch {
    return undefined;
  }
}

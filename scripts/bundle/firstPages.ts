import { join } from "node:path";

/** The modules at which what the first pages load begins. */
export const source = join(import.meta.dirname, "../../src");
export const start = join(source, "app/appEntry.tsx");
/** Comes first, in a file of its own. */
export const findUser = join(source, "app/findUser.ts");
export const graphqlClient = join(source, "core/graphql/createGraphqlClient.ts");
/** For those who build screens; no deployment has it. */
export const gallery = join(source, "app/gallery/GalleryPage.tsx");

const patientApp = join(source, "patient/PatientApp.tsx");
const patientShell = join(source, "patient/shell/PatientAppShell.tsx");
const backOffice = join(source, "backoffice/BackOfficeApp.tsx");

/** The pages that people open first, each with the late imports on the way to it. */
export const firstPages = {
  login: [patientApp, join(source, "patient/onboarding/LoginScreen/LoginScreen.tsx")],
  quote: [
    patientApp,
    join(source, "patient/quotes/PublicPriceQuoteRoutes.tsx"),
    join(source, "patient/quotes/PriceQuoteFormScreen/PriceQuoteFormScreen.tsx"),
  ],
  home: [patientApp, patientShell, join(source, "patient/home/HomeScreen/HomeScreen.tsx")],
  staff: [backOffice, join(source, "backoffice/clients/ClientsPage/ClientsPage.tsx")],
};

/** Where whoever has just signed in is sent to the home page. */
export const nextStep = join(source, "patient/onboarding/nextStep/NextStepRedirect.tsx");

/** Where whoever has just signed up enters the code from the e-mail. */
export const codePage = [
  patientApp,
  join(source, "patient/onboarding/SignUpRoutes.tsx"),
  join(source, "patient/onboarding/EmailVerificationRoute/EmailVerificationRoute.tsx"),
];

/** What every page of a face loads and no other page needs. */
export const faces: Record<string, string> = { home: patientShell, staff: backOffice };

import { join } from "node:path";

/** The modules at which what the first pages load begins. */
export const source = join(import.meta.dirname, "../../src");
export const start = join(source, "app/appEntry.tsx");
export const patientApp = join(source, "patient/PatientApp.tsx");
export const loginScreen = join(source, "patient/onboarding/LoginScreen/LoginScreen.tsx");
export const patientShell = join(source, "patient/shell/PatientAppShell.tsx");
export const homeScreen = join(source, "patient/home/HomeScreen/HomeScreen.tsx");
export const graphqlClient = join(source, "core/graphql/createGraphqlClient.ts");
/** For those who build screens; no deployment has it. */
export const gallery = join(source, "app/gallery/GalleryPage.tsx");

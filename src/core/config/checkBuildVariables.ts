import { fail } from "../utilities/fail";
import { requiredSettings } from "./readBuildConfig";
import { readStaticRuntimeConfig } from "./readStaticRuntimeConfig";

/** Each service of Firebase wants its own, and says so by an empty page. */
const firebaseSettings = [
  "APP_FIREBASE_API_KEY",
  "APP_FIREBASE_APP_ID",
  "APP_FIREBASE_AUTH_DOMAIN",
  "APP_FIREBASE_DATABASE_URL",
  "APP_FIREBASE_MESSAGING_SENDER_ID",
  "APP_FIREBASE_PROJECT_ID",
];

/** Fails for variables with which an application can be built, but not started. */
export function checkBuildVariables(variables: Readonly<Record<string, string | undefined>>) {
  const missing = [
    ...requiredSettings.filter((name) => variables[name] === undefined),
    ...firebaseSettings.filter((name) => !variables[name]),
  ];
  if (missing.length > 0) fail(`Set ${missing.join(", ")} in the environment, or in a file .env.`);
  readStaticRuntimeConfig(variables.APP_FIREBASE_PROJECT_ID);
}

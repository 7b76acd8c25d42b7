/** The sign-in project of the pharmacy that runs on one machine. Nothing of it is secret. */
export const localFirebase = {
  apiKey: "local-key",
  appId: "1:000000000000:web:0000000000000000000000",
  authDomain: "localhost:9099",
  databaseURL: "http://localhost:9000/?ns=orpix-local",
  messagingSenderId: "000000000000",
  projectId: "orpix-local",
};

/** Where its services answer, by the names that the Firebase library has for them. */
export const localFirebaseHosts = { auth: "localhost:9099", database: "localhost:9000", storage: "localhost:9199" };

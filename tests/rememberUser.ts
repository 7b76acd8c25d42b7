import type { Page } from "@playwright/test";
import { localFirebase } from "@/core/config/localFirebase";
import { sleep } from "@/core/utilities/sleep";
import { type DemoPerson, demoPassword, demoPeople } from "~/local/seed/demoPeople";
import type { RunningBackEnd } from "~/local/startBackEnd";

/** The second in which each person was last signed in. The application knows a sign-in by it. */
const lastSignIns = new Map<DemoPerson, number>();
const readSecond = () => Math.floor(Date.now() / 1000);

/** Somebody who signs in again in the second of a sign-in that has ended is taken for that one. No person is as fast. */
export async function letSignInsGrowOld(people: Iterable<DemoPerson> = lastSignIns.keys()) {
  for (const person of people) while (lastSignIns.get(person) === readSecond()) await sleep(50);
}

/** Signs a demo person in before the application starts, as if the browser remembered them, or this tab alone. */
export async function rememberUser(
  page: Page,
  pharmacy: RunningBackEnd,
  person: DemoPerson,
  store: "localStorage" | "sessionStorage" = "localStorage",
) {
  await letSignInsGrowOld([person]);
  const [key, user] = await signInOutside(pharmacy, person);
  lastSignIns.set(person, readSecond());
  // Any small file of the same origin serves to reach the browser's storage.
  await page.goto("/robots.txt");
  await page.evaluate(([where, name, value]) => window[where].setItem(name, value), [store, key, user] as const);
}

/** The entry under which the sign-in library keeps a user, made by a sign-in outside of it. */
async function signInOutside(pharmacy: RunningBackEnd, person: DemoPerson): Promise<[key: string, value: string]> {
  const { uid, email } = demoPeople[person];
  const { apiKey } = localFirebase;
  const call = async <T>(action: string, body: object): Promise<T> => {
    const address = `http://127.0.0.1:${pharmacy.ports.auth}/identitytoolkit.googleapis.com/v1/accounts:${action}?key=${apiKey}`;
    const response = await fetch(address, {
      method: "POST",
      headers: { "content-type": "application/json" },
      body: JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${person} cannot sign in: ${await response.text()}`);
    return response.json() as Promise<T>;
  };

  const known = await pharmacy.signIn.getUser(uid);
  const signIn = known?.providers.includes("password")
    ? { action: "signInWithPassword", body: { email, password: demoPassword } }
    : { action: "signInWithCustomToken", body: { token: pharmacy.signIn.createCustomToken(uid) } };
  const { idToken, refreshToken } = await call<{ idToken: string; refreshToken: string }>(signIn.action, {
    ...signIn.body,
    returnSecureToken: true,
  });
  const { users } = await call<{ users: StoredUser[] }>("lookup", { idToken });
  const [user] = users;
  const value = {
    uid,
    email: user?.email,
    emailVerified: user?.emailVerified ?? false,
    displayName: user?.displayName,
    isAnonymous: false,
    providerData: (user?.providerUserInfo ?? []).map(({ rawId, ...info }) => ({ ...info, uid: rawId })),
    stsTokenManager: { refreshToken, accessToken: idToken, expirationTime: Date.now() + 3_600_000 },
    createdAt: user?.createdAt,
    lastLoginAt: user?.lastLoginAt,
    apiKey,
    appName: "[DEFAULT]",
  };
  return [`firebase:authUser:${apiKey}:[DEFAULT]`, JSON.stringify(value)];
}

interface StoredUser {
  email?: string;
  emailVerified?: boolean;
  displayName?: string;
  createdAt?: string;
  lastLoginAt?: string;
  providerUserInfo?: { providerId: string; rawId: string; email?: string; displayName?: string }[];
}

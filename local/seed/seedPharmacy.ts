import type { BackEnd } from "../backEnd";
import { seedDatabase } from "./seedDatabase";
import { seedSignIn } from "./seedSignIn";

/** Opens the demo pharmacy: its people, their medication and orders, and the sign-in of those who can try it. */
export async function seedPharmacy({ database, signIn }: Pick<BackEnd, "database" | "signIn">) {
  await Promise.all([seedDatabase(database), seedSignIn(signIn)]);
}

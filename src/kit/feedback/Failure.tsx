/** Fails the part of a page in which it stands, while the rest of the page stays. */
export function Failure({ error }: { error: unknown }): never {
  throw error;
}

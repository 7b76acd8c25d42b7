import { toReporter } from "./reporter";

/** Names the person whose errors are reported from now on; null when nobody is signed in. */
export function setReportingUser(user: { id: string; email?: string } | null) {
  toReporter((reporter) => reporter.setUser(user && { id: user.id, username: user.email, email: user.email }));
}

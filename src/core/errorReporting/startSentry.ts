import {
  addBreadcrumb,
  captureException,
  captureMessage,
  type ErrorEvent,
  extraErrorDataIntegration,
  init,
  setUser,
} from "@sentry/react";
import { buildConfig } from "../config/buildConfig";
import { errorReportIgnorePatterns, ignoredScripts } from "./errorReportIgnorePatterns";
import type { Reporter } from "./reporter";
import { scrub } from "./scrub";

export function startSentry(): Reporter {
  const { sentry, application, graphql } = buildConfig;
  init({
    dsn: sentry.dsn,
    environment: sentry.environment,
    release: application.version,
    ignoreErrors: errorReportIgnorePatterns,
    denyUrls: ignoredScripts,
    integrations: [extraErrorDataIntegration({ depth: 3 })],
    // The GraphQL client leaves traces of its own, which name the operation.
    beforeBreadcrumb: (breadcrumb) =>
      String(breadcrumb.data?.url ?? "").endsWith(`/${graphql.apiGraphqlPath}`) ? null : breadcrumb,
    beforeSend: scrubEvent,
  });
  return { addBreadcrumb, captureException, captureMessage, setUser };
}

/** Every part that holds something from the page or from a person; the rest is the library's own. */
function scrubEvent(event: ErrorEvent): ErrorEvent {
  const { message, logentry, exception, breadcrumbs, request, extra, contexts, tags } = event;
  return { ...event, ...scrub({ message, logentry, exception, breadcrumbs, request, extra, contexts, tags }) };
}

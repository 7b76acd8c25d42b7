import type { i18n as I18n } from "i18next";
import { type ReactNode, Suspense } from "react";
import { I18nextProvider } from "react-i18next";
import { BrowserRouter } from "react-router-dom";
import { GraphqlProvider } from "@/core/graphql/GraphqlProvider";
import { AuthProvider } from "@/core/session/AuthProvider";
import { RuntimeConfigProvider } from "@/core/tenant/RuntimeConfigProvider";
import { TenantProvider } from "@/core/tenant/TenantProvider";
import { TrackingProvider } from "@/core/tracking/TrackingProvider";
import { FatalErrorNotice } from "@/kit/feedback/FatalErrorNotice";

/** Everything the screens share. Each level draws what is below it once it has what it hands down. */
export function AppProviders({ i18n, children }: { i18n: I18n; children: ReactNode }) {
  return (
    <Suspense fallback={null}>
      <RuntimeConfigProvider>
        <TenantProvider>
          <BrowserRouter future={routerBehaviour}>
            <AuthProvider fallback={<FatalErrorNotice />}>
              <GraphqlProvider>
                <I18nextProvider i18n={i18n}>
                  <TrackingProvider>{children}</TrackingProvider>
                </I18nextProvider>
              </GraphqlProvider>
            </AuthProvider>
          </BrowserRouter>
        </TenantProvider>
      </RuntimeConfigProvider>
    </Suspense>
  );
}

/** Named, or the router asks in the console for a decision about its next version. */
const routerBehaviour = { v7_startTransition: false, v7_relativeSplatPath: false };

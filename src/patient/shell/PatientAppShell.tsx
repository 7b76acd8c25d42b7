import { useQuery } from "@apollo/client/react";
import { IonApp } from "@ionic/react";
import { memo, useDeferredValue } from "react";
import { getRouteByPath } from "@/core/routes/getRouteByPath";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { useOwnUid } from "@/core/session/useOwnUid";
import { getLanguage } from "@/core/translation/getLanguage";
import { useAskedAheadPolicy } from "@/kit/data/askedAhead";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { FailedWindow } from "@/kit/feedback/FailedWindow";
import { lazyExtra } from "@/kit/late/lazyExtra";
import { PageStackRouter } from "@/kit/layout/PageStackRouter";
import { PageContextProvider } from "@/kit/page/PageContext";
import { useHomePageAhead } from "../home/HomeScreen/useHomePageQuery";
import { CartProvider } from "../medication/cart/CartProvider";
import { OrdersDocument } from "../orders/Orders.generated";
import { MyProfileDocument } from "../profile/MyProfile.generated";
import { PersonalInformationCompletionProvider } from "../profile/PersonalInformationCompletionProvider";
import { ProgramEnrollmentsProvider } from "../profile/ProgramEnrollmentsProvider";
import { useMyProfileQuery } from "../profile/useMyProfileQuery";
import { useReferralSourcesSync } from "../profile/useReferralSourcesSync";
import { SupportLinks } from "../support/SupportLinks";
import { messagesSection, sections } from "./navigation/sections";
import { PageIsIdleProvider, usePageIsIdle } from "./PageIsIdle";
import { PatientToasts } from "./PatientToasts";
import { ShellLayout } from "./ShellLayout";

/** The others lead back to one of these, and stand on a phone without the tabs. */
const pagesWithTabs: readonly (string | undefined)[] = [
  ...[...sections, messagesSection].map(({ route }) => route),
  "shopping-cart",
];

const ZendeskChat = lazyExtra(async () => (await import("../support/chat/ZendeskChat")).ZendeskChat);

const AnsweredForms = lazyExtra(
  async () => (await import("../consultations/questionnaire/AnsweredForms")).AnsweredForms,
);

/** The frame of every page of a patient who is signed in, with what these pages share. */
export function PatientAppShell() {
  return (
    <ErrorBoundary
      fallback={
        <FailedWindow>
          <SupportLinks withoutChat />
        </FailedWindow>
      }
    >
      <PageIsIdleProvider>
        {/* Before the patient's record, whose answer draws the pages that show the others. */}
        <CurrentOrders />
        <HomePageAhead />
        <PatientPages />
      </PageIsIdleProvider>
    </ErrorBoundary>
  );
}

/**
 * Feeds the marks and lists of orders that wait for the patient, on whichever page they show. The live line opens once the
 * first page is there, and begins with all that has changed.
 */
function CurrentOrders() {
  return usePageIsIdle() ? <LiveOrders /> : <FirstOrders />;
}

function FirstOrders() {
  useQuery(OrdersDocument, { variables: { uid: useOwnUid() }, fetchPolicy: useAskedAheadPolicy(OrdersDocument) });
  return null;
}

function LiveOrders() {
  useLiveQuery(OrdersDocument, { variables: { uid: useOwnUid() }, fetchPolicy: "cache-first" });
  return null;
}

function HomePageAhead() {
  useHomePageAhead(useOwnUid());
  return null;
}

/** Apart, so that the pages aren't drawn again when they come. */
function Extras() {
  return (
    usePageIsIdle() && (
      <>
        <ZendeskChat />
        <AnsweredForms />
      </>
    )
  );
}

/** Asks the router nothing, and stays as it is when the address changes: drawn again, it would draw all open pages. */
const PatientPages = memo(function PatientPages() {
  const { authState, isAcquisitionLead } = useAuthenticatedFirebaseAuth();
  const { uid } = authState.user;
  const firstRoute = getRouteByPath(window.location.pathname, getLanguage());
  const { data, error, loading } = useMyProfileQuery({
    variables: { uid },
    fetchPolicy: useAskedAheadPolicy(MyProfileDocument),
  });
  const patient = data?.patient_by_pk ?? undefined;
  // The questions go out first; the frame is drawn while the answers are on their way.
  const areQuestionsSent = useDeferredValue(true, false);
  useReferralSourcesSync(patient);

  if (!data && error) throw error;
  // Whoever has no record yet gets one on the way in. An answer from before may only be on its way out.
  if (data && !patient && !loading) return <RouteRedirect to={isAcquisitionLead ? "login" : "redirection"} />;
  if (!data && !areQuestionsSent) return null;

  return (
    <PersonalInformationCompletionProvider patient={patient}>
      <ProgramEnrollmentsProvider programEnrollments={data?.account_by_pk?.program_enrollments ?? []}>
        <CartProvider>
          {/* Begins anew for whoever is dropped: the pages and modals that stand open would hide the way back. */}
          <PageContextProvider
            key={String(patient?.status === "DROP")}
            beginsWithChildPage={!pagesWithTabs.includes(firstRoute?.name)}
          >
            <PageStackRouter>
              <IonApp>
                <PatientToasts aboveTabs />
                <Extras />
                <ShellLayout patient={patient} />
              </IonApp>
            </PageStackRouter>
          </PageContextProvider>
        </CartProvider>
      </ProgramEnrollmentsProvider>
    </PersonalInformationCompletionProvider>
  );
});

import { IonRouterOutlet } from "@ionic/react";
import { Fragment, type ReactNode, Suspense, useEffect, useState } from "react";
import { Route, useNavigationType } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { FatalErrorNotice } from "@/kit/feedback/FatalErrorNotice";
import { Loader } from "@/kit/feedback/Loader";
import { useScreensAhead } from "@/kit/late/createScreens";
import { lazyWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";
import { PageEvents } from "@/kit/layout/PageEvents";
import { StackPage } from "@/kit/layout/StackPage";
import { useIsPageInFront } from "@/kit/layout/useIsPageInFront";
import { usePageLifecycle } from "@/kit/layout/usePageLifecycle";
import { useIsDesktop } from "@/kit/theme/breakpoints";
import type { MyProfilePatient } from "../profile/useMyProfileQuery";
import { pageTransition } from "./pageTransition";
import { patientScreens } from "./patientScreens";

const AccountReactivationScreen = lazyWithForceRefresh(
  async () =>
    (await import("../account/AccountReactivationScreen/AccountReactivationScreen")).AccountReactivationScreen,
);

interface PatientRoutesProps {
  /** Given for a patient who has left the pharmacy: every address shows them the way back. */
  reactivation?: MyProfilePatient;
}

/** The page in front. Pages left behind stay mounted and hidden, as they were. */
export function PatientRoutes({ reactivation }: PatientRoutesProps) {
  const { getRouteByName } = useLocalizedRoutes();
  const isDesktop = useIsDesktop();
  useScreensAhead(patientScreens);

  return (
    <ErrorBoundary>
      <IonRouterOutlet id="main" animation={isDesktop ? pageTransition : undefined}>
        {reactivation ? (
          <Route path="/*" element={loadedLater(<AccountReactivationScreen profileData={reactivation} />)} />
        ) : (
          pages.map(({ route, andBelow, page }) => (
            <Route
              key={route}
              path={toOutletPath(getRouteByName(route).path) + (andBelow ? "/*" : "")}
              element={page}
            />
          ))
        )}
      </IonRouterOutlet>
    </ErrorBoundary>
  );
}

/** Made once: with new elements, each way to another page would draw the one in front and all left behind again. */
const pages = patientScreens.map(({ route, Screen, andBelow }) => ({
  route,
  andBelow,
  page: loadedLater(<Screen />),
}));

/**
 * The outlet compares addresses as browsers encode them, so a segment with a letter outside ASCII would never match. As a
 * parameter it does; its siblings, written out, still win.
 */
function toOutletPath(pattern: string) {
  return pattern.replace(/[^/]*[^\x20-\x7e][^/]*/g, ":translatedSegment");
}

function loadedLater(screen: ReactNode) {
  return (
    <PageEvents>
      <StackPage>
        <ScreenOfStack>{screen}</ScreenOfStack>
      </StackPage>
    </PageEvents>
  );
}

/** A page that has failed is tried again when somebody comes back to it. */
function ScreenOfStack({ children }: { children: ReactNode }) {
  const isInFront = useIsPageInFront();
  const round = useRound(isInFront);
  const [visits, setVisits] = useState(0);

  useEffect(() => {
    if (isInFront) setVisits((count) => count + 1);
  }, [isInFront]);

  return (
    <ErrorBoundary attempt={visits} fallback={<FailedScreen />}>
      <Suspense fallback={<Loader />}>
        <Fragment key={round}>{children}</Fragment>
      </Suspense>
    </ErrorBoundary>
  );
}

/** On a phone the tabs lead on from it: a page's own way back has failed with the page. */
function FailedScreen() {
  usePageLifecycle(false);
  return <FatalErrorNotice />;
}

/**
 * Counts how often the page has begun. Who goes back from it has left it for good, with all that was typed there; the
 * framework keeps it all the same, for the browser's forward button.
 */
function useRound(isInFront: boolean) {
  const isByHistory = useNavigationType() === "POP";
  const [page, setPage] = useState({ isInFront, isLeftForGood: false, round: 1 });
  if (page.isInFront !== isInFront) {
    const beginsAnew = isInFront && page.isLeftForGood && !isByHistory;
    setPage({ isInFront, isLeftForGood: !isInFront && isByHistory, round: page.round + (beginsAnew ? 1 : 0) });
  }
  return page.round;
}

import { RouteRedirect } from "@/core/routes/RouteRedirect";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useAuth } from "@/core/session/useAuth";
import { lazyWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";
import { LeadMerge } from "../leads/LeadMerge";
import { WaitingCover } from "../WaitingCover";
import { type NextStep, useNextStep } from "./useNextStep";

// Needed once in a patient's life.
const ProfileCreation = lazyWithForceRefresh(async () => (await import("../profile/ProfileCreation")).ProfileCreation);

interface NextStepRedirectProps {
  defaultRoute?: RouteName;
  /** A code has confirmed the address already, even if the sign-in service has not heard of it. */
  isEmailVerified?: boolean;
}

/** Sends somebody who has just signed in to what is still missing, or on to `defaultRoute`. */
export function NextStepRedirect({ defaultRoute, isEmailVerified = false }: NextStepRedirectProps) {
  const { authState, isUserAnonymous, isAcquisitionLead } = useAuth();
  const { nextStepRequired } = useNextStep(isEmailVerified);

  // A lead has no account yet, and nothing here would ever give one.
  if (isUserAnonymous || isAcquisitionLead) return <RouteRedirect to="login" />;
  if (authState.status === "in" && authState.isLinkGuest) return <RouteRedirect to="logout" />;
  if (nextStepRequired === undefined) return <WaitingCover />;
  return (
    <LeadMerge>
      <NextStepOf step={nextStepRequired} defaultRoute={defaultRoute} />
    </LeadMerge>
  );
}

function NextStepOf({ step, defaultRoute }: { step: NextStep; defaultRoute?: RouteName }) {
  if (step === "profile") return <ProfileCreation />;
  if (step) return <RouteRedirect to={step} />;
  return defaultRoute ? <RouteRedirect to={defaultRoute} /> : null;
}

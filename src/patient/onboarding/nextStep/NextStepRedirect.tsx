import { useApolloClient } from "@apollo/client/react";
import { useEffect } from "react";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useAuth } from "@/core/session/useAuth";
import { useOwnUid } from "@/core/session/useOwnUid";
import { askAhead, keepForNextPage } from "@/kit/data/askedAhead";
import { lazyWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";
import { HomePageDocument } from "../../home/HomeScreen/HomePage.generated";
import { OrdersDocument } from "../../orders/Orders.generated";
import { MyProfileDocument } from "../../profile/MyProfile.generated";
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
  return defaultRoute ? <WayOn to={defaultRoute} /> : null;
}

/** The patient's shell takes the record that is here, and the home page's questions needn't wait for the shell. */
function WayOn({ to }: { to: RouteName }) {
  const client = useApolloClient();
  const uid = useOwnUid();

  useEffect(() => {
    keepForNextPage(MyProfileDocument);
    if (to !== "home") return;
    askAhead(client, HomePageDocument, { uid });
    askAhead(client, OrdersDocument, { uid });
  }, [client, to, uid]);
  return <RouteRedirect to={to} />;
}

/*
 * Offers the providers that fit the scenario and starts signing in with the one pressed. A press
 * clears earlier failures, checks the terms when signing up, and then hands over to
 * `useProviderSignIn`. `pressed` locks the whole row meanwhile; a failure or a return from the
 * provider unlocks it. Errors caught here are shown below the buttons, while those from a redirect
 * live in the session.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import { useAuth } from "@/core/session/useAuth";
import { useReturnFromProvider } from "@/core/session/useReturnFromProvider";
import { Button } from "@/kit/buttons/Button";
import { SignInFailure } from "../SignInFailure";
import type { SocialProvider } from "./getSocialAuthProvider";
import { AppleLogoIcon, FacebookLogoIcon, GoogleLogoIcon, MicrosoftLogoIcon } from "./providerLogos";
import styles from "./SocialSignInButtons.module.css";
import { type ProviderScenario, useProviderSignIn } from "./useProviderSignIn";

interface SocialSignInButtonsProps {
  connectionMode: "SignIn" | "SignUp";
  scenario: ProviderScenario;
  /**
   * Left out, it counts as not accepted, which stops a sign-up but has no effect on a sign-in.
   */
  hasAcceptedTermsAndConditions?: boolean;
  hasAcceptedMarketingCommunications?: boolean;
  setHasSubmittedSocialForm?: (hasSubmitted: boolean) => void;
}

const providers = [
  { provider: "apple.com", name: "apple", Logo: AppleLogoIcon },
  { provider: "facebook.com", name: "facebook", Logo: FacebookLogoIcon },
  { provider: "google.com", name: "google", Logo: GoogleLogoIcon },
  { provider: "microsoft.com", name: "microsoft", Logo: MicrosoftLogoIcon },
] as const;

/** "Continue with Google" and its like. */
export function SocialSignInButtons({
  connectionMode,
  scenario,
  hasAcceptedTermsAndConditions,
  hasAcceptedMarketingCommunications = false,
  setHasSubmittedSocialForm,
}: SocialSignInButtonsProps) {
  const { t } = useTranslation("createAccount");
  const isAppleOffered = useFeatureFlag("signInWithApple");
  const { setSignInWithRedirectError } = useAuth();
  const signInAtProvider = useProviderSignIn(scenario, hasAcceptedMarketingCommunications);
  const [pressed, setPressed] = useState<SocialProvider>();
  const [failure, setFailure] = useState<unknown>();
  // Without this, somebody who comes back without finishing would find the buttons still disabled.
  useReturnFromProvider(() => setPressed(undefined));

  // When linking, only methods of the existing account will do. With ["password", "google.com"]
  // the divider and the Google button appear; with ["google.com"] the button appears without a
  // divider.
  const isLinking = scenario.type === "credential-linking";
  // Without a password to link with, the buttons stand alone.
  const hasForm = !isLinking || scenario.methods?.includes("password");
  // Both filters must pass, so Apple needs its flag even when the account to link uses it. A
  // missing list while linking leaves no buttons.
  const offered = providers
    .filter(({ provider }) => provider !== "apple.com" || isAppleOffered)
    .filter(({ provider }) => !isLinking || scenario.methods?.includes(provider));

  const handlePress = async (provider: SocialProvider) => {
    // Reported before the terms are checked, so that the parent learns of a press that goes no
    // further and can show what is missing.
    setHasSubmittedSocialForm?.(true);
    setSignInWithRedirectError(undefined);
    setFailure(undefined);
    if (connectionMode === "SignUp" && !hasAcceptedTermsAndConditions) return;
    // Set only after the check of the terms; otherwise the early return would leave the buttons
    // locked.
    setPressed(provider);
    try {
      await signInAtProvider(provider);
    } catch (error) {
      // Only a failure releases the buttons here. After a success they stay locked, so that no
      // second sign-in starts while the page moves on.
      setFailure(error);
      setPressed(undefined);
    }
  };

  return (
    <div className={styles.providers}>
      {hasForm && offered.length > 0 && (
        <div className={styles.divider}>{connectionMode === "SignUp" ? t("or") : t("login:or")}</div>
      )}
      {offered.map(({ provider, name, Logo }) => (
        <Button
          key={name}
          type="button"
          large
          basic
          fluid
          icon={<Logo title="" />}
          loading={pressed === provider}
          disabled={pressed !== undefined}
          onClick={() => handlePress(provider)}
        >
          {t(`provider.${name}`)}
        </Button>
      ))}
      <SignInFailure error={failure} />
    </div>
  );
}

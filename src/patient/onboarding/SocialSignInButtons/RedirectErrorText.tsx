/*
 * Explains a failed return from a provider, using the error that the session keeps. Codes with a
 * text of their own are shown here, with links where the text marks them; other errors go to
 * `SignInFailure`, which may stay silent.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useAuth } from "@/core/session/useAuth";
import { Notice } from "@/kit/feedback/Notice";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { RichText } from "@/kit/RichText";
import { SignInFailure } from "../SignInFailure";

/**
 * Each code is also the end of a translation key, so a new entry needs its text.
 */
const codesWithText = [
  "auth/account-exists-with-different-credential",
  "auth/credential-already-in-use",
  "auth/email-already-in-use",
  "auth/email-does-not-exist",
  "auth/web-storage-unsupported",
  "staff-account",
] as const;

/**
 * The names must match the marks used in the translations, whose words become the link.
 */
const marks = {
  SignIn: (words: ReactNode) => <LocalizedLink to="login">{words}</LocalizedLink>,
  SignUp: (words: ReactNode) => <LocalizedLink to="sign-up">{words}</LocalizedLink>,
};

/** Why somebody who comes back from a provider's page is not signed in. */
export function RedirectErrorText() {
  const { t } = useTranslation("createAccount");
  const { signInWithRedirectError: error } = useAuth();
  if (!error) return null;
  // Searching the list, rather than using `error.code` directly, narrows the code to the ones that
  // have a translation.
  const code = codesWithText.find((known) => known === error.code);
  if (!code) return <SignInFailure error={error} />;

  return (
    <div role="alert">
      <Notice type="danger" icon="x">
        <RichText marks={marks}>{t(`signInWithRedirectError.${code}`)}</RichText>
      </Notice>
    </div>
  );
}

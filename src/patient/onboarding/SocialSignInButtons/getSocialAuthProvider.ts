/*
 * Builds the Firebase provider object for a sign-in, with the language and the personal data to
 * ask for.
 */
import { FacebookAuthProvider, GoogleAuthProvider, OAuthProvider } from "firebase/auth";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";

export type SocialProvider = "apple.com" | "facebook.com" | "google.com" | "microsoft.com";

/** A sign-in provider whose pages, like the e-mails of the sign-in service, speak the given language. */
export function getSocialAuthProvider(provider: SocialProvider, locale: string) {
  // Changes the shared auth instance, so the language stays in force after this call.
  getFirebaseAuth().languageCode = locale;
  switch (provider) {
    case "apple.com":
      // The generic provider class also gets the language as a parameter of the request, as for
      // Microsoft below.
      return withScopes(new OAuthProvider(provider), "email", "name").setCustomParameters({ locale });
    case "facebook.com":
      return withScopes(new FacebookAuthProvider(), "email");
    case "google.com":
      return withScopes(new GoogleAuthProvider(), "profile", "email");
    case "microsoft.com":
      return new OAuthProvider(provider).setCustomParameters({ locale });
  }
}

/**
 * Adds the scopes to the given object and returns it with its own type, so that calls can be
 * chained.
 */
function withScopes<Provider extends OAuthProvider | FacebookAuthProvider | GoogleAuthProvider>(
  provider: Provider,
  ...scopes: string[]
) {
  for (const scope of scopes) provider.addScope(scope);
  return provider;
}

/*
 * Builds the Firebase provider for a chosen social sign-in, with the scopes and parameters it
 * needs. Each call also sets the language on the auth object, where it stays afterwards.
 */
import { FacebookAuthProvider, GoogleAuthProvider, OAuthProvider } from "firebase/auth";
import { getFirebaseAuth } from "../firebase/getFirebaseAuth";

export enum SocialProvider {
  Google = 0,
  Facebook = 1,
  Apple = 2,
  Microsoft = 3,
}

/** A sign-in provider whose pages, like the e-mails of the sign-in service, speak the given language. */
export function getSocialAuthProvider(provider: SocialProvider, locale: string) {
  getFirebaseAuth().languageCode = locale;
  switch (provider) {
    case SocialProvider.Apple:
      return withScopes(new OAuthProvider("apple.com"), "email", "name").setCustomParameters({ locale });
    case SocialProvider.Facebook:
      return withScopes(new FacebookAuthProvider(), "email");
    case SocialProvider.Google:
      return withScopes(new GoogleAuthProvider(), "profile", "email");
    case SocialProvider.Microsoft:
      return new OAuthProvider("microsoft.com").setCustomParameters({ locale });
  }
}

/**
 * Scopes are added to the provider in place. It comes back under its own type, so that
 * setCustomParameters can be chained to it.
 */
function withScopes<Provider extends OAuthProvider | FacebookAuthProvider | GoogleAuthProvider>(
  provider: Provider,
  ...scopes: string[]
) {
  for (const scope of scopes) provider.addScope(scope);
  return provider;
}

/*
 * Draws the sign-up form and sends it off. One react-hook-form instance holds the address, the
 * password and the two check boxes; a valid submit passes its values through useSignInAttempt to
 * the function that useSignUp returns for the scenario. The scenario also decides which fields and
 * buttons appear. The provider buttons get the state of both boxes as props, and through a setter
 * they tell the form to show a missing consent. Errors of a field stand at that field, and the
 * failure of an attempt stands below the check boxes.
 */
import { type ReactNode, useState } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { getPlatform } from "@/core/getPlatform";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { Button } from "@/kit/buttons/Button";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { emailRegex, isEmailAvailable } from "@/kit/fields/emailHelpers";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { useDraftAcrossLanguages } from "@/kit/fields/useDraftAcrossLanguages";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredTruthyRule } from "@/kit/fields/validationRules";
import { prefetchPage } from "@/kit/late/prefetchPage";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { RichText } from "@/kit/RichText";
import { Resting } from "@/kit/saving/Resting";
import { PasswordRequirementsAlertWhenInvalid } from "../PasswordRequirementsAlertWhenInvalid";
import { SignInFailure } from "../SignInFailure";
import { SocialSignInButtons } from "../SocialSignInButtons/SocialSignInButtons";
import { usePasswordPolicy } from "../usePasswordPolicy";
import { useSignInAttempt } from "../useSignInAttempt";
import { type CreateAccountFormValues, useSignUp } from "./useSignUp";
import type { SignUpScenario } from "./useSignUpScenario";

/**
 * The submit handler returns the promise of the attempt, so formState.isSubmitting stays true
 * until that settles. Both Resting and the submit button depend on it: a handler that did not
 * return the promise would free the form while the sign-up is still under way.
 */
export function CreateAccountForm({ scenario }: { scenario: SignUpScenario }) {
  const { t } = useTranslation("createAccount");
  const signUp = useSignUp(scenario);
  const { getRouteByName } = useLocalizedRoutes();
  const { passwordValidationStatus, validatePassword } = usePasswordPolicy();
  const [hasPressedProvider, setHasPressedProvider] = useState(false);
  const isLinking = scenario.type === "credential-linking";
  // Linking to an account whose methods are, say, ["google.com"] makes this false: address,
  // password and submit button vanish, and the check boxes and provider buttons remain. In the
  // other scenarios it is true.
  const canUsePassword = !isLinking || scenario.methods.includes("password");
  // Default values count on the first render, so a scenario that changes later does not refill the
  // fields. Not every scenario type has an email, hence the "in" test; a missing or undefined one
  // becomes "".
  const form = useForm<CreateAccountFormValues>({
    defaultValues: {
      email: ("email" in scenario && scenario.email) || "",
      password: "",
      has_accepted_marketing_communications: false,
      has_accepted_terms_and_conditions: false,
    },
  });
  const { handleSubmit, setError, watch, formState } = form;
  const { failure, attempt } = useSignInAttempt(setError);
  useDraftAcrossLanguages("sign-up", form);
  const fieldProps = useFieldProps(form, "createAccount:form.fields");
  // Watching renders the form again on each change of the box, so the error from missingTerms goes
  // away as soon as the terms are accepted.
  const hasAcceptedTerms = watch("has_accepted_terms_and_conditions");
  const email = fieldProps("email", {
    required: "required",
    pattern: { value: emailRegex, message: "invalid" },
    // The form library checks required and pattern first, so an empty or malformed address is
    // never looked up. When linking, the account has to exist already and the lookup is skipped.
    // Otherwise a free address yields true, which passes, and a taken one yields "already-in-use",
    // which is the error.
    validate: async (address) => isLinking || (await isEmailAvailable(address)) || "already-in-use",
  });
  // Besides being drawn at the field, this hides SignInFailure below, so an address error and a
  // general failure do not show together.
  const emailError = email.errors.email?.message;
  const terms = fieldProps("has_accepted_terms_and_conditions", requiredTruthyRule);
  // This is false until a provider button reports a press, and again once the box is checked; the
  // field then falls back to terms.errors from the form's own validation. After a press with the
  // box empty it is an object of the shape that the field expects.
  const missingTerms = hasPressedProvider &&
    !hasAcceptedTerms && {
      has_accepted_terms_and_conditions: {
        message: t("form.fields.has_accepted_terms_and_conditions.errors.required"),
      },
    };

  // The provider buttons appear on the web alone, and not for a lead, whose upgrade needs an email
  // and password credential. When linking, the address is read-only, since the password has to be
  // that of the existing account.
  return (
    <FormProvider {...form}>
      <form
        noValidate
        // Whoever signs up begins anew there.
        onFocus={() => prefetchPage(getRouteByName("verification").path)}
        onSubmit={handleSubmit((values) => attempt(() => signUp(values)))}
      >
        <Resting isBusy={formState.isSubmitting}>
          <FormFields>
            {canUsePassword && (
              <>
                <InputField
                  {...email}
                  type="email"
                  autoComplete="username"
                  readOnly={isLinking}
                  errors={{ email: emailError && { message: <EmailError text={emailError} /> } }}
                />
                <InputField
                  // The password of an account from before the policy still opens it.
                  {...fieldProps("password", isLinking ? requiredTruthyRule : { validate: validatePassword })}
                  type="password"
                  autoComplete={isLinking ? "current-password" : "new-password"}
                  placeholder={isLinking ? undefined : t("form.fields.password.placeholder")}
                />
                <PasswordRequirementsAlertWhenInvalid status={passwordValidationStatus} />
              </>
            )}
            <CheckboxField {...fieldProps("has_accepted_marketing_communications")} />
            <CheckboxField {...terms} label={<TermsLabel />} errors={missingTerms || terms.errors} />
            {!emailError && <SignInFailure error={failure} />}
            {canUsePassword && (
              <Button type="submit" primary large fluid loading={formState.isSubmitting}>
                {t("form.submit")}
              </Button>
            )}
            {getPlatform() === "web" && scenario.type !== "acquisition-lead-role-upgrade" && (
              <SocialSignInButtons
                connectionMode="SignUp"
                scenario={scenario}
                hasAcceptedTermsAndConditions={hasAcceptedTerms}
                hasAcceptedMarketingCommunications={watch("has_accepted_marketing_communications")}
                setHasSubmittedSocialForm={setHasPressedProvider}
              />
            )}
          </FormFields>
        </Resting>
      </form>
    </FormProvider>
  );
}

/** An address that is taken belongs on the login page, and its text leads there. */
function EmailError({ text }: { text: string }) {
  return <RichText marks={{ 0: (words) => <LocalizedLink to="login">{words}</LocalizedLink> }}>{text}</RichText>;
}

/**
 * The addresses come from the translations, so each language can link to its own pages. The
 * numbers 0 and 1 have to match the marks in the label's text: 0 for the terms, 1 for the privacy
 * policy.
 */
function TermsLabel() {
  const { t } = useTranslation("createAccount");
  const link = (href: string) => (words: ReactNode) => <ExternalLink href={href}>{words}</ExternalLink>;
  return (
    <RichText
      marks={{
        0: link(t("common:footer.links.termsAndConditions.href")),
        1: link(t("common:footer.links.privacyPolicy.href")),
      }}
    >
      {t("form.fields.has_accepted_terms_and_conditions.label")}
    </RichText>
  );
}

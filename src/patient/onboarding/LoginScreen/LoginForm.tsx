/*
 * Draws the password form for signing in and hands its values to the login of the current
 * scenario. A submit runs through `validateLoginForm` first, then through `attempt`, which wraps
 * the call to `login`; a `failure` from there appears above the button. The scenario also supplies
 * the e-mail address where it knows one, and locks that field while a credential is being linked.
 */
import { useEffect } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { Button } from "@/kit/buttons/Button";
import { Checkbox } from "@/kit/fields/Checkbox";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { resolveCodes } from "@/kit/fields/resolveCodes";
import { useDraftAcrossLanguages } from "@/kit/fields/useDraftAcrossLanguages";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { prefetchPage } from "@/kit/late/prefetchPage";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { Resting } from "@/kit/saving/Resting";
import { SignInFailure } from "../SignInFailure";
import { useSignInAttempt } from "../useSignInAttempt";
import { useLogin } from "./useLogin";
import type { LoginScenario } from "./useLoginScenario";
import { type LoginFormValues, validateLoginForm } from "./validateLoginForm";

export function LoginForm({ scenario }: { scenario: LoginScenario | undefined }) {
  const { t } = useTranslation("login");
  const login = useLogin();
  const { getRouteByName } = useLocalizedRoutes();
  // Falls back to an empty string for a missing scenario, for one without an `email` such as
  // "sign-in", and for an undefined address, so the field starts with a string.
  const knownEmail = (scenario && "email" in scenario && scenario.email) || "";
  const form = useForm<LoginFormValues>({
    defaultValues: { email: knownEmail, password: "", rememberMe: false },
    resolver: resolveCodes(validateLoginForm),
    reValidateMode: "onSubmit",
  });
  const { register, handleSubmit, setError, getValues, reset, formState } = form;
  const { failure, attempt } = useSignInAttempt(setError);
  const fieldProps = useFieldProps(form, "login:form.fields");

  useDraftAcrossLanguages("login", form);
  // Default values count only at the first render, while the scenario may bring its address later.
  // A differing address then replaces the whole form, typed password included; an empty
  // `knownEmail` leaves what was typed alone.
  useEffect(() => {
    if (knownEmail && knownEmail !== getValues("email")) reset({ email: knownEmail, password: "", rememberMe: false });
  }, [knownEmail, getValues, reset]);

  // Awaiting the attempt keeps `isSubmitting` true, and so the button loading, until the login has
  // settled. While the scenario is still open, a valid submit does nothing.
  const submit = async (values: LoginFormValues) => {
    if (scenario) await attempt(() => login(scenario, values));
  };

  return (
    <form
      noValidate
      // Whoever signs in begins anew there.
      onFocus={() => prefetchPage(getRouteByName("redirection").path)}
      onSubmit={handleSubmit(submit)}
    >
      <Resting isBusy={formState.isSubmitting}>
        <FormFields>
          <InputField
            {...fieldProps("email")}
            type="email"
            autoComplete="username"
            readOnly={scenario?.type === "credential-linking"}
          />
          <InputField {...fieldProps("password")} type="password" autoComplete="current-password" />
          <Checkbox label={t("form.fields.rememberMe.label")} {...register("rememberMe")} />
          <SignInFailure error={failure} />
          <Button type="submit" primary large fluid loading={formState.isSubmitting}>
            {t("form.submit")}
          </Button>
        </FormFields>
      </Resting>
      <Button as={LocalizedLink} to="forgot-password" text primary fluid>
        {t("forgotPassword")}
      </Button>
    </form>
  );
}

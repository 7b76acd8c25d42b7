/*
 * Takes an e-mail address and asks the server to send a link to it. The place above the form shows
 * either a message or the help text. The first message may come from the page before, as when
 * ResetPasswordScreen turns a visitor away because of an expired code. A success message takes the
 * place of the form, while an error message leaves it there, so that another link can be requested
 * at once.
 */
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";
import { requestPath } from "@/core/functions/requestPath";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { Button } from "@/kit/buttons/Button";
import { escapeMarkup } from "@/kit/escapeMarkup";
import { AlertMessages } from "@/kit/feedback/AlertMessages";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { resolveCodes } from "@/kit/fields/resolveCodes";
import { useDraftAcrossLanguages } from "@/kit/fields/useDraftAcrossLanguages";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { AuthPageLayout } from "@/kit/layout/AuthPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { RichText } from "@/kit/RichText";
import { Resting } from "@/kit/saving/Resting";
import { Paragraph } from "@/kit/typography/Paragraph";
import { SignInFailure } from "../SignInFailure";
import styles from "./ForgotPasswordScreen.module.css";
import { type ForgotPasswordFormValues, validateForgotPasswordForm } from "./validateForgotPasswordForm";

/** Sends a link with which a new password can be chosen. */
export function ForgotPasswordScreen() {
  const { t } = useTranslation("forgotPassword");
  const { state } = useLocation();
  const { functionsApiClient } = useFunctionsApi();
  // The navigation state is empty when somebody opens the page directly, hence the fallback. It is
  // read for the first render only; from then on the messages live here.
  const [messages, setMessages] = useState<{ success?: string; error?: string }>(state?.messages ?? {});
  const [failure, setFailure] = useState<unknown>();
  const form = useForm<ForgotPasswordFormValues>({
    defaultValues: { email: "" },
    resolver: resolveCodes(validateForgotPasswordForm),
    mode: "onTouched",
  });
  const { handleSubmit, formState } = form;
  const fieldProps = useFieldProps(form, "forgotPassword:form.fields");
  useDraftAcrossLanguages("forgot-password", form);
  usePageTitle(t("title"));

  // Runs only once the form has passed validateForgotPasswordForm, because handleSubmit stops
  // before it otherwise.
  const submit = async ({ email }: ForgotPasswordFormValues) => {
    // Takes away the failure of an earlier attempt while the new one is running.
    setFailure(undefined);
    try {
      // The answer is not looked at: a request that does not throw counts as sent.
      await functionsApiClient.post(requestPath`/forgotPassword/${email}`);
      // Replaces the whole object, so an error brought along from an expired link disappears
      // together with the form. The typed address is escaped before it goes into the text.
      setMessages({ success: t("linkSent", { email: escapeMarkup(email) }) });
    } catch (error) {
      reportError(error);
      // The messages stay as they were, so the form remains with the typed address and can be sent
      // again. The failure appears above the button.
      setFailure(error);
    }
  };

  // The help text gives way to either kind of message, but an error from submitting does not count
  // as one, since it is kept in failure.
  const blurb =
    messages.success || messages.error ? (
      <AlertMessages messages={messages} />
    ) : (
      <Paragraph centered>
        <RichText>{t("resetHelp")}</RichText>
      </Paragraph>
    );

  // The way back to the login page lies outside the condition, so it is there before and after
  // sending.
  return (
    <AuthPageLayout id="forgot-password" title={t("title")} blurb={blurb}>
      {!messages.success && (
        <form noValidate onSubmit={handleSubmit(submit)}>
          <Resting isBusy={formState.isSubmitting}>
            <FormFields>
              <InputField {...fieldProps("email")} type="email" autoComplete="username" className={styles.email} />
              <SignInFailure error={failure} />
              <Button type="submit" primary large fluid loading={formState.isSubmitting}>
                {t("form.submit")}
              </Button>
            </FormFields>
          </Resting>
        </form>
      )}
      <Button as={LocalizedLink} to="login" text primary fluid>
        {t("backToLogin")}
      </Button>
    </AuthPageLayout>
  );
}

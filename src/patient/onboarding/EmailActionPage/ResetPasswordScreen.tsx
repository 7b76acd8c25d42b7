/*
 * Checks the e-mailed code on arrival, which yields the address it belongs to, then takes a new
 * password and saves it with the same code. Both steps put their errors through findCodeError: a
 * code that is expired or invalid leaves the screen with the reason. Other errors of the first
 * check are merely reported, while those of saving end up at the password field or above the
 * button. After saving, a visitor sees the success message in place of the form, and somebody who
 * is signed in is sent to the logout route with that message.
 */
import { confirmPasswordReset, verifyPasswordResetCode } from "firebase/auth";
import { useEffect, useEffectEvent, useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { isFirebaseError } from "@/core/session/isFirebaseError";
import { Button } from "@/kit/buttons/Button";
import { escapeMarkup } from "@/kit/escapeMarkup";
import { AlertMessages } from "@/kit/feedback/AlertMessages";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { useDraftAcrossLanguages } from "@/kit/fields/useDraftAcrossLanguages";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { AuthPageLayout } from "@/kit/layout/AuthPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { RichText } from "@/kit/RichText";
import { Resting } from "@/kit/saving/Resting";
import { Paragraph } from "@/kit/typography/Paragraph";
import { firebaseAuthFormErrors } from "../firebaseAuthFormErrors";
import { PasswordRequirementsAlertWhenInvalid } from "../PasswordRequirementsAlertWhenInvalid";
import { SignInFailure } from "../SignInFailure";
import { usePasswordPolicy } from "../usePasswordPolicy";
import { useSignOutQuestion } from "../useSignOutQuestion";
import { useLeaveWithError } from "./useLeaveWithError";

interface ResetPasswordScreenProps {
  /**
   * Not empty, since EmailActionPage shows this screen only with a code.
   */
  oobCode: string;
  /** The account had no password so far. */
  passwordCreation: boolean;
}

/** Chooses a new password with the code of an e-mailed link. */
export function ResetPasswordScreen({ oobCode, passwordCreation }: ResetPasswordScreenProps) {
  const { t } = useTranslation(["resetPassword", "createPassword", "common"]);
  // Only the texts differ between the two cases, the Firebase calls are the same. Some texts come
  // from "resetPassword" in both cases, so that namespace has to be loaded for password creation
  // too.
  const namespace = passwordCreation ? "createPassword" : "resetPassword";
  const leaveWithError = useLeaveWithError("forgot-password");
  const { passwordValidationStatus, validatePassword } = usePasswordPolicy();
  const { person, mayLeave } = useSignOutQuestion();
  const navigate = useNavigate();
  const { getRouteByName } = useLocalizedRoutes();
  const [email, setEmail] = useState("");
  const isOtherPerson = Boolean(person && email) && person?.user.email?.toLowerCase() !== email.toLowerCase();
  const [isSaved, setIsSaved] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  const form = useForm({ defaultValues: { newPassword: "" } });
  const { handleSubmit, setError, formState } = form;
  const fieldProps = useFieldProps(form, `${namespace}:form.fields` as const);
  useDraftAcrossLanguages("reset-password", form);
  usePageTitle(t(`${namespace}:title`));

  // Visitors get to the page where they can ask for another link, which shows this reason above
  // its form.
  const leaveForNewLink = (reason: "expired" | "invalid") =>
    leaveWithError(t(`${namespace}:form.fields.oobCode.errors.${reason}`));

  // An effect event sees the current texts and routes without being a dependency. Otherwise a
  // change of language would check the code again.
  const handleRefusal = useEffectEvent((error: unknown) => {
    const reason = findCodeError(error);
    if (reason) leaveForNewLink(reason);
    // Saving the password will tell.
    else reportError(error);
  });
  // This check does not use the code up, so it can still save the password afterwards, even if the
  // effect runs twice.
  useEffect(() => {
    verifyPasswordResetCode(getFirebaseAuth(), oobCode).then(setEmail, (error) => handleRefusal(error));
  }, [oobCode]);

  const submit = async ({ newPassword }: { newPassword: string }) => {
    setFailure(undefined);
    try {
      // Has to come before the password is saved, because saving uses the code up. Whoever
      // declines here keeps the form and a link that still works.
      if (!(await mayLeave())) return;
      await confirmPasswordReset(getFirebaseAuth(), oobCode, newPassword);
      if (!person) return setIsSaved(true);
      // Whoever is here goes as by "Log out": somebody else must not order and write in their name.
      const messages = { success: t(`${namespace}:form.success`) };
      // Replacing the entry keeps the Back button from returning to a form whose code is used up.
      navigate(getRouteByName("logout").path, { replace: true, state: { messages } });
    } catch (error) {
      // The code may have been fine on arrival and have expired while the form was open, so it is
      // looked at again here, before the other reasons.
      const reason = findCodeError(error);
      if (reason) return leaveForNewLink(reason);
      // A password that passed validatePassword can still be refused by the server. That belongs
      // at the field and is not reported as an error.
      if (isTooWeak(error)) return setError("newPassword", { type: "server", message: "weak" });
      reportError(error);
      setFailure(error);
    }
  };

  return (
    <AuthPageLayout
      id="reset-password"
      title={t(`${namespace}:title`)}
      blurb={
        <Paragraph centered>
          <RichText>{t("resetPassword:resetHelp")}</RichText>
        </Paragraph>
      }
    >
      {isSaved ? (
        <AlertMessages messages={{ success: t(`${namespace}:form.success`) }} />
      ) : (
        <form noValidate onSubmit={handleSubmit(submit)}>
          <Resting isBusy={formState.isSubmitting}>
            <FormFields>
              {email && (
                <Paragraph centered>
                  <RichText>{t("resetPassword:whose", { email: escapeMarkup(email) })}</RichText>
                </Paragraph>
              )}
              {isOtherPerson && <AlertMessages messages={{ warning: t("resetPassword:signsOut") }} />}
              {/* Password managers read from it whose password this is. */}
              <input type="email" name="username" autoComplete="username" value={email} readOnly hidden />
              <InputField
                {...fieldProps("newPassword", { validate: validatePassword })}
                type="password"
                autoComplete="new-password"
              />
              <PasswordRequirementsAlertWhenInvalid status={passwordValidationStatus} />
              <SignInFailure error={failure} />
              <Button type="submit" primary large fluid loading={formState.isSubmitting}>
                {t(`${namespace}:form.submit`)}
              </Button>
            </FormFields>
          </Resting>
        </form>
      )}
      <Button as={LocalizedLink} to="login" text primary fluid>
        {t("resetPassword:backToLogin")}
      </Button>
    </AuthPageLayout>
  );
}

/**
 * Looks the Firebase error code up in the shared table. Errors that are not from Firebase, and
 * codes the table does not list, give undefined, which callers take as "not the link's fault".
 */
function findCodeError(error: unknown) {
  const errors: Record<string, { oobCode: "expired" | "invalid" }> = firebaseAuthFormErrors.oobCodeErrors;
  return isFirebaseError(error) ? errors[error.code]?.oobCode : undefined;
}

/**
 * The empty object stands in for codes the table does not list, because "in" throws on undefined.
 */
function isTooWeak(error: unknown) {
  const errors: Record<string, object> = firebaseAuthFormErrors.updatePasswordErrors;
  return isFirebaseError(error) && "newPassword" in (errors[error.code] ?? {});
}

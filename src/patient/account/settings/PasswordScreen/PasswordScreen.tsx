/*
 * Lets a signed-in user change the password, or create one if the account has none. PasswordScreen
 * chooses between the two by the linked sign-in methods. In the form, validation comes first, then
 * changePassword proves the old password to Firebase before it sets the new one. A wrong old
 * password is reported at its field, while other failures end in the general error message.
 */
import { EmailAuthProvider, reauthenticateWithCredential, updatePassword } from "firebase/auth";
import { useId } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { isFirebaseError } from "@/core/session/isFirebaseError";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useToast } from "@/kit/actions/useToast";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { useGoBack } from "@/kit/layout/useGoBack";
import { FormPage } from "../../FormPage";
import { PasswordCreation } from "./PasswordCreation";

/**
 * Counted after trimming: seven letters and a space make eight characters but are still too short.
 */
const shortestPassword = 8;

export function PasswordScreen() {
  const { user } = useAuthenticatedFirebaseAuth().authState;
  // An account can have several providers linked. One with both Google and a password gets the
  // form.
  const hasPassword = user.providerData.some(({ providerId }) => providerId === "password");
  return hasPassword ? <PasswordForm /> : <PasswordCreation email={user.email ?? ""} />;
}

function PasswordForm() {
  const { t } = useTranslation("password");
  const formId = useId();
  const goBack = useGoBack("account");
  const { showSuccess } = useToast();
  const runAction = useAsyncAction();
  const form = useForm({ defaultValues: { oldPassword: "", newPassword: "", newPasswordConfirmation: "" } });
  const fieldProps = useFieldProps(form, "password:form.fields");

  const validateNew = (text: string) => {
    if (!text.trim()) return "required";
    return text.trim().length >= shortestPassword || "tooShort";
  };
  // Compares the texts untrimmed with the current value of the other field, so a trailing space in
  // just one of them gives "doesNotMatch".
  const validateConfirmation = (text: string) => {
    if (!text.trim()) return "required";
    return text === form.getValues("newPassword") || "doesNotMatch";
  };

  // The promise is returned to handleSubmit, which keeps isSubmitting true until it settles; the
  // save button's busy state depends on that.
  const save = form.handleSubmit(({ oldPassword, newPassword }) =>
    runAction(
      async () => {
        if (!(await changePassword(oldPassword, newPassword))) {
          // Ends the action without an exception, so neither the success toast nor the general
          // error appears and the typed values stay.
          return form.setError("oldPassword", { type: "incorrect" }, { shouldFocus: true });
        }
        showSuccess(t("form.messages.success"));
        goBack();
      },
      { messages: { failed: t("form.messages.error") } },
    ),
  );

  return (
    <FormPage
      backRoute="account"
      id="password"
      title={t("title")}
      formId={formId}
      isSaving={form.formState.isSubmitting}
    >
      <form id={formId} noValidate onSubmit={save}>
        <FormFields>
          <InputField {...fieldProps("oldPassword", requiredRule)} type="password" autoComplete="current-password" />
          <InputField
            {...fieldProps("newPassword", { validate: validateNew })}
            type="password"
            autoComplete="new-password"
          />
          <InputField
            {...fieldProps("newPasswordConfirmation", { validate: validateConfirmation })}
            type="password"
            autoComplete="new-password"
          />
        </FormFields>
      </form>
    </FormPage>
  );
}

/** Says whether the old password was right, which the sign-in service wants to see first. */
async function changePassword(oldPassword: string, newPassword: string) {
  const { currentUser } = getFirebaseAuth();
  if (!currentUser) throw new Error("user is not authenticated");
  // The credential below is made of e-mail and password, so an account without an address cannot
  // be checked.
  if (!currentUser.email) throw new Error("user has no email");
  try {
    // Must come before updatePassword: Firebase refuses that call when the last sign-in is too
    // long ago, and this step also proves that the person knows the old password.
    await reauthenticateWithCredential(currentUser, EmailAuthProvider.credential(currentUser.email, oldPassword));
  } catch (error) {
    // Only a wrong password becomes false; a network error, for example, is thrown on to the
    // caller.
    if (isWrongPassword(error)) return false;
    throw error;
  }
  // The new password is passed as typed, since trimming serves only the validation.
  await updatePassword(currentUser, newPassword);
  return true;
}

/**
 * Firebase uses either code for a wrong password, depending on the project's protection against
 * e-mail enumeration.
 */
function isWrongPassword(error: unknown) {
  return isFirebaseError(error) && ["auth/wrong-password", "auth/invalid-credential"].includes(error.code);
}

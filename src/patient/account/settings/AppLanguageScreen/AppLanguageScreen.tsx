/*
 * Shows the languages as radio buttons and keeps the pick in local state until the form is
 * submitted. Submitting first saves the pick on the patient's record, then switches the interface
 * and puts the account page in the chosen language in place of the current pages. The order
 * matters: a save that fails must leave the interface as it was.
 */
import { useIonRouter } from "@ionic/react";
import { type FormEvent, useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { getRouteByName } from "@/core/routes/getRouteByName";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { languages } from "@/kit/language/languages";
import { useGoBack } from "@/kit/layout/useGoBack";
import { useIsPageLeft } from "@/kit/layout/useIsPageLeft";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { MyProfileDocument } from "../../../profile/MyProfile.generated";
import { useMyProfileQuery } from "../../../profile/useMyProfileQuery";
import { FormPage } from "../../FormPage";
import { UpdatePreferredLanguageDocument } from "./AppLanguageScreen.generated";

/** The language of the interface, which the pharmacy then also speaks to the patient. */
export function AppLanguageScreen() {
  const { t, i18n } = useTranslation("account");
  const uid = useOwnUid();
  const formId = useId();
  const router = useIonRouter();
  const language = useLanguage();
  const goBack = useGoBack("account");
  const isPageLeft = useIsPageLeft();
  const { data, error } = useMyProfileQuery({ variables: { uid } });
  const patient = data?.patient_by_pk;
  const saveLanguage = useRecordSave({
    update: UpdatePreferredLanguageDocument,
    now: MyProfileDocument,
    read: (answer) => answer.patient_by_pk,
  });
  const { runAction, isRunning } = useRunningAction();
  // Starts from the language of the interface, not from the preferred_language of the record,
  // which may differ.
  const [choice, setChoice] = useState(language);

  const save = (event: FormEvent) => {
    event.preventDefault();
    runAction(
      async () => {
        // Runs even if the pick equals the current language, because the record may still hold
        // another one.
        if (patient) await saveLanguage(patient, { preferred_language: choice });
        if (choice === language) return goBack();
        // Asked only after the save, which takes time. Whoever left meanwhile keeps the saved
        // preference, but is not pulled back to the account page.
        if (isPageLeft()) return;
        // In the same breath: the old path leads elsewhere in the new language.
        const changed = i18n.changeLanguage(choice);
        // A new stack: nothing leads back to pages of the other language.
        router.push(getRouteByName("account", choice).path, "root", "replace");
        // Awaited last, so that the navigation does not wait for it and a failed change still ends
        // in the error message.
        await changed;
      },
      { messages: { failed: t("error") } },
    );
  };

  // An error counts only when there is no data at all; with data at hand the form stays usable.
  if (!data && error) throw error;

  return (
    <FormPage
      backRoute="account"
      id="app-language"
      title={t("appLanguage")}
      formId={formId}
      isSaving={isRunning}
      loading={!data}
    >
      <form id={formId} onSubmit={save}>
        <ListContainer>
          {languages.map(({ value, label }) => (
            <ListItem key={value} type="radio-button" selected={choice === value} onClick={() => setChoice(value)}>
              <span lang={value}>{label}</span>
            </ListItem>
          ))}
        </ListContainer>
      </form>
    </FormPage>
  );
}

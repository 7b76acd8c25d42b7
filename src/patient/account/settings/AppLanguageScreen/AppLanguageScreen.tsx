import { useMutation } from "@apollo/client/react";
import { useIonRouter } from "@ionic/react";
import { type FormEvent, useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { getRouteByName } from "@/core/routes/getRouteByName";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useGoBack } from "@/kit/layout/useGoBack";
import { useIsPageLeft } from "@/kit/layout/useIsPageLeft";
import { languages } from "@/kit/links/languages";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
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
  const { data } = useMyProfileQuery({ variables: { uid } });
  const [updateLanguage] = useMutation(UpdatePreferredLanguageDocument);
  const { runAction, isRunning } = useRunningAction();
  const [choice, setChoice] = useState(language);

  const save = (event: FormEvent) => {
    event.preventDefault();
    runAction(
      async () => {
        if (data?.patient_by_pk?.preferred_language !== choice) {
          const { data: answer } = await updateLanguage({ variables: { uid, preferredLanguage: choice } });
          if (!answer?.update_patient_by_pk) fail("The language wasn't changed");
        }
        if (choice === language) return goBack();
        if (isPageLeft()) return;
        await i18n.changeLanguage(choice);
        // A new stack: nothing leads back to pages of the other language.
        router.push(getRouteByName("account", choice).path, "root", "replace");
      },
      { messages: { failed: t("error") } },
    );
  };

  return (
    <FormPage backRoute="account" id="app-language" title={t("appLanguage")} formId={formId} isSaving={isRunning}>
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

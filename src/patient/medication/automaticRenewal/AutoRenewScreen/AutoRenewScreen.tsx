/*
 * Shows an active automatic renewal with its parts and a toggle to end it. The toggle only opens a
 * question; confirming it removes the schedule on the server, refetches the medication and goes
 * back. Somebody who arrives without a schedule is redirected to the medication page. Two flags
 * from useDisabling hold that redirect back while, and after, the renewal is ended here, so that
 * goBack is the only navigation.
 */
import { useMutation } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useRefetch } from "@/kit/data/useRefetch";
import { IconTile } from "@/kit/icons/IconTile";
import { RefreshIcon } from "@/kit/icons/pictures";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { PageHeader } from "@/kit/layout/PageHeader";
import { Section } from "@/kit/layout/Section";
import { useGoBack } from "@/kit/layout/useGoBack";
import { useIsPageInFront } from "@/kit/layout/useIsPageInFront";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItemStatic } from "@/kit/lists/specialListItems";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";
import { RichText } from "@/kit/RichText";
import { PageTitle } from "@/kit/typography/PageTitle";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { UnsetPatientRenewalScheduleDocument } from "../../UnsetPatientRenewalSchedule.generated";
import { useAutoRenewFormData } from "../useAutoRenewFormData";
import { AutoRenewActiveSummary } from "./AutoRenewActiveSummary";

/** What comes by itself now: each part can be changed, and the whole ended. */
export function AutoRenewScreen() {
  const { t } = useTranslation("medication");
  // The redirect waits until this page is in front, so that a page lying behind another does not
  // navigate on its own.
  const isInFront = useIsPageInFront();
  const { formData, extraData } = useAutoRenewFormData();
  const { isRunning, isDisabled, disable } = useDisabling();
  // The toggle does not flip when pressed; it sets this and stays on. It shows off only while
  // disabling runs, so dismissing the question needs nothing undone.
  const [isAsked, setIsAsked] = useState(false);
  usePageTitle(t("autoRenew.title"));

  // Whoever disables it here is led back instead: a redirect would leave the list in the history twice.
  const isOff = extraData && !extraData.patient.renewal_schedule && !isRunning && !isDisabled;
  // While the data loads extraData is missing and isOff is not true, so nobody is sent away before
  // the schedule is known.
  if (isOff && isInFront) return <RouteRedirect to="medication" />;

  return (
    <ChildPageLayout id="auto-renew" backRoute="medication" loading={!formData}>
      <PageHeader
        icon={
          <IconTile>
            <RefreshIcon />
          </IconTile>
        }
      >
        <PageTitle>{t("autoRenew.title")}</PageTitle>
      </PageHeader>
      <Section>
        <ListContainer>
          <ListItemStatic type="toggle" isOn={!isRunning} disabled={isRunning} onChange={() => setIsAsked(true)}>
            {t("autoRenew.autoRenewEnabled")}
          </ListItemStatic>
        </ListContainer>
      </Section>
      {formData?.schedule && extraData && (
        <AutoRenewActiveSummary formData={formData} schedule={formData.schedule} extraData={extraData} />
      )}
      <ConfirmDialog
        open={isAsked}
        title={t("autoRenew.autoRenewDisabled.warning.title")}
        dismissLabel={t("autoRenew.autoRenewDisabled.warning.cancel")}
        confirmLabel={t("autoRenew.autoRenewDisabled.warning.disable")}
        onDismiss={() => setIsAsked(false)}
        onConfirm={() => {
          // The question closes first; from then on the disabled toggle shows that work is under
          // way.
          setIsAsked(false);
          disable();
        }}
      >
        <RichText>{t("autoRenew.autoRenewDisabled.warning.message")}</RichText>
      </ConfirmDialog>
    </ChildPageLayout>
  );
}

function useDisabling() {
  const patientUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const refetch = useRefetch<PatientQuery>();
  const goBack = useGoBack("medication");
  // Takes over from isRunning, which ends with the action although this page may still be drawn.
  // Without it, the missing schedule would then set off the redirect on top of goBack.
  const [isDisabled, setIsDisabled] = useState(false);
  const [unsetSchedule] = useMutation(UnsetPatientRenewalScheduleDocument);
  const disable = () =>
    runAction(async () => {
      const { data } = await unsetSchedule({ variables: { patientUid } });
      // An update by primary key that finds no row answers with null and no error, so it has to be
      // checked here.
      if (!data?.update_patient_by_pk) fail("Automatic renewal was not disabled");
      // Set while the action still runs, which leaves no moment with both flags false and the
      // schedule gone.
      setIsDisabled(true);
      // The family's dates went with the schedule.
      await refetch("Medication");
      // Comes after the refetch, so the page returned to already has the new dates.
      goBack();
    });
  return { disable, isRunning, isDisabled };
}

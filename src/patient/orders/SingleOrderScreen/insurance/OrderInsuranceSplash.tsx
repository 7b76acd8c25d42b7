/*
 * Asks how to go on for people without insurance: add one, or note that they have none. Adding
 * just moves on through `onNext`, while the other answer is saved here for all the people at once
 * and then closes the dialog. Both buttons depend on the same running action, so the form can't be
 * opened while the answer is being saved.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Notice } from "@/kit/feedback/Notice";
import { IconTile } from "@/kit/icons/IconTile";
import { ShieldIcon } from "@/kit/icons/pictures";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";
import { useSaveFor } from "../../../account/personalFile/useSaveFor";
import type { UninsuredPerson } from "../getMissingInformation";
import { SetHasNoInsuranceDocument } from "./SetHasNoInsurance.generated";

interface OrderInsuranceSplashProps {
  uninsuredPeople: readonly UninsuredPerson[];
  onNext: () => void;
  onClose: () => void;
}

export function OrderInsuranceSplash({ uninsuredPeople, onNext, onClose }: OrderInsuranceSplashProps) {
  const { t } = useTranslation("insurance");
  const { runAction, isRunning } = useRunningAction();
  const saveFor = useSaveFor();
  const [setHasNoInsurance] = useMutation(SetHasNoInsuranceDocument);

  // Bound to the cancel button, yet it writes data: it isn't a plain way out of the dialog.
  const noteNoInsurance = () =>
    runAction(async () => {
      const uids = uninsuredPeople.map(({ uid }) => uid);
      // Handed over as a function, so that `saveFor` starts the mutation and not this component.
      const save = async () => {
        const { data } = await setHasNoInsurance({ variables: { uids } });
        // An update that matches no row comes back as an empty list and not as an error, so it is
        // turned into a failure here.
        if (!data?.update_patient?.returning.length) fail("Nobody's insurance was changed");
      };
      await saveFor(uids, save, onClose);
      // Has to follow the save: in `OrderAddInsuranceModal` this callback also refetches the
      // order, which should then include the answer.
      onClose();
    });

  return (
    <>
      <PageHeader
        icon={
          <IconTile>
            <ShieldIcon />
          </IconTile>
        }
      >
        <PageTitle>{t("addInsuranceForm.title")}</PageTitle>
      </PageHeader>
      <Paragraph>{t("addInsuranceSplash.callToAction")}</Paragraph>
      <Notice icon="question">{t("addInsuranceSplash.manageInsurance")}</Notice>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{
            type: "button",
            onClick: onNext,
            disabled: isRunning,
            children: t("addInsuranceSplash.addInsurance"),
          }}
          cancel={{
            onClick: noteNoInsurance,
            loading: isRunning,
            children: t("addInsuranceSplash.noInsurance"),
          }}
        />
      </ProcessModalFooter>
    </>
  );
}

/*
 * Lets staff pick an existing client as owner for another one and hands the owner's uid to
 * onSubmit. The picked option stays in local state until the form is submitted; findOwnerFaults
 * then judges it, and either the faults are shown under the search or the uid goes out. Saving
 * itself belongs to the parent, which reports back through isSaving.
 */
import { type FormEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { FieldError } from "@/kit/fields/FieldError";
import { Resting } from "@/kit/saving/Resting";
import type { PatientOption } from "../../../clients/PatientOption";
import { PatientSearchSelect } from "../../../clients/PatientSearchSelect";
import { findOwnerFaults } from "./findOwnerFaults";
import styles from "./statusForms.module.css";

interface SetOwnerFormProps {
  /** Of the client who will depend on the owner. */
  patientUid: string;
  isSaving: boolean;
  onSubmit: (ownerUid: string) => void;
}

/** Who takes care of the client from now on. */
export function SetOwnerForm({ patientUid, isSaving, onSubmit }: SetOwnerFormProps) {
  const { t } = useTranslation("adminClients");
  const [option, setOption] = useState<PatientOption | null>(null);
  // Filled on submit only, so messages from the last attempt stay while another person is picked,
  // until the next submit.
  const [faults, setFaults] = useState<ReturnType<typeof findOwnerFaults>>([]);

  const handleSubmit = (event: FormEvent) => {
    event.preventDefault();
    const found = findOwnerFaults(option?.value, patientUid);
    setFaults(found);
    // Tests found rather than faults, because the state set above changes only with the next
    // render. The uid test also narrows a nullable uid to the string that onSubmit takes.
    if (option?.value.uid && found.length === 0) onSubmit(option.value.uid);
  };

  return (
    <Resting isBusy={isSaving}>
      <form noValidate className={styles.form} onSubmit={handleSubmit}>
        <h3 className={styles.title}>{t("statusButton.setOwnerForm.title")}</h3>
        <PatientSearchSelect
          name="newAccountOwner"
          label={t("statusButton.setOwnerForm.newAccountOwner")}
          className={styles.note}
          // A press outside closes the box around the form: its list stays within.
          menuPortalTarget={null}
          value={option}
          onChange={setOption}
        />
        {faults.length > 0 && (
          <FieldError role="alert">
            {faults.map((fault) => (
              <div key={fault}>{t(`statusButton.setOwnerForm.error.${fault}`)}</div>
            ))}
          </FieldError>
        )}
        <Button compact primary type="submit" loading={isSaving}>
          {t("statusButton.dropReasonForm.submit")}
        </Button>
      </form>
    </Resting>
  );
}

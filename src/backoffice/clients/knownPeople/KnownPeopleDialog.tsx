/*
 * Lists clients who resemble the person being entered, so that staff can pick one of them or
 * create a new client after all. It keeps no state and does no matching: the people arrive with
 * flags that say what agreed, and each button only calls back. Choosing or creating doesn't close
 * the dialog by itself, so the parent has to do so.
 */
import { useTranslation } from "react-i18next";
import { formatPatientIdAndName } from "@/domain/displayIds";
import { Button } from "@/kit/buttons/Button";
import { Modal } from "@/kit/modals/Modal";
import { DateOfBirthWithAge } from "../DateOfBirthWithAge";
import { PatientStatusBadge } from "../PatientStatusBadge";
import type { KnownPerson } from "./findKnownPeople";
import styles from "./KnownPeopleDialog.module.css";

interface KnownPeopleDialogProps {
  people: KnownPerson[];
  /**
   * Adds a notice above the list and changes the label of the create button to say that the
   * address is left out. onCreate gets no argument, so leaving it out is up to the parent.
   */
  isEmailTaken: boolean;
  /**
   * Gets the uid of the person picked. Somebody marked isSomebodyElse has a note in place of the
   * button and can't be picked.
   */
  onChoose: (uid: string) => void;
  onCreate: () => void;
  onClose: () => void;
}

/** Who has the same health insurance number, e-mail address, or birthday and name: one of them may be the person meant. */
export function KnownPeopleDialog({ people, isEmailTaken, onChoose, onCreate, onClose }: KnownPeopleDialogProps) {
  const { t } = useTranslation("adminClients");
  // A match on number or address is spelled out beside the person; one on birthday and name has no
  // note, only the birthday and name themselves to compare.
  return (
    <Modal
      open
      title={t("knownPeople.title")}
      onClose={onClose}
      actions={
        <>
          <Button basic onClick={onClose}>
            {t("common:cancel")}
          </Button>
          <Button basic onClick={onCreate}>
            {t(isEmailTaken ? "knownPeople.createWithoutEmail" : "knownPeople.create")}
          </Button>
        </>
      }
    >
      {isEmailTaken && <p>{t("opsManager:patientsToCall.form.email.errors.already-in-use-no-link")}</p>}
      <ul className={styles.people}>
        {people.map((person) => (
          <li key={person.uid}>
            <div>
              <strong>{formatPatientIdAndName(person)}</strong>{" "}
              {person.status === "DROP" && <PatientStatusBadge status="DROP" />}
              <small>
                {person.birthday && <DateOfBirthWithAge dateOfBirth={person.birthday} />}
                {person.hasNumber && <span>{t("knownPeople.sameNumber")}</span>}
                {person.hasEmail && <span>{t("knownPeople.sameEmail")}</span>}
              </small>
            </div>
            {person.isSomebodyElse ? (
              <span>{t("knownPeople.somebodyElse")}</span>
            ) : (
              <Button compact primary onClick={() => onChoose(person.uid)}>
                {t("knownPeople.choose")}
              </Button>
            )}
          </li>
        ))}
      </ul>
    </Modal>
  );
}

/*
 * Lists the main errands of the home page as large buttons. Those that have a page of their own
 * are localized links, while adding a prescription or a dependent is a button that runs the
 * function of a shared hook. Nothing is loaded or stored here.
 */
import { useTranslation } from "react-i18next";
import { CameraIcon, PeopleIcon, RefreshIcon, StethoscopeIcon, TruckIcon } from "@/kit/icons/pictures";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { useAddDependent } from "../../account/dependents/useAddDependent";
import { useAddMedication } from "../../medication/useAddMedication";
import { useProgramEnrollments } from "../../profile/ProgramEnrollmentsProvider";
import styles from "./HomeActions.module.css";

/** The errands that patients come for, each one press away. */
export function HomeActions() {
  const { t } = useTranslation("common");
  // Changes only the words on the last button; what the press does is the same for both kinds of
  // account.
  const { isB2b } = useProgramEnrollments();
  // Handed to onClick as it is, so it is called with the click event as its argument.
  const addMedication = useAddMedication();
  const { addDependent } = useAddDependent();

  return (
    <ul className={styles.actions}>
      <li>
        <LocalizedLink to="medication" className={styles.action}>
          <RefreshIcon />
          {t("home.renewMyMedication")}
        </LocalizedLink>
      </li>
      <li>
        <LocalizedLink to="orders" className={styles.action}>
          <TruckIcon />
          {t("home.trackMyOrders")}
        </LocalizedLink>
      </li>
      <li>
        <button type="button" className={styles.action} onClick={addMedication}>
          <CameraIcon />
          {t("home.addAPrescription")}
        </button>
      </li>
      <li>
        <LocalizedLink to="follow-ups" className={styles.action}>
          <StethoscopeIcon />
          {t("home.getAConsultation")}
        </LocalizedLink>
      </li>
      <li>
        <button type="button" className={styles.action} onClick={addDependent}>
          <PeopleIcon />
          {t(isB2b ? "home.addABusinessClient" : "home.addAFamilyMember")}
        </button>
      </li>
    </ul>
  );
}

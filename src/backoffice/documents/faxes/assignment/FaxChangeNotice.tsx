/*
 * Compares the fax from when the window opened with the fax as it stands, and shows the current
 * type, status and account if they differ.
 */
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { Notice } from "@/kit/feedback/Notice";
import type { fax_detailsFragment } from "../Fax.generated";
import { FaxAccountLabel } from "../FaxAccountLabel";
import styles from "./FaxChangeNotice.module.css";

/** Tells somebody who is about to assign a fax that somebody else was faster. */
export function FaxChangeNotice({ before, now }: Record<"before" | "now", fax_detailsFragment>) {
  const { t } = useTranslation("adminFaxes");
  // Only what the form decides counts, so a fax that was merely printed raises no warning.
  // Accounts are compared by uid, and two missing ones are equal.
  const isSame = now.type === before.type && now.status === before.status && now.account?.uid === before.account?.uid;
  if (isSame) return null;

  return (
    <Notice type="warning" icon="warning" title={t("changedMeanwhile")} className={styles.notice}>
      {now.type && `${titleCase(now.type)}, `}
      {titleCase(now.status)} {now.account && <FaxAccountLabel account={now.account} />}
    </Notice>
  );
}

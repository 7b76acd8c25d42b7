import { useState } from "react";
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { Notice } from "@/kit/feedback/Notice";
import { type fax_detailsFragment, SingleFaxDocument } from "../Fax.generated";
import { FaxAccountLabel } from "../FaxAccountLabel";
import styles from "./FaxChangeNotice.module.css";

/** Tells somebody who is about to assign a fax that somebody else was faster. */
export function FaxChangeNotice({ fax }: { fax: fax_detailsFragment }) {
  const { t } = useTranslation("adminFaxes");
  const [before] = useState(fax);
  const { data } = useLiveQuery(SingleFaxDocument, { variables: { id: fax.id } });
  const now = data?.fax;
  if (!now || (now.status === before.status && now.account?.uid === before.account?.uid)) return null;

  return (
    <Notice type="warning" icon="warning" title={t("changedMeanwhile")} className={styles.notice}>
      {titleCase(now.status)} {now.account && <FaxAccountLabel account={now.account} />}
    </Notice>
  );
}

import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { IconButton } from "@/kit/buttons/IconButton";
import { CountBadge } from "@/kit/feedback/CountBadge";
import { FaxIcon } from "@/kit/icons/pictures";
import { lazyPart } from "@/kit/late/lazyPart";
import { Popover } from "@/kit/modals/Popover";
import { UnprocessedFaxesDocument } from "./UnprocessedFaxesNotifier.generated";
import styles from "./UnprocessedFaxesNotifier.module.css";

const UnprocessedFaxList = lazyPart(async () => (await import("./UnprocessedFaxList")).UnprocessedFaxList);

/** How many received faxes wait for somebody, and the list of them. */
export function UnprocessedFaxesNotifier() {
  const { t } = useTranslation("adminFaxes");
  const { data, previousData } = useQuery(UnprocessedFaxesDocument, {
    pollInterval: 30_000,
    skipPollAttempt: () => document.hidden,
  });
  // One that was just assigned leaves at once: its record in the cache tells, before the next answer does.
  const faxes = (data ?? previousData)?.fax.filter(({ status }) => status === "NEW" || status === "AI_ASSIGNED");
  if (!faxes) return null;

  const picture = (
    <span className={styles.picture}>
      <FaxIcon />
      {faxes.length > 0 && <CountBadge className={styles.count}>{faxes.length}</CountBadge>}
    </span>
  );
  return (
    <Popover
      placement="bottom-end"
      width={350}
      aria-label={t("inbound.title")}
      trigger={<IconButton label={`${t("inbound.title")} (${faxes.length})`} icon={picture} />}
    >
      {(close) => <UnprocessedFaxList faxes={faxes} onClose={close} />}
    </Popover>
  );
}

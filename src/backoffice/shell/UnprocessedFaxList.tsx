/*
 * Lists received faxes and holds the one window in which a fax is assigned. An item's `onAssign`
 * stores the fax with its place, which opens the window; closing clears that state, and the
 * effect's cleanup then moves the focus.
 */
import { useEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { CalmList } from "@/kit/lists/CalmList";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { fax_detailsFragment } from "../documents/faxes/Fax.generated";
import { UnprocessedFaxItem } from "../documents/faxes/UnprocessedFaxItem";
import styles from "./UnprocessedFaxList.module.css";

const FaxAssignmentModal = lazyDialog(
  async () => (await import("../documents/faxes/assignment/FaxAssignmentModal")).FaxAssignmentModal,
);

interface UnprocessedFaxListProps {
  faxes: readonly fax_detailsFragment[];
  onClose: () => void;
}

export function UnprocessedFaxList({ faxes, onClose }: UnprocessedFaxListProps) {
  const { t } = useTranslation("adminCommon");
  // Not in its item: that one goes as soon as somebody has assigned the fax, and would take the window along.
  const [opened, setOpened] = useState<{ fax: fax_detailsFragment; place: number }>();
  const list = useRef<HTMLUListElement>(null);

  // Whoever has assigned one goes on with the next, which has taken its place.
  useEffect(() => {
    // Caught while the item is still in the list, since afterwards the same place holds another
    // one.
    const item = opened && list.current?.children[opened.place];
    return () => {
      // An item that is still there was not taken off the list, so the focus is left alone.
      if (!item || item.isConnected) return;
      // When place 2 of 0 to 4 goes, the former 3 has moved there; when 4 goes, the new last one
      // is taken. An emptied list gives nothing to focus.
      const next = list.current?.children[opened.place] ?? list.current?.lastElementChild;
      next?.querySelector("button")?.focus();
    };
  }, [opened]);

  return (
    <>
      <CalmList ref={list} rows={faxes} about="faxes" getKey={({ id }) => id} className={styles.list}>
        {(fax, place) => <UnprocessedFaxItem fax={fax} onAssign={() => setOpened({ fax, place })} />}
      </CalmList>
      <Button as={LocalizedLink} to="admin-send-fax" primary fluid onClick={onClose}>
        {t("menu.faxes.sendAFax")}
      </Button>
      {opened && <FaxAssignmentModal key={opened.fax.id} fax={opened.fax} onClose={() => setOpened(undefined)} />}
    </>
  );
}

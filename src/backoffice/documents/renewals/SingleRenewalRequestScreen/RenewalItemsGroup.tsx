/*
 * Shows one person's renewal items in a panel with a table to tick them and a menu to mark the
 * ticked ones. The ticks live in the group and are shared with the column hook, which draws the
 * checkboxes. Opening the menu keeps a copy of the items as they were, and marking sends those
 * statuses along, so that an item which a colleague has changed differently in the meantime is
 * noticed and reported as ChangedMeanwhile.
 */
import { useMutation } from "@apollo/client/react";
import { type Dispatch, type SetStateAction, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { toggleItem } from "@/core/utilities/arrayHelpers";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Tag } from "@/kit/feedback/Tag";
import { ChevronRightIcon } from "@/kit/icons/pictures";
import { AccordionPanel } from "@/kit/layout/AccordionPanel";
import { DropdownMenu } from "@/kit/modals/DropdownMenu";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { TableCheckbox } from "@/kit/table/TableCheckbox";
import type { config_prescription_renewal_request_item_status_enum } from "@/schema/generated/enumerations";
import { FamilyMember } from "../../../clients/FamilyMember";
import { MedicationLink } from "../../../medication/MedicationLink";
import { renewalItemStatusColors, renewalItemStatuses } from "../renewalItemStatuses";
import { getMedication, type RenewalItem } from "./getRenewalPeople";
import { UpdatePrescriptionRenewalRequestItemsStatusDocument } from "./SingleRenewalRequestScreen.generated";
import styles from "./SingleRenewalRequestScreen.module.css";

interface RenewalItemsGroupProps {
  fullName: string;
  /** What the person is to whoever asked. */
  role: string;
  items: readonly RenewalItem[];
}

/** What is to be renewed for one person. Staff tick what a doctor has answered and mark it together. */
export function RenewalItemsGroup({ fullName, role, items }: RenewalItemsGroupProps) {
  const { t } = useTranslation("adminPrescriptionRenewals");
  const { runAction, isRunning } = useRunningAction();
  const [updateStatus] = useMutation(UpdatePrescriptionRenewalRequestItemsStatusDocument);
  const [ticked, setTicked] = useState<string[]>([]);
  // Ticks are kept as ids and may outlast their items when the list changes. Only those still in
  // the list are counted and sent.
  const selected = ticked.filter((id) => items.some((item) => item.id === id));
  // A colleague may mark the same while the menu is open.
  const [seen, setSeen] = useState(items);

  // Compares with the items as they stood when the menu was opened, not with the latest ones,
  // because the choice was made on what was visible then.
  const mark = async (status: config_prescription_renewal_request_item_status_enum) => {
    const marked = seen.filter(({ id }) => selected.includes(id));
    // An item may still have the status that was seen, or already the one chosen. For one seen as
    // IN_PROGRESS and now marked RENEWED, a colleague's RENEWED does no harm, but their REFUSED no
    // longer fits the condition. Fewer records than selected then come back, which raises the
    // error below.
    const unchanged = marked.map((item) => ({ id: { _eq: item.id }, status: { _in: [item.status, status] } }));
    const { data } = await updateStatus({ variables: { ids: selected, unchanged, status } });
    // The page shows what a colleague has marked meanwhile.
    if (data?.update_prescription_renewal_request_item?.returning.length !== selected.length)
      throw new ChangedMeanwhile();
  };

  return (
    <AccordionPanel
      defaultOpen
      title={<FamilyMember fullName={fullName} role={role} />}
      rightContent={
        <DropdownMenu
          label={t("medication.markSelection")}
          placement="bottom-end"
          disabled={selected.length === 0 || isRunning}
          onOpen={() => setSeen(items)}
          items={renewalItemStatuses.map((status) => ({
            key: status,
            label: <StatusTag status={status} />,
            // The ticks are cleared as the last step of the action and not inside mark, which
            // throws when a colleague was faster.
            onClick: () => runAction(() => mark(status), { finally: () => setTicked([]) }),
          }))}
        />
      }
    >
      <DataTable columns={useItemColumns(ticked, setTicked, selected.length)} data={items} />
    </AccordionPanel>
  );
}

/**
 * Takes the count of selected items separately, because ticked may still hold ids of items that
 * have left the list.
 */
function useItemColumns(
  ticked: string[],
  setTicked: Dispatch<SetStateAction<string[]>>,
  selectedCount: number,
): DataTableColumn<RenewalItem>[] {
  const { t } = useTranslation("adminCommon");
  const language = useLanguage();

  // The ticks and their count are dependencies since the checkboxes and the header read them.
  // Without them the table would go on showing old ticks.
  return useMemo(
    () => [
      {
        id: "select",
        Header: `(${selectedCount})`,
        width: "1%",
        // The checkbox has no visible text, so the medication's name and strength serve as its
        // label for screen readers.
        accessor: (row) => (
          <div className={styles.select}>
            <TableCheckbox
              checkboxProps={{
                "aria-label": getMedicationDisplay(getMedication(row)).getNameWithStrength(language),
                checked: ticked.includes(row.id),
                // Works from the latest ticks and not from those of the last render, so that quick
                // clicks one after the other don't undo each other.
                onChange: () => setTicked((before) => toggleItem(before, row.id)),
              }}
            />
          </div>
        ),
      },
      {
        id: "medication",
        Header: t("medication.title"),
        accessor: (row) => {
          const medication = getMedication(row);
          return <MedicationLink medication={medication} to={`medication/${medication.id}`} />;
        },
        wraps: true,
      },
      {
        id: "status",
        Header: t("medication.status"),
        accessor: (row) => <StatusTag status={row.status} />,
      },
      { id: "details", width: "1%", Cell: () => <ChevronRightIcon width={18} height={18} /> },
    ],
    [t, language, ticked, setTicked, selectedCount],
  );
}

/**
 * Used both in the menu and in the table, so a status has the same colour and wording where it is
 * chosen and where it is shown.
 */
function StatusTag({ status }: { status: config_prescription_renewal_request_item_status_enum }) {
  const { t } = useTranslation("adminPrescriptionRenewals");
  return <Tag type={renewalItemStatusColors[status]}>{t(`prescriptionRenewalStatusEnum.${status}`)}</Tag>;
}

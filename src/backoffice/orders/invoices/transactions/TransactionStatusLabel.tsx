/*
 * Shows the status of a payment as a coloured tag. A payment with an error code gets an info icon
 * in its tag and a popover that gives the code and message on hover.
 */
import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import { InfoIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { admin_transaction_fieldsFragment } from "../OrderInvoice.generated";

const types: Record<string, TagType> = { COMPLETED: "success", ERROR: "danger" };

/** What became of a payment and, when it failed, why. */
export function TransactionStatusLabel({ transaction }: { transaction: admin_transaction_fieldsFragment }) {
  const { transaction_status, error_code, error_message } = transaction;
  const status = transaction_status ?? "PENDING";
  // A missing status has become PENDING by now. `types` doesn't list it, so it gets "default",
  // like any other status that isn't listed.
  const type = types[status] ?? "default";
  if (!error_code) return <Tag type={type}>{titleCase(status)}</Tag>;

  return (
    <Popover
      inverted
      opensOn="hover"
      trigger={
        <Tag type={type}>
          <InfoIcon className="orpix-icon" /> {titleCase(status)}
        </Tag>
      }
    >
      <strong>{error_code}:</strong> {error_message}
    </Popover>
  );
}

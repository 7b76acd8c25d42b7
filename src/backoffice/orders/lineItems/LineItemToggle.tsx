/*
 * A checkbox that puts a medication into an order or takes it out, and shows the result before the
 * server has answered. A click goes through runAction to a function that picks adding or removing
 * by the row's present state. Both give Apollo an optimistic answer, and the box is ticked by the
 * row it is given, not by state of its own. A TypeError is passed on to runAction, while other
 * failures are kept and thrown by the next render.
 */
import { useMutation } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { TableCheckbox } from "@/kit/table/TableCheckbox";
import { isOrdered, type OrderRow } from "./getOrderRows";
import { DeleteOrderLineItemDocument, UpsertOrderLineItemDocument } from "./OrderLineItem.generated";

interface LineItemToggleProps {
  orderId: number;
  row: OrderRow;
  disabled: boolean;
}

/** Puts a medication into the order, or takes it out. A line is never lost: it comes back with what it had. */
export function LineItemToggle({ orderId, row, disabled }: LineItemToggleProps) {
  const { t } = useTranslation("common");
  const language = useLanguage();
  const [failure, setFailure] = useState<unknown>();
  const [addLine, adding] = useMutation(UpsertOrderLineItemDocument);
  const [removeLine, removing] = useMutation(DeleteOrderLineItemDocument);
  const runAction = useAsyncAction();
  // Covers both mutations, so that a removal can't begin while the line is still being added, or
  // the other way round.
  const isRunning = adding.loading || removing.loading;
  // Nobody knows any more what the order holds.
  if (failure) throw failure;

  const change = async () => {
    try {
      await (isOrdered(row) ? remove(row.item.id) : add());
    } catch (error) {
      // Without a network the page waits for it, and then shows by itself what was stored.
      if (error instanceof TypeError) throw error;
      // Kept in state so that the render throws it: an error boundary catches what a render
      // throws, but not what an event handler does.
      setFailure(error);
    }
  };

  const add = async () => {
    const { medication } = row;
    const { requested_quantity, packaging, schedule } = medication;
    const line = {
      id: crypto.randomUUID(),
      requested_quantity,
      packaging,
      schedule,
      deleted_at: null,
      quantity_served: null,
    };
    const { data } = await addLine({
      variables: { object: { ...line, order_id: orderId, medication_id: medication.id } },
      // An order has one line for each medication.
      context: { isHarmlessTwice: true },
      optimisticResponse: {
        insert_order_line_item_one: {
          __typename: "order_line_item",
          ...line,
          created_at: new Date().toISOString(),
          medication: { all_prescriptions: [], last_renewal_item: [], ...medication },
          drug: medication.drug,
          invoice_line_items: [],
        },
      },
      // Apollo runs this for the optimistic line, and again for the real answer once the
      // optimistic one is dropped. It stores the line by itself, but can't know that the order's
      // list should hold it, so the reference is added by hand.
      update: (cache, answer) => {
        const added = answer.data?.insert_order_line_item_one;
        if (!added) return;
        cache.modify<{ line_items: readonly { __ref: string }[] }>({
          id: cache.identify({ __typename: "order", id: orderId }),
          fields: {
            line_items: (lines) => {
              const __ref = cache.identify({ __typename: added.__typename, id: added.id })!;
              // The answer may be a line that the list already holds, such as one that was taken
              // out before. With lines a and b, an answer for b leaves the list alone, and one for
              // c makes it a, b, c.
              return lines.some((line) => line.__ref === __ref) ? lines : [...lines, { __ref }];
            },
          },
        });
      },
    });
    if (!data?.insert_order_line_item_one) fail("The medication wasn't added");
  };

  const remove = async (id: string) => {
    // Needs no update function: type name and id lead Apollo to the stored line, and its new
    // deleted_at is enough for isOrdered to turn false. The line stays in the order's list.
    const { data } = await removeLine({
      variables: { id },
      optimisticResponse: {
        update_order_line_item_by_pk: { __typename: "order_line_item", id, deleted_at: new Date().toISOString() },
      },
    });
    if (!data?.update_order_line_item_by_pk) fail("The medication wasn't removed");
  };

  return (
    <TableCheckbox
      checkboxProps={{
        "aria-label": getMedicationDisplay(row.medication).getNameWithStrength(language),
        checked: isOrdered(row),
        disabled: disabled || isRunning,
        onChange: () => runAction(change, { messages: { error: t("signInFailure.network") } }),
      }}
    />
  );
}

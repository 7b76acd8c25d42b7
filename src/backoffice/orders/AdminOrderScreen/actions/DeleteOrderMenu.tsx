/*
 * Offers permanent deletion as the single entry of a dropdown menu. The entry asks for
 * confirmation first and then runs the mutation, during which the menu is disabled, so it can't be
 * started twice from here. Success needs no step of its own in this component.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { TrashIcon } from "@/kit/icons/pictures";
import { DropdownMenu } from "@/kit/modals/DropdownMenu";
import { DeleteOrderDocument } from "./OrderActions.generated";

/** Behind a menu, where nobody presses it by chance. */
export function DeleteOrderMenu({ orderId }: { orderId: number }) {
  const { t } = useTranslation(["adminOrders", "common"]);
  const { runAction, isRunning } = useRunningAction();
  const [deleteOrder] = useMutation(DeleteOrderDocument);

  const remove = async () => {
    const { data } = await deleteOrder({ variables: { orderId } });
    // An answer without the order also counts as a failure, though the request itself went
    // through. Otherwise the action would end as if it had worked.
    if (!data?.update_order_by_pk) fail("The order wasn't deleted");
  };

  return (
    <DropdownMenu
      label={null}
      aria-label={t("adminOrders:moreActions")}
      placement="bottom-end"
      disabled={isRunning}
      items={[
        {
          key: "delete",
          icon: <TrashIcon />,
          label: t("adminOrders:deletePermanently"),
          // Refusing the question stops the chain before runAction. A failed deletion is reported
          // with its own message.
          onClick: () =>
            window.confirm(t("adminOrders:deletePermanentlyConfirmation")) &&
            runAction(remove, { messages: { error: t("adminOrders:deleteOrder.failure") } }),
        },
      ]}
    />
  );
}

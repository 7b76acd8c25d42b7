/*
 * Offers a menu with one item for each way to confirm an order and reports the choice to its
 * parent, which also tells it when a confirmation is running.
 */
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { CheckCircleIcon } from "@/kit/icons/pictures";
import { DropdownMenu } from "@/kit/modals/DropdownMenu";
import { type ConfirmationMethod, confirmationMethods } from "../lifecycle/confirmationMethods";

interface ConfirmOrderDropdownProps {
  onConfirmOrder: (method: ConfirmationMethod) => void;
  isConfirming: boolean;
}

/** Confirms the order, once staff say how the patient agreed to it. */
export function ConfirmOrderDropdown({ onConfirmOrder, isConfirming }: ConfirmOrderDropdownProps) {
  const { t } = useTranslation("adminOrders");
  const label = (
    <>
      <CheckCircleIcon /> {t("confirmTheOrder")}
    </>
  );
  // A loading button with the same label replaces the menu, so no second method can be chosen
  // meanwhile.
  if (isConfirming) {
    return (
      <Button primary fluid loading>
        {label}
      </Button>
    );
  }
  return (
    <DropdownMenu
      primary
      label={label}
      items={confirmationMethods.map((method) => ({
        key: method,
        label: t(`confirmationMethod.${method}`),
        onClick: () => onConfirmOrder(method),
      }))}
    />
  );
}

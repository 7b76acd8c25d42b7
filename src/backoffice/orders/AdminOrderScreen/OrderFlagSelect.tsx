/*
 * Lets staff pick one flag for the order's stage, or none. The select needs a real option for
 * "none", so null from the caller becomes the option "NONE" on the way in, and "NONE" becomes null
 * again on the way out.
 */
import { useTranslation } from "react-i18next";
import { type StatusOption, StatusSelect } from "@/kit/fields/StatusSelect";
import type { config_order_flag_enum } from "@/schema/generated/enumerations";
import type { OrderStageMeta } from "../lifecycle/orderMachine";

interface OrderFlagSelectProps {
  currentlyRaisedFlag: config_order_flag_enum | null;
  /**
   * Both the flags to choose from and the label and highlight of "none" depend on the stage.
   */
  flags: NonNullable<OrderStageMeta["flags"]>;
  /** Null takes the flag away. */
  onChangeFlag: (flag: config_order_flag_enum | null) => void;
  isProcessing: boolean;
}

/** What holds the order up in its stage, if anything does. */
export function OrderFlagSelect({ currentlyRaisedFlag, flags, onChangeFlag, isProcessing }: OrderFlagSelectProps) {
  const { t } = useTranslation("adminOrders");
  // Kept apart from the list because it is also the fallback value: null matches no option's
  // value, and so ends up here.
  const noFlag: StatusOption<"NONE"> = {
    value: "NONE",
    label: t(`lifecycle.${flags.none.lifecycleTranslationKey}`),
    highlight: flags.none.highlight,
  };
  // "NONE" comes first, then the stage's flags in their given order, with the warning highlight on
  // all of them.
  const options: StatusOption<config_order_flag_enum | "NONE">[] = [
    noFlag,
    ...flags.available.map((flag) => ({ value: flag, label: t(`lifecycle.${flag}`), highlight: "warning" as const })),
  ];

  return (
    <StatusSelect
      framed
      aria-label={t("status")}
      options={options}
      // A flag of another stage counts as none.
      value={options.find(({ value }) => value === currentlyRaisedFlag) ?? noFlag}
      isLoading={isProcessing}
      onChange={(option) => onChangeFlag(!option || option.value === "NONE" ? null : option.value)}
    />
  );
}

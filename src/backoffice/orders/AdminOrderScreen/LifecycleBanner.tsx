/*
 * Reads the order's state and draws either a notice, or the flag select with the menu for
 * confirming, or nothing. Both controls send events to the state service, and the state that
 * results decides what is drawn next.
 */
import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import { CardSection } from "@/kit/layout/Card";
import { mergeStateMeta } from "../lifecycle/orderMachine";
import { useOrderState, useOrderStateService } from "../lifecycle/useOrderState";
import { ConfirmOrderDropdown } from "./ConfirmOrderDropdown";
import styles from "./LifecycleBanner.module.css";
import { OrderFlagSelect } from "./OrderFlagSelect";

/** What the order waits for, and the step that brings it forward. */
export function LifecycleBanner() {
  const { t } = useTranslation("adminOrders");
  const lifecycle = useOrderStateService();
  const state = useOrderState((snapshot) => snapshot);
  const { notice, flags } = mergeStateMeta(state);

  // A notice wins: where the state carries both, its flags aren't shown.
  if (notice) {
    return (
      <Notice
        type={notice.type}
        icon={notice.icon}
        title={t(`lifecycle.${notice.lifecycleTranslationKey}`)}
        className={styles.notice}
      />
    );
  }
  if (!flags) return null;

  // These details go along as seen with a new flag, to tell which order staff had before them.
  const { orderDetails } = state.context;
  // Checked apart from can, so that the menu stays in place to show its loading button during a
  // confirmation.
  const isConfirming = state.matches({ CONFIRMATION: "CONFIRMING" });
  return (
    <CardSection className={styles.steps}>
      <OrderFlagSelect
        currentlyRaisedFlag={orderDetails.flag}
        flags={flags}
        isProcessing={state.hasTag("processing")}
        onChangeFlag={(flag) => lifecycle.send({ type: "UPDATE_FLAG", flag, seen: orderDetails })}
      />
      {(isConfirming || state.can({ type: "CONFIRM_ORDER", method: "OTHER" })) && (
        <ConfirmOrderDropdown
          isConfirming={isConfirming}
          onConfirmOrder={(method) => lifecycle.send({ type: "CONFIRM_ORDER", method })}
        />
      )}
    </CardSection>
  );
}

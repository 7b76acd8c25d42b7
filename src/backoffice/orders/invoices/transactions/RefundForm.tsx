/*
 * Asks for the amount to give back, and for a code where the refund was made by hand. It knows
 * nothing of how a refund is carried out: onRefund does that, and the form closes once it
 * resolves. While that runs, fields and buttons are locked. It also closes by itself when what it
 * was opened for is outdated, unless something was typed.
 */
import { useEffect, useEffectEvent, useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { CurrencyInput } from "@/kit/fields/CurrencyInput";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import styles from "./RefundForm.module.css";

export interface RefundValues {
  /** Cents. */
  amount: number;
  /** What PayPal calls the refund. */
  external_id: string;
}

interface RefundFormProps {
  /**
   * Cents, like the proposed amount; the most that the box accepts.
   */
  amountAvailableForRefund: number;
  /** What the box begins with. */
  proposedAmount: number;
  /** Something else is to be given back than when the form opened. */
  isOutdated?: boolean;
  /** Asks for PayPal's code, too. */
  isByHand?: boolean;
  /** The form stays open when it rejects. */
  onRefund: (values: RefundValues) => Promise<unknown>;
  /**
   * Called on cancel, after a refund that succeeded, and when the form is outdated.
   */
  onClose: () => void;
}

/** How much of a payment is given back. */
export function RefundForm({
  amountAvailableForRefund,
  proposedAmount,
  isOutdated,
  isByHand,
  onRefund,
  onClose,
}: RefundFormProps) {
  const { t } = useTranslation(["adminOrders", "common"]);
  const { runAction, isRunning } = useRunningAction();
  const id = useId();
  // Default values are read once, so a proposal that changes later doesn't overwrite the box.
  const form = useForm<RefundValues>({ defaultValues: { amount: proposedAmount, external_id: "" } });
  const fieldProps = useFieldProps(form, "adminOrders:invoice.transactions.refund.form.fields");

  // Has to be read while rendering: react-hook-form tracks just the state that a component reads.
  const { isDirty } = form.formState;
  // Whoever has typed a code has given the money back already.
  const isOver = isOutdated && !isDirty;
  // Callers may pass a new function with each render. As an effect event it is up to date without
  // being a dependency of the effect below.
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (isOver) close();
  }, [isOver]);

  const refund = (values: RefundValues) =>
    runAction(async () => {
      // Closing must wait for this: a rejection skips it, and the values stay for another try.
      await onRefund(values);
      onClose();
    });
  // Gives true, or the name of the rule that was broken. With 383 available, 0 gives "minimum",
  // 384 gives "maximum", and 383 passes.
  const checkAmount = (cents: number) => {
    if (cents < 1) return "minimum";
    return cents <= amountAvailableForRefund || "maximum";
  };

  // The browser's own checks are off, so handleSubmit decides whether refund runs.
  return (
    <FormProvider {...form}>
      <form noValidate className={styles.form} onSubmit={form.handleSubmit(refund)}>
        <CurrencyInput {...fieldProps("amount", { validate: checkAmount })} id={`${id}-amount`} disabled={isRunning} />
        {isByHand && (
          <InputField
            {...fieldProps("external_id", requiredRule)}
            id={`${id}-code`}
            placeholder={t("adminOrders:invoice.transactions.refund.form.fields.external_id.placeholder")}
            disabled={isRunning}
          />
        )}
        <div className={styles.buttons}>
          <Button basic disabled={isRunning} onClick={onClose}>
            {t("common:cancel")}
          </Button>
          <Button primary type="submit" loading={isRunning}>
            {t("adminOrders:invoice.transactions.refund.form.refund")}
          </Button>
        </div>
      </form>
    </FormProvider>
  );
}

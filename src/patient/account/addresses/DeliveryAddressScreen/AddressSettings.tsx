/*
 * Edits or deletes one saved address. Saving goes through `useNewAddressForm`, which calls
 * `finish` with the new address's id; `finish` then puts the replaced address away and goes back.
 * Deleting asks first, then puts the address away in favor of another from the book. Both paths
 * wait for `followEdited` before they read `edited.address`, so they act on the address as it
 * stands by then.
 */
import { useId, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useToast } from "@/kit/actions/useToast";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Notice } from "@/kit/feedback/Notice";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { Section } from "@/kit/layout/Section";
import { useGoBack } from "@/kit/layout/useGoBack";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";
import { DeliveryAddressForm } from "../DeliveryAddressForm";
import type { address_fieldsFragment } from "../GetAddresses.generated";
import { putDefaultFirst } from "../putDefaultFirst";
import { useNewAddressForm } from "../useNewAddressForm";
import { usePutAddressAway } from "../usePutAddressAway";

interface AddressSettingsProps {
  address: address_fieldsFragment;
  isDefault: boolean;
}

/** A change makes a new address in place of the old one, with which orders may have been confirmed. */
export function AddressSettings({ address, isDefault }: AddressSettingsProps) {
  const { t } = useTranslation("deliveryAddresses");
  const goBack = useGoBack("delivery-addresses");
  const putAddressAway = usePutAddressAway();
  const { showSuccess } = useToast();
  const { runAction, isRunning } = useRunningAction();
  // Links the save button in the page's footer to the form, which it is not inside of.
  const formId = useId();
  const [isAsked, setIsAsked] = useState(false);
  /** Saved already, should the second half of the change have to be tried again. */
  const replacement = useRef<number>(undefined);

  const finish = async (nextAddressId: number) => {
    // What was typed since the first try made another address.
    const outdated = replacement.current;
    // Noted before the steps that can fail, so that a second try still knows which address the
    // first one made.
    replacement.current = nextAddressId;
    // On a slow line another device may have changed it since the press.
    await followEdited();
    // Suppose address 5 was saved as 8, but putting 5 away failed, and a changed second try made
    // 9. Then `outdated` is 8 and the edited one 5, and both give way to 9. An id equal to the new
    // one is skipped, or the address just saved would itself be put away.
    for (const id of [outdated, edited.address?.id]) {
      if (id && id !== nextAddressId) await putAddressAway({ id, nextAddressId });
    }
    showSuccess(t("form.messages.success"));
    goBack();
  };
  // `finish` uses `edited` and `followEdited` before they are declared. That works because it runs
  // after a save, when this call has long returned.
  const { form, onSubmit, edited, followEdited } = useNewAddressForm({
    isDefault,
    replaced: address,
    onSuccess: finish,
  });
  // React Hook Form tracks the parts of `formState` that are read during a render, so `isDirty` is
  // read here and not first inside `save`.
  const { isSubmitting, isDirty } = form.formState;

  const save = form.handleSubmit(async (values) => {
    // An unchanged form makes no new address and simply leaves. If there is no edited address any
    // more, even unchanged values are saved.
    if (!isDirty && edited.address) return goBack();
    await onSubmit(values);
  });

  const remove = () =>
    runAction(
      async () => {
        // Without a book there is nothing to put away, and the page is just left.
        const book = await followEdited();
        if (book) {
          const { id } = edited.address!;
          // The first of the other addresses takes over. If `putDefaultFirst` gives 5, 7, 9,
          // deleting 7 hands over to 5, and deleting 5 hands over to 7. For the last address in
          // the book `next` is undefined, and null is passed on.
          const [next] = putDefaultFirst(book).filter((other) => other.id !== id);
          await putAddressAway({ id, nextAddressId: next?.id ?? null });
        }
        goBack();
      },
      {
        messages: { failed: t("form.messages.error") },
        // The dialog closes after a failure too, which leaves the patient on the form, free to try
        // again.
        finally: () => setIsAsked(false),
      },
    );

  return (
    <ChildPageLayout
      id="delivery-address-by-id"
      title={t("titles.deliveryAddress")}
      backRoute="delivery-addresses"
      footer={
        <FormFooterButtons
          next={{
            form: formId,
            loading: isSubmitting,
            children: t("form.actions.save"),
          }}
          cancel={{
            critical: true,
            onClick: () => setIsAsked(true),
            disabled: isSubmitting,
            children: t("form.actions.delete"),
          }}
        />
      }
    >
      <Section>
        <Notice icon="question">{t("warnings.confirmedOrders")}</Notice>
      </Section>
      <AskBeforeLeaving isSaving={isSubmitting}>
        <DeliveryAddressForm
          id={formId}
          form={form}
          onSubmit={save}
          scenario={edited.isDefault ? "default-address" : "secondary-address"}
        />
      </AskBeforeLeaving>
      <ConfirmDialog
        open={isAsked}
        title={t("remove.title")}
        dismissLabel={t("remove.keep")}
        confirmLabel={t("remove.remove")}
        isProcessing={isRunning}
        onDismiss={() => setIsAsked(false)}
        onConfirm={remove}
      >
        {t("remove.text")}
      </ConfirmDialog>
    </ChildPageLayout>
  );
}

import { useApolloClient, useMutation } from "@apollo/client/react";
import { useRef, useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useFailureToast } from "@/kit/actions/useFailureToast";
import { useReadNow } from "@/kit/data/useReadNow";
import { useRefetch } from "@/kit/data/useRefetch";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { isSameValue } from "@/kit/saving/recordChange";
import { useFollowFile } from "@/kit/saving/useFollowFile";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import type { address_bool_exp, address_insert_input } from "@/schema/generated/inputTypes";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { CreateAddressDocument, FindAddressDocument } from "./CreateAddress.generated";
import { type DeliveryAddressFormValues, toAddress, toFormValues } from "./deliveryAddressFormValues";
import { findAddressNow } from "./findAddressNow";
import { type address_fieldsFragment, GetAddressesDocument } from "./GetAddresses.generated";
import { useAddressCoverage } from "./useAddressCoverage";

interface NewAddressFormOptions {
  /** The patient's orders go there from now on. */
  isDefault: boolean;
  /** The address with which the form begins, and which the new one is to replace. */
  replaced?: address_fieldsFragment;
  onSuccess: (addressId: number, isDefault: boolean) => unknown;
}

/** The form of a new delivery address, and what saves it. Where the pharmacy does not deliver nothing is saved. */
export function useNewAddressForm({ isDefault, replaced, onSuccess }: NewAddressFormOptions) {
  const { t } = useTranslation("deliveryAddresses");
  const { showFailure, clearFailure } = useFailureToast();
  const runAction = useAsyncAction();
  const { isAddressCovered } = useAddressCoverage();
  const uid = useOwnUid();
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  const [createAddress] = useMutation(CreateAddressDocument);
  const refetch = useRefetch<PatientQuery>();
  const readAddresses = useReadNow(GetAddressesDocument, (data) => data.patient_by_pk);
  const findAddress = useReadNow(FindAddressDocument, (data) => data.address[0]);
  const form = useForm<DeliveryAddressFormValues>({ defaultValues: toFormValues(isDefault, replaced) });
  const followFile = useFollowFile(form, { addressType: (type) => (type ? t(`addressTypes.${type}`) : "") });

  const saved = useRef<{ text: string; id: number }>(undefined);
  const [edited, setEdited] = useState({ address: replaced, isDefault });

  /**
   * Staff correct addresses as well, and patients change them on other devices: the form goes on with what stands in the place
   * of its own now. Answers all addresses where that is as it was seen, and nothing where there is none to replace.
   */
  const followEdited = async () => {
    const book = edited.address && (await readAddresses({ patientUid: uid }));
    if (!edited.address || !book) return;
    const address = findAddressNow(book, edited.address.id);
    // Only the answer to an earlier try got lost.
    if (address && address.id === saved.current?.id) return book;

    const isDefaultNow = address ? address.id === book.default_address_id : book.addresses.length === 0;
    const before = toFormValues(edited.isDefault, edited.address);
    const now = toFormValues(isDefaultNow, address ?? edited.address);
    if (address?.id === edited.address.id && isSameValue(now, before)) return book;
    setEdited({ address, isDefault: isDefaultNow });
    followFile(before, now);
    throw new ChangedMeanwhile(address, undefined, address ? undefined : t("form.messages.removedMeanwhile"));
  };

  const onSubmit = (values: DeliveryAddressFormValues) =>
    runAction(
      async () => {
        await followEdited();
        const text = JSON.stringify(values);
        // Who comes back to this step of a wizard, or tries the rest again, has only one address.
        if (saved.current?.text !== text) {
          const isCovered = await isAddressCovered(values.postcode);
          // It would stand over the next step, and be wrong there.
          clearFailure();
          if (!isCovered) return showFailure(t("form.messages.addressNotServed"));
          // What takes the place of the default is the default only if that is still the one: see `usePutAddressAway`.
          const isNewDefault = values.isDefaultAddress && !(edited.address && edited.isDefault);
          const address = toAddress(values, isNewDefault);
          const created = await sendOnce(
            async () =>
              (await createAddress({ variables: { address } })).data?.insert_address_one ??
              fail("The address wasn't saved"),
            () => findAddress({ where: matchAddress(address) }),
          );
          saved.current = { text, id: created.id };
          // It is in the list even if the next question gets no answer.
          client.cache.updateQuery({ query: GetAddressesDocument, variables: { patientUid: uid } }, (shown) => {
            if (!shown?.patient_by_pk) return;
            const { patient_by_pk: patient } = shown;
            const others = patient.addresses.filter(({ id }) => id !== created.id);
            return { ...shown, patient_by_pk: { ...patient, addresses: [created, ...others] } };
          });
          await refetch("GetAddresses", "AutoRenewFormData");
        }
        await onSuccess(saved.current.id, values.isDefaultAddress);
      },
      { messages: { failed: t("form.messages.error") } },
    );

  return { form, onSubmit, edited, followEdited };
}

function matchAddress({ patients: _, ...columns }: address_insert_input): address_bool_exp {
  const conditions = Object.entries(columns).map(([name, value]) => [name, { _eq: value }]);
  return { ...Object.fromEntries(conditions), deleted_at: { _is_null: true } };
}

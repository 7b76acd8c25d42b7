import type { ApolloClient } from "@apollo/client";
import { useApolloClient, useMutation } from "@apollo/client/react";
import { useRef } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { normalizePhoneNumberOrKeep } from "@/core/utilities/phoneNumberHelpers";
import { toastList } from "@/kit/actions/toasts";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useSendOnce } from "@/kit/actions/useSendOnce";
import { useToast } from "@/kit/actions/useToast";
import { ChangedMeanwhile } from "@/kit/data/ChangedMeanwhile";
import { isSameValue } from "@/kit/data/recordChange";
import { useFollowFile } from "@/kit/data/useFollowFile";
import { useReadNow } from "@/kit/data/useReadNow";
import { useRefetch } from "@/kit/data/useRefetch";
import { type config_address_type_enum, patient_constraint } from "@/schema/generated/enumerations";
import type { address_insert_input, patient_arr_rel_insert_input } from "@/schema/generated/inputTypes";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { CreateAddressDocument, FindAddressDocument } from "./CreateAddress.generated";
import { type address_fieldsFragment, GetAddressesDocument } from "./GetAddresses.generated";
import { useAddressCoverage } from "./useAddressCoverage";

export interface DeliveryAddressFormValues {
  addressType: config_address_type_enum | null;
  contactName: string;
  addressLine1: string;
  addressLine2: string;
  locality: string;
  region: string;
  postcode: string;
  phoneNumber: string;
  instructions: string;
  isDefaultAddress: boolean;
}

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
  const { showError } = useToast();
  const runAction = useAsyncAction();
  const { isAddressCovered } = useAddressCoverage();
  const uid = useOwnUid();
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  const [createAddress] = useMutation(CreateAddressDocument);
  const refetch = useRefetch<PatientQuery>();
  const readAddress = useReadNow(FindAddressDocument, (data) => data.address[0]);
  const form = useForm<DeliveryAddressFormValues>({ defaultValues: toFormValues(isDefault, replaced) });
  const followFile = useFollowFile(form, { addressType: (type) => (type ? t(`addressTypes.${type}`) : "") });

  /** Staff correct addresses as well: what they have changed since the form was opened belongs into the new one. */
  const seen = useRef(replaced);
  const followReplaced = async () => {
    if (!seen.current) return;
    const address = await readAddress({ where: { id: { _eq: seen.current.id } } });
    const before = toFormValues(isDefault, seen.current);
    const now = toFormValues(isDefault, address);
    if (!address || isSameValue(now, before)) return;
    seen.current = address;
    followFile(before, now);
    throw new ChangedMeanwhile();
  };

  const saved = useRef<{ text: string; id: number }>(undefined);
  const shownRefusal = useRef<number>(undefined);

  const onSubmit = (values: DeliveryAddressFormValues) =>
    runAction(
      async () => {
        const text = JSON.stringify(values);
        // Who comes back to this step of a wizard, or tries the rest again, has only one address.
        if (saved.current?.text !== text) {
          await followReplaced();
          const isCovered = await isAddressCovered(values.postcode);
          // It would stand over the next step, and be wrong there.
          if (shownRefusal.current) toastList.remove(shownRefusal.current);
          if (!isCovered) {
            shownRefusal.current = showError(t("form.messages.addressNotServed"));
            return;
          }
          // What takes the place of the default is the default only if that is still the one: see `usePutAddressAway`.
          const isNewDefault = values.isDefaultAddress && !(replaced && isDefault);
          const address = toAddress(values, isNewDefault);
          const created = await sendOnce(
            async () =>
              (await createAddress({ variables: { address } })).data?.insert_address_one ??
              fail("The address wasn't saved"),
            () => findAddress(client, address),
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

  return { form, onSubmit };
}

function toFormValues(isDefault: boolean, address?: address_fieldsFragment): DeliveryAddressFormValues {
  return {
    addressType: address?.type ?? null,
    contactName: address?.contact_name ?? "",
    addressLine1: address?.address_line1 ?? "",
    addressLine2: address?.address_line2 ?? "",
    locality: address?.locality ?? "",
    region: address?.region ?? "",
    postcode: address?.postcode ?? "",
    phoneNumber: address?.phone_number ? formatPhoneNumber(address.phone_number) : "",
    instructions: address?.instructions ?? "",
    isDefaultAddress: isDefault,
  };
}

async function findAddress(client: ApolloClient, { patients: _, ...columns }: address_insert_input) {
  const conditions = Object.entries(columns).map(([name, value]) => [name, { _eq: value }]);
  const where = { ...Object.fromEntries(conditions), deleted_at: { _is_null: true } };
  const { data } = await client.query({
    query: FindAddressDocument,
    variables: { where },
    fetchPolicy: "network-only",
  });
  return data?.address[0];
}

function toAddress(values: DeliveryAddressFormValues, isDefault: boolean): address_insert_input {
  return {
    contact_name: values.contactName,
    type: values.addressType,
    address_line1: values.addressLine1,
    address_line2: values.addressLine2,
    locality: values.locality,
    region: values.region,
    postcode: values.postcode,
    country_code: "CA",
    phone_number: toContactNumber(values.phoneNumber),
    instructions: values.instructions,
    ...(isDefault && { patients: pointPatientHere }),
  };
}

/** An extension has no place in the international form, so such a number stays as it was typed. */
function toContactNumber(text: string) {
  const number = normalizePhoneNumberOrKeep(text);
  return number.endsWith(text.replace(/\D/g, "")) ? number : text;
}

/** The back end takes the empty row for the patient who is signed in: the insert becomes an update of that column. */
const pointPatientHere: patient_arr_rel_insert_input = {
  data: [{}],
  on_conflict: {
    constraint: patient_constraint.Pk_16daec71a0b9b27c7dc2b819fbe,
    update_columns: ["default_address_id"],
  },
};

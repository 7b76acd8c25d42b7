/*
 * Works out the values with which the referral form opens, from the direction, type and account of
 * the fax. Type and owner are carried over unless the fax is a business referral, and the new
 * person starts blank except for the communication preferences. Empty fields are null and not
 * undefined, which react-hook-form doesn't accept as a default value.
 */
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { titleCase } from "@/core/utilities/titleCase";
import { formatPatientIdAndName } from "@/domain/displayIds";
import type { PatientOption } from "../../../clients/PatientOption";
import { readLeadDetails } from "../../../clients/readLeadDetails";
import type { fax_detailsFragment } from "../Fax.generated";
import { FaxAssignTo, type FaxReferralFormValues } from "./FaxReferralFormValues";

/** How a fax is classed so far, and whose it is. A referral by a business begins anew: saved again, it would make a second person. */
export function useFaxReferralDefaults({ direction, type, account }: fax_detailsFragment): FaxReferralFormValues {
  const { t } = useTranslation("adminFaxes");
  // Clears type and owner alike: a "BUSINESS" fax that already has an account opens with no type
  // and no patient.
  const isReferral = type === "BUSINESS";
  const owner = isReferral ? null : readOwner(account);
  // An outbound fax without an account opens with "existing patient" chosen but `patientSelect`
  // null, so the patient can still be picked.
  return {
    type: type && !isReferral ? { value: type, label: titleCase(type) } : null,
    // What the pharmacy has sent went to somebody for a patient whom it knows.
    assignTo:
      owner || direction === "OUTBOUND"
        ? { value: FaxAssignTo.ExistingPatient, label: t("assignToOptions.options.existingPatient") }
        : null,
    patientSelect: owner,
    followUpProgramOrigin: null,
    newPatient: {
      firstName: null,
      lastName: null,
      sex: null,
      phoneNumber: null,
      phoneType: null,
      birthday: null,
      healthInsuranceNumber: null,
      emailAddress: null,
      communicationPreferences: {
        preferredLanguage: { value: "FR", label: t("patientFromReferralForm.languages.fr") },
        methods: ["phone", "sms", "email"],
        periods: ["early", "day", "night"],
      },
    },
    address: {
      addressType: null,
      addressLine1: null,
      addressLine2: null,
      locality: null,
      region: null,
      postcode: null,
      location: null,
    },
  };
}

/**
 * Gives the owner as an option for the patient field. A patient's record goes before a lead; with
 * a lead alone, the name is read from its payload. No account, or one with neither, gives null.
 */
function readOwner(account: fax_detailsFragment["account"]): PatientOption | null {
  // The empty object lets a missing account through, with all three names undefined.
  const { uid, patient, acquired_patient: lead } = account ?? {};
  if (patient) return { label: formatPatientIdAndName(patient), value: patient as PatientOption["value"] };
  if (!lead) return null;
  // `uid` comes after the spread so that the account's own one holds, whatever the lead contains.
  return { label: formatName(readLeadDetails(lead.payload)), value: { ...lead, uid } as PatientOption["value"] };
}

/*
 * Lists the family's insurances person by person and opens a modal to add another. One query for
 * the patient's own uid feeds getFamily, and its result decides between a single empty state, when
 * nobody has an insurance, and a section for each person. Both branches open the same modal.
 * hasNoInsurance is asked twice, once over the whole family to choose the branch and once per
 * person to show a notice instead of an empty list. Each row leads to the page of that public or
 * private insurance by its id.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { formatName } from "@/core/utilities/formatName";
import { getFamily } from "@/domain/clients/getFamily";
import { Button } from "@/kit/buttons/Button";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { Notice } from "@/kit/feedback/Notice";
import { CheckCircleIcon, ClockIcon, CloseCircleIcon, ShieldIcon } from "@/kit/icons/pictures";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { lazyModal } from "@/kit/layout/lazyModal";
import { Section } from "@/kit/layout/Section";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ActionListButton } from "@/kit/lists/ActionListButton";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { useModal } from "@/kit/modals/useModal";
import type { config_insurance_status_enum } from "@/schema/generated/enumerations";
import { hasNoInsurance } from "../hasNoInsurance";
import { GetInsurancesDocument, type insured_personFragment } from "./InsurancesScreen.generated";

/**
 * The dynamic import lets the modal and its form load apart from this screen. A static import of
 * the same module here would pull both back into the screen's own code.
 */
const NewInsuranceModal = lazyModal(async () => (await import("./NewInsuranceModal")).NewInsuranceModal);

/** Who in the family is insured, and how. */
export function InsurancesScreen() {
  const { t } = useTranslation("insurance");
  // With the notification off, the start of a refetch doesn't by itself cause a render, so the
  // list on screen isn't disturbed when the page is entered again.
  const { data, error, refetch } = useQuery(GetInsurancesDocument, {
    variables: { patientUid: useOwnUid() },
    notifyOnNetworkStatusChange: false,
  });
  const [addInsurance] = useModal(NewInsuranceModal);
  const patient = data?.patient_by_pk;
  const people = getFamily(patient);
  usePageTitle(t("titles.insurance"));
  useRefetchOnEntry(refetch);

  // Thrown only when there is nothing to show. With data present the list is drawn, even if an
  // error is set as well.
  if (!data && error) throw error;

  // every() is true for an empty array, so a family without entries also takes the branch of the
  // empty state. While the patient is awaited, loading is set on the layout around it.
  return (
    <ChildPageLayout id="insurances" title={t("titles.insurance")} backRoute="account" loading={!patient}>
      {people.every(hasNoInsurance) ? (
        <IllustratedEmptyState title={t("looksEmpty")} text={t("insurancesWillAppearHere")}>
          <Button type="button" primary onClick={() => addInsurance()}>
            {t("titles.addInsurance")}
          </Button>
        </IllustratedEmptyState>
      ) : (
        <>
          <Section>
            <ActionListButton icon={<ShieldIcon />} onClick={() => addInsurance()}>
              {t("titles.addInsurance")}
            </ActionListButton>
          </Section>
          {people.map((person) => (
            <Section key={person.uid} title={formatName(person)}>
              <InsuranceList person={person} />
            </Section>
          ))}
        </>
      )}
    </ChildPageLayout>
  );
}

/**
 * Draws one person's rows, public ones first. The ids come from two separate lists and may be
 * equal, hence the prefix in the key: a public 7 and a private 7 become "public-7" and
 * "private-7".
 */
function InsuranceList({ person }: { person: insured_personFragment }) {
  const { t } = useTranslation("insurance");
  // Can still be true here: the screen has only ruled out that everybody lacks an insurance, not
  // that this person does.
  if (hasNoInsurance(person)) {
    return (
      <Notice type="danger" icon="warning">
        {t("noInsuranceFound")}
      </Notice>
    );
  }
  // The status of a private row belongs to the person's link with the policy, not to the policy
  // itself, so one policy may show different icons under two relatives.
  return (
    <ListContainer>
      {person.public_insurances.map(({ id, status }) => (
        <ListItem
          key={`public-${id}`}
          type="localized-link"
          to="public-insurance-by-id"
          params={{ id: String(id) }}
          icon={<InsuranceStatusIcon status={status} />}
        >
          <span>{t("ramq")}</span>
        </ListItem>
      ))}
      {person.private_insurances.map(({ private_insurance: { id, policy_name }, status }) => (
        <ListItem
          key={`private-${id}`}
          type="localized-link"
          to="private-insurance-by-id"
          params={{ id: String(id) }}
          icon={<InsuranceStatusIcon status={status} />}
        >
          <span>{t("privateInsurance")}</span>
          {policy_name && <span>{policy_name}</span>}
        </ListItem>
      ))}
    </ListContainer>
  );
}

/** Whether the pharmacy has accepted it; everything else still waits. */
function InsuranceStatusIcon({ status }: { status: config_insurance_status_enum }) {
  if (status === "ACCEPTED") {
    return <CheckCircleIcon color="var(--orpix-color-green-medium)" />;
  }
  if (status === "REFUSED") {
    return <CloseCircleIcon color="var(--orpix-color-red-medium)" />;
  }
  // Reached with every status but the two above, so PENDING and CANCELLED both get the clock.
  return <ClockIcon color="var(--orpix-color-yellow-medium)" />;
}

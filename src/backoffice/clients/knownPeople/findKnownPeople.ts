import type { ApolloClient } from "@apollo/client";
import { getLetters, type Identity, isSomebodyElse } from "@/domain/clients/isSomebodyElse";
import type { patient_bool_exp } from "@/schema/generated/inputTypes";
import { FindKnownPeopleDocument, type FindKnownPeopleQuery } from "./KnownPeople.generated";

/** Somebody who is about to get a file. */
export interface NewPerson extends Identity {
  last_name?: string | null;
  email?: string | null;
  /** Under which the file will be made, where that is known: a colleague may just have done it. */
  uid?: string | null;
}

export type KnownPerson = FindKnownPeopleQuery["patient"][number] & {
  hasEmail: boolean;
  hasNumber: boolean;
  isSomebodyElse: boolean;
};

/** The clients who have the person's health insurance number, e-mail address, or birthday and name. */
export async function findKnownPeople(client: ApolloClient, person: NewPerson): Promise<KnownPerson[]> {
  const email = person.email?.trim().toLowerCase();
  const number = person.health_insurance_number?.replaceAll(/\s/g, "").toUpperCase();
  const where: patient_bool_exp[] = [
    ...(email ? [{ email: { _ilike: email.replaceAll(/[\\%_]/g, "\\$&") } }] : []),
    ...(number
      ? [
          { health_insurance_number: { _eq: number } },
          { public_insurances: { health_insurance_number: { _eq: number }, deleted_at: { _is_null: true } } },
        ]
      : []),
    ...(person.birthday ? [{ birthday: { _eq: person.birthday } }] : []),
  ];
  if (where.length === 0) return [];
  const { data } = await client.query({
    query: FindKnownPeopleDocument,
    variables: { where },
    fetchPolicy: "network-only",
  });
  const others = (data?.patient ?? []).filter(({ uid }) => uid !== person.uid);
  const described = others.map((known) => {
    const cards = known.public_insurances.map((card) => card.health_insurance_number);
    const hasNumber = Boolean(number) && [known.health_insurance_number, ...cards].includes(number!);
    // The pharmacy's system may not know the client yet, who has sent the card.
    const health_insurance_number = known.health_insurance_number ?? (hasNumber ? number : cards.find(Boolean));
    return {
      ...known,
      hasNumber,
      hasEmail: Boolean(email) && known.email?.toLowerCase() === email,
      isSomebodyElse: isSomebodyElse(person, { ...known, health_insurance_number }),
    };
  });
  return described.filter(
    (known) => known.hasEmail || known.hasNumber || (hasSameName(known, person) && !known.isSomebodyElse),
  );
}

/** The database's comparison knows no accents. */
function hasSameName(one: NewPerson, other: NewPerson) {
  const [here, there] = [one, other].map(({ first_name, last_name }) => [
    getLetters(first_name),
    getLetters(last_name),
  ]);
  return here!.every((name, index) => name && name === there![index]);
}

import { useApolloClient } from "@apollo/client/react";
import { type ComponentProps, useState } from "react";
import { isEmailAvailable } from "@/kit/fields/emailHelpers";
import { findKnownPeople, type NewPerson } from "./findKnownPeople";
import { KnownPeopleDialog } from "./KnownPeopleDialog";

/** The client whom somebody turned out to be, else the address that a new file may have. */
type WhoItIs = { uid: string } | { email: string | null };

/**
 * Returns how to ask staff, before a file is made, whether the person has one already. Nothing comes back when they go back to
 * the form. Nobody gets an address that somebody has.
 */
export function useKnownPeople() {
  const client = useApolloClient();
  const [question, setQuestion] = useState<ComponentProps<typeof KnownPeopleDialog>>();

  const askWhoItIs = async (person: NewPerson): Promise<WhoItIs | undefined> => {
    const email = person.email?.trim() || null;
    const people = await findKnownPeople(client, person);
    const isEmailTaken =
      people.some(({ hasEmail }) => hasEmail) || (email !== null && !(await isEmailAvailable(email)));
    if (people.length === 0 && !isEmailTaken) return { email };

    return new Promise((resolve) => {
      const answer = (who?: WhoItIs) => {
        setQuestion(undefined);
        resolve(who);
      };
      setQuestion({
        people,
        isEmailTaken,
        onChoose: (uid) => answer({ uid }),
        onCreate: () => answer({ email: isEmailTaken ? null : email }),
        onClose: () => answer(),
      });
    });
  };

  return { askWhoItIs, question: question && <KnownPeopleDialog {...question} /> };
}

import type { ApolloClient } from "@apollo/client";
import { localStore } from "@/core/storage/localStore";
import { SetFormConsultationFormCompletedAtDocument } from "./ConsultationFormFrame.generated";

interface AnsweredForm {
  /** Of the consultation. */
  id: string;
  uid: string;
}

const entry = "answered-questionnaires";

/**
 * Tells the pharmacy that somebody has answered a questionnaire: it would never look at the answers. Until it knows, the browser
 * keeps that in mind.
 */
export async function reportAnsweredForm(client: ApolloClient, form: AnsweredForm) {
  const others = () => readForms().filter(({ id }) => id !== form.id);
  localStore.write(entry, [...others(), form]);
  const variables = { formConsultationId: form.id };
  await client.mutate({ mutation: SetFormConsultationFormCompletedAtDocument, variables });
  localStore.write(entry, others());
}

/** The same for all that this person has answered, and that couldn't be told then. Says whether there were any. */
export async function reportAnsweredForms(client: ApolloClient, ownUid: string) {
  const forms = readForms().filter(({ uid }) => uid === ownUid);
  for (const form of forms) await reportAnsweredForm(client, form);
  return forms.length > 0;
}

function readForms() {
  return localStore.read<AnsweredForm[]>(entry) ?? [];
}

import type { ComponentProps } from "react";
import { FormPage } from "../FormPage";

interface ProfileFormPageProps extends Omit<ComponentProps<typeof FormPage>, "backRoute"> {
  /** Whose file it is. */
  uid: string;
}

/** One form of somebody's file, below their profile. */
export function ProfileFormPage({ id, uid, ...form }: ProfileFormPageProps) {
  return <FormPage id={`${id}-${uid}`} backRoute={{ to: "profile", params: { uid } }} {...form} />;
}

import { signInWithEmailAndPassword } from "firebase/auth";
import { type FormEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { AuthPageLayout } from "@/kit/layout/AuthPageLayout";
import { useDocumentTitle } from "@/kit/layout/useDocumentTitle";

export function LoginScreen() {
  const { t } = useTranslation("login");
  const [error, setError] = useState("");
  useDocumentTitle(`${t("common:title")} | ${t("title")}`);

  const handleSubmit = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const values = new FormData(event.currentTarget);
    try {
      await signInWithEmailAndPassword(getFirebaseAuth(), String(values.get("email")), String(values.get("password")));
    } catch (failure) {
      setError((failure as Error).message);
    }
  };

  return (
    <AuthPageLayout id="login" title={t("title")}>
      <form onSubmit={handleSubmit}>
        <input name="email" type="email" aria-label="email" autoComplete="username" />
        <input name="password" type="password" aria-label="password" autoComplete="current-password" />
        <button type="submit">{t("title")}</button>
        <p role="alert">{error}</p>
      </form>
    </AuthPageLayout>
  );
}

/*
 * Wraps a page in a header with the home link, the signed-in person's email, the language choice
 * and the logout link, and puts the toasts beside it. The page comes in as `children`.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { ToastContainer } from "@/kit/actions/ToastContainer";
import { WordLogo } from "@/kit/illustrations/WordLogo";
import { LanguageSwitcher } from "@/kit/links/LanguageSwitcher";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import styles from "./BackOfficeFrame.module.css";

/** Stands around every page of the back office. */
export function BackOfficeFrame({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  // `authState.user` is read below without a check, so the frame can only be rendered while
  // somebody is signed in.
  const { authState } = useAuthenticatedFirebaseAuth();

  return (
    <>
      <ToastContainer />
      <header className={styles.bar}>
        <LocalizedLink to="admin" className={styles.home}>
          <WordLogo height={26} />
        </LocalizedLink>
        <span className={styles.person}>{authState.user.email}</span>
        <LanguageSwitcher dropdown />
        <LocalizedLink to="logout">{t("logout:title")}</LocalizedLink>
      </header>
      <main className={styles.page}>{children}</main>
    </>
  );
}

/*
 * Draws the sign-in pages as one card in a column: the logo and title on top, then the caller's
 * children, with the support row below the card. It keeps no state, and what the visitor does is
 * left to the children.
 */
import type { ReactNode } from "react";
import { getPlatform } from "@/core/getPlatform";
import { SignInLogo } from "@/kit/illustrations/SignInLogo";
import { joinClasses } from "@/kit/theme/joinClasses";
import { PageTitle } from "@/kit/typography/PageTitle";
import { AuthSupportRow } from "./AuthSupportRow";
import styles from "./cardPages.module.css";
import { PageHeader } from "./PageHeader";

/**
 * Worked out once as the module loads. It goes by platform, not by width, so a narrow browser
 * window still gets the web card.
 */
const isPhone = getPlatform() !== "web";

interface AuthPageLayoutProps {
  id?: string;
  title?: ReactNode;
  blurb?: ReactNode;
  children?: ReactNode;
}

/** The card page of signing in, signing up and a forgotten password. */
export function AuthPageLayout({ id, title, blurb, children }: AuthPageLayoutProps) {
  return (
    <main id={id} className={styles.page}>
      <div className={styles.column}>
        <div className={joinClasses(styles.card, isPhone ? styles.phone : styles.web)}>
          <PageHeader icon={<SignInLogo />}>
            <PageTitle>{title}</PageTitle>
            {blurb}
          </PageHeader>
          {children}
        </div>
        <AuthSupportRow />
      </div>
    </main>
  );
}

/*
 * Shows the bar at the top of the back office once the staff record of the signed-in person has
 * been found by their uid. The bar holds the search box, the fax notifier and a menu under the
 * person's name that leads to the logout route. While the query is under way nothing is drawn, so
 * the search box and the polling for faxes start only after it has answered.
 */
import { useQuery } from "@apollo/client/react";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useOwnUid } from "@/core/session/useOwnUid";
import { formatName } from "@/core/utilities/formatName";
import { LogoutIcon, StethoscopeIcon } from "@/kit/icons/pictures";
import { lazyExtra } from "@/kit/late/lazyExtra";
import { DropdownMenu } from "@/kit/modals/DropdownMenu";
import { AdminInfoDocument } from "./AdminTopBar.generated";
import styles from "./AdminTopBar.module.css";
import { GlobalSearchBox } from "./GlobalSearchBox";
import { UnprocessedFaxesNotifier } from "./UnprocessedFaxesNotifier";

/**
 * The dynamic import keeps this code apart from the bar's own; the component is rendered only when
 * its flag is on.
 */
const TenantSelect = lazyExtra(async () => (await import("@/kit/layout/TenantSelect")).TenantSelect);

/** Search, received faxes, and who is signed in. Empty for somebody of whom the pharmacy has no staff record. */
export const AdminTopBar = memo(function AdminTopBar() {
  const { t } = useTranslation("common");
  const { getRouteByName } = useLocalizedRoutes();
  const navigate = useNavigate();
  const isTenantOffered = useFeatureFlag("debugTenants");
  const { data } = useQuery(AdminInfoDocument, { variables: { uid: useOwnUid() } });
  const admin = data?.admin_by_pk;
  // Has to stay below the hooks, since React needs the same ones called at each render.
  if (!admin) return null;

  return (
    <>
      <GlobalSearchBox />
      <div className={styles.right}>
        <UnprocessedFaxesNotifier />
        <DropdownMenu
          label={
            <>
              <StethoscopeIcon className={styles.person} /> {formatName(admin)}
            </>
          }
          placement="bottom-end"
          items={[
            {
              key: "logout",
              label: t("menu.links.logout"),
              icon: <LogoutIcon />,
              onClick: () => navigate(getRouteByName("logout").path),
            },
          ]}
        />
        {isTenantOffered && <TenantSelect />}
      </div>
    </>
  );
});

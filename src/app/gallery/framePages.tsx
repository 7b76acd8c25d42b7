/*
 * Maps gallery names to components that show the kit's page frames, plus a few ready-made
 * specimens for wizards, forms and lists. The frames built here are filled by local helpers: a
 * footer, a block of like rows, and one administration page shown in two states. Most texts go
 * through the translations, from "common" or "login", and the rest are literal samples. The
 * buttons and fields placed here are given no handlers, so the frames show a layout and not a
 * working flow.
 */
import { IonContent, IonPage } from "@ionic/react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router-dom";
import { Button } from "@/kit/buttons/Button";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Tag } from "@/kit/feedback/Tag";
import { InputField } from "@/kit/fields/InputField";
import { PillIcon } from "@/kit/icons/pictures";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { AuthPageLayout } from "@/kit/layout/AuthPageLayout";
import { CenteredCardPageLayout } from "@/kit/layout/CenteredCardPageLayout";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { PageLayout } from "@/kit/layout/PageLayout";
import { Section } from "@/kit/layout/Section";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { FormSpecimen } from "./FormSpecimen";
import { ListSpecimen } from "./ListSpecimen/ListSpecimen";
import { OwnWizardSpecimen } from "./OwnWizardSpecimen";
import { WizardSpecimen } from "./WizardSpecimen";

/** The page frames, each at an address of its own: `/gallery/<name>`. */
export const framePages = {
  // An entry is a component that calls hooks, so it has to be rendered as an element. Called like
  // a plain function, it would tie its hooks to the caller.
  PageLayout: () => {
    const { t } = useTranslation("common");
    return (
      <PageLayout id="gallery-page" title={t("menu.links.medication")} footer={<Footer />}>
        <Rows />
      </PageLayout>
    );
  },
  // `backRoute` is a route name, like `to` in the rows below, not a path.
  ChildPageLayout: () => {
    const { t } = useTranslation("common");
    return (
      <ChildPageLayout id="gallery-child-page" title={t("yourOrders")} backRoute="orders">
        <Rows />
      </ChildPageLayout>
    );
  },
  // The keys belong to the "login" namespace; under "common" they would be looked up among the
  // wrong texts.
  AuthPageLayout: () => {
    const { t } = useTranslation("login");
    return (
      <AuthPageLayout id="gallery-auth-page" title={t("form.title")} blurb={t("form.preface")}>
        <InputField name="email" label={t("form.fields.email.label")} />
        <InputField name="password" type="password" label={t("form.fields.password.label")} />
        <Button primary large fluid>
          {t("form.submit")}
        </Button>
      </AuthPageLayout>
    );
  },
  // Hands its buttons to the layout through `footer`, whereas the sign-in frame above places its
  // button among the children.
  CenteredCardPageLayout: () => {
    const { t } = useTranslation("login");
    return (
      <CenteredCardPageLayout
        id="gallery-card-page"
        title={t("form.title")}
        blurb={t("form.preface")}
        footer={<Footer />}
      >
        <InputField name="code" label={t("form.fields.email.label")} />
      </CenteredCardPageLayout>
    );
  },
  AdminPageLayout: () => <AdminPage />,
  "AdminPageLayout-deleted": () => <AdminPage deleted />,
  MultiStepModal: WizardSpecimen,
  Wizard: OwnWizardSpecimen,
  Form: FormSpecimen,
  List: ListSpecimen,
};

function Footer() {
  const { t } = useTranslation("common");
  return <FormFooterButtons next={{ children: t("continue") }} cancel={{ children: t("cancel") }} />;
}

/**
 * Builds the rows from a length alone: `{ length: 16 }` yields the indexes 0 to 15, which can
 * serve as keys because no row is ever moved or removed.
 */
function Rows() {
  const { t } = useTranslation("common");
  return (
    <ListContainer>
      {Array.from({ length: 16 }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: all rows are alike
        <ListItem key={index} type="localized-link" to="medication" icon={<PillIcon />}>
          <span>{t("menu.links.medication")}</span>
          <span>Atorvastatin 20 mg</span>
        </ListItem>
      ))}
    </ListContainer>
  );
}

/**
 * Brings its own IonPage and IonContent, whereas the other frames here have their layout at the
 * root. `deleted` is passed on as it comes, so the plain entry hands over undefined, not false.
 */
function AdminPage({ deleted }: { deleted?: boolean }) {
  const { t } = useTranslation("common");
  return (
    <IonPage>
      <IonContent>
        <Link to="/gallery">Gallery</Link>
        <AdminPageLayout
          title={`${t("menu.links.orders")} 1045`}
          label={<Tag type="info">{t("complete")}</Tag>}
          subtitle="Hélène Tremblay-O’Connor"
          actions={
            <>
              <Button compact>{t("modify")}</Button>
              <Button compact primary>
                {t("confirm")}
              </Button>
            </>
          }
          sidebar={<Section title={t("menu.links.account")}>{t("noResults")}</Section>}
          deleted={deleted}
        >
          <Section title={t("yourOrders")} button={<LocalizedLink to="admin-orders">{t("select")}</LocalizedLink>}>
            <Rows />
          </Section>
        </AdminPageLayout>
      </IonContent>
    </IonPage>
  );
}

/*
 * Draws the kit's cards, icon tiles, timelines, step strips, amounts, choice cards, tabs and side
 * menu with made-up content. Texts come from translations that exist for other pages, so a label
 * is there for its length and look and says little about the component that wears it. The only
 * state kept here is the chosen card; what else can be operated is left to the components
 * themselves. Nothing is loaded or saved.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { IconButton } from "@/kit/buttons/IconButton";
import { TextButton } from "@/kit/buttons/TextButton";
import { StepStrip } from "@/kit/feedback/StepStrip";
import { Tag } from "@/kit/feedback/Tag";
import { IconTile } from "@/kit/icons/IconTile";
import {
  BoxIcon,
  CheckCircleIcon,
  ClockIcon,
  EditIcon,
  InboxIcon,
  PeopleIcon,
  PillIcon,
  PinIcon,
  PrinterIcon,
  TrashIcon,
} from "@/kit/icons/pictures";
import { LanguageSwitcher } from "@/kit/language/LanguageSwitcher";
import { Card, CardSection } from "@/kit/layout/Card";
import { ChoiceCard, ChoiceCards } from "@/kit/lists/ChoiceCard";
import { Timeline, TimelineItem } from "@/kit/lists/Timeline";
import { SideMenu, SideMenuGroup, SideMenuLink } from "@/kit/navigation/SideMenu";
import { TabLinkMenu, TabMenu } from "@/kit/navigation/TabMenu";
import { AmountRow, AmountRows } from "@/kit/typography/AmountRows";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import styles from "./CardSpecimens.module.css";
import { Specimen, SpecimenGroup } from "./Specimen";

/**
 * The blocks don't depend on each other, with one exception: `choice` ties the first two choice
 * cards together. A block can therefore be moved or taken out alone, as long as the state goes
 * with the choice cards.
 */
export function CardSpecimens() {
  // `common` is the namespace for keys without a prefix. `paymentMethods:actions.remove` is read
  // from another one, which has to be available as well for the label of the bin button to appear.
  const { t } = useTranslation("common");
  // Holds the key of the chosen card, so at most one of the cards can be selected. It starts at
  // `home`; a click on the second card sets `locker`, which makes `choice === "home"` false and
  // `choice === "locker"` true in the same drawing. The third card is outside this: its `selected`
  // is fixed to false and its `onSelect` does nothing, as it shows the disabled look.
  const [choice, setChoice] = useState("home");
  // Has accents, a hyphen and a curly apostrophe, and stands above a long address in the same
  // card, so the card is seen with text that is neither short nor plain. It is kept out of the
  // translations and reads the same in each language.
  const person = "Hélène Tremblay-O’Connor";

  // The amounts are plain numbers written by hand, and the total isn't worked out: 123456 - 1500 =
  // 121956. Whoever changes a row must change the total too. The negative row shows how a
  // deduction looks. In the step strips, an empty object stands for a step without `type` or
  // `label`; the large strip has labels. The tab keys are `as const` so that `menu.links.${key}`
  // stays a union of known keys instead of any string. The tab links mark their current page by
  // hand with `aria-current`, and it stays on the first link after a click on the second.
  return (
    <SpecimenGroup title="Cards, steps and menus">
      <Specimen name="Card, CardSection, DetailTable" from="layout" stacked>
        <Card
          title={t("completeYourProfile.banner.title")}
          icon={<PeopleIcon />}
          buttons={<IconButton compact label={t("modify")} icon={<EditIcon />} />}
        >
          <CardSection>
            <DetailTable>
              <DetailRow title={t("email")}>helene@example.com</DetailRow>
              <DetailRow title={t("complete")}>{t("yes")}</DetailRow>
            </DetailTable>
          </CardSection>
          <CardSection title={t("menu.links.medication")} buttons={<Button compact>{t("modify")}</Button>}>
            Atorvastatin 20 mg
          </CardSection>
        </Card>
      </Specimen>
      <Specimen name="IconTile" from="icons">
        <IconTile>
          <PillIcon />
        </IconTile>
        <IconTile type="success">
          <CheckCircleIcon />
        </IconTile>
        <IconTile type="warning">
          <ClockIcon />
        </IconTile>
      </Specimen>
      <Specimen name="IconButton" from="buttons">
        <IconButton label={t("modify")} icon={<EditIcon />} />
        <IconButton compact label={t("next")} icon={<PrinterIcon />} />
        <IconButton compact label={t("paymentMethods:actions.remove")} icon={<TrashIcon />} />
        <IconButton compact disabled label={t("modify")} icon={<EditIcon />} />
        <IconButton compact loading label={t("modify")} icon={<EditIcon />} />
      </Specimen>
      <Specimen name="Timeline, TimelineItem" from="lists" stacked>
        <Timeline>
          <TimelineItem state="past" icon={<CheckCircleIcon />} title={t("confirm")} />
          <TimelineItem state="current" tone="info" icon={<ClockIcon />} title={t("next")}>
            <p>{t("completeProfileFlow.introText")}</p>
          </TimelineItem>
          <TimelineItem state="coming" icon={<CheckCircleIcon />} title={t("complete")} />
        </Timeline>
        <Timeline>
          <TimelineItem icon={<PillIcon />} title="3 mars 2026" rightContent={<Tag compact>30</Tag>}>
            <p>Atorvastatin 20 mg</p>
          </TimelineItem>
          <TimelineItem icon={<BoxIcon />} title="3 février 2026" />
        </Timeline>
      </Specimen>
      <Specimen name="StepStrip" from="feedback" stacked wide>
        <StepStrip steps={[{ type: "success" }, { type: "warning" }, {}, {}]} />
        <StepStrip
          large
          steps={[
            { label: t("confirm"), type: "success" },
            { label: t("next") },
            { label: t("complete") },
            { label: t("close") },
          ]}
        />
      </Specimen>
      <Specimen name="AmountRows, AmountRow" from="typography" stacked>
        <AmountRows>
          <AmountRow label={t("menu.links.medication")} amount={123456} />
          <AmountRow label={t("menu.links.orders")} amount={-1500} />
          <AmountRow isTotal icon={<CheckCircleIcon />} label={t("complete")} amount={121956} />
        </AmountRows>
      </Specimen>
      <Specimen name="ChoiceCards, ChoiceCard" from="lists" stacked>
        <ChoiceCards label={t("select")}>
          <ChoiceCard
            selected={choice === "home"}
            onSelect={() => setChoice("home")}
            icon={<PinIcon />}
            title={person}
            text="1234, boulevard René-Lévesque Ouest, Montréal (Québec) H3B 2C9"
            rightContent={<Tag type="success">{t("selected")}</Tag>}
          >
            <TextButton>{t("modify")}</TextButton>
          </ChoiceCard>
          <ChoiceCard
            selected={choice === "locker"}
            onSelect={() => setChoice("locker")}
            title={t("menu.links.orders")}
            rightContent="12,50 $"
          />
          <ChoiceCard selected={false} disabled onSelect={() => undefined} title={t("close")} />
        </ChoiceCards>
      </Specimen>
      <Specimen name="TabMenu, TabLinkMenu" from="navigation" stacked>
        <TabMenu
          label={t("select")}
          tabs={(["medication", "orders", "account"] as const).map((key) => ({
            key,
            label: t(`menu.links.${key}`),
            content: <p>{t(`menu.links.${key}`)}</p>,
          }))}
        />
        <TabLinkMenu aria-label={t("next")}>
          <a href="#orders" aria-current="page">
            {t("menu.links.orders")}
          </a>
          <a href="#account">{t("menu.links.account")}</a>
        </TabLinkMenu>
      </Specimen>
      <Specimen name="SideMenu, SideMenuGroup, SideMenuLink" from="navigation" stacked>
        <div className={styles.side}>
          <SideMenu label={t("select")} foot={<LanguageSwitcher />}>
            <SideMenuLink to="/gallery/none" icon={<InboxIcon />} rightContent={<Tag compact>5</Tag>}>
              {t("menu.links.messages")}
            </SideMenuLink>
            <SideMenuGroup title={t("menu.links.orders")} icon={<BoxIcon />}>
              <SideMenuLink to="/gallery">{t("complete")}</SideMenuLink>
              <SideMenuLink to="/gallery?v=next" isActive={false}>
                {t("next")}
              </SideMenuLink>
            </SideMenuGroup>
          </SideMenu>
        </div>
      </Specimen>
    </SpecimenGroup>
  );
}

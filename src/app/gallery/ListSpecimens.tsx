/*
 * Draws the gallery section for the list widgets: rows that act as link, button, radio button,
 * checkbox or toggle, the special rows, the container's styles and the action buttons. Two pieces
 * of local state drive the rows that can be chosen, so these react to a press, while the other
 * press handlers have no effect. Most texts are looked up by translation key, so the rows change
 * with the language. Nothing is loaded or saved, and the choices are lost when the section
 * unmounts.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import { Tag } from "@/kit/feedback/Tag";
import { NamedIcon } from "@/kit/icons/NamedIcon";
import { ClockIcon, PillIcon, PlusIcon } from "@/kit/icons/pictures";
import { ActionListButton } from "@/kit/lists/ActionListButton";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import {
  ListItemAction,
  ListItemFlush,
  ListItemHeader,
  ListItemLinkButton,
  ListItemStatic,
} from "@/kit/lists/specialListItems";
import { Specimen, SpecimenGroup } from "./Specimen";

export function ListSpecimens() {
  // Makes "common" the default namespace for t. A key with a prefix, such as
  // "addresses:provinces.QC", is looked up in the namespace before the colon instead, so that
  // namespace has to be available as well.
  const { t } = useTranslation("common");
  // Holds the value of the one chosen radio row. Each row compares its own value with it, so a
  // press on "pick-up" selects that row and unselects "home" in the same render. The first value
  // has to be one of the two mapped values, or no row would start out selected.
  const [choice, setChoice] = useState("home");
  // Shared by the first checkbox and the toggle, so changing one moves the other. The checkbox
  // computes the opposite of the current value itself, whereas the toggle hands its new value
  // straight to the setter. The disabled checkbox has a fixed selected and doesn't read this
  // state.
  const [isChecked, setIsChecked] = useState(true);
  const doNothing = () => undefined;
  // One element serves as the content of several rows. That is fine in React, as an element is
  // only a description and each place where it stands is rendered on its own. A change here shows
  // in all those rows at once.
  const lines = (
    <>
      <span>{t("menu.links.medication")}</span>
      <span>Atorvastatin 20 mg</span>
    </>
  );

  return (
    <SpecimenGroup title="Lists">
      <Specimen name="ListItem" from="lists" stacked>
        <ListContainer>
          <ListItem icon={<PillIcon />}>{lines}</ListItem>
          <ListItem type="localized-link" to="medication" icon={<PillIcon />}>
            {lines}
          </ListItem>
          <ListItem
            type="button"
            icon={<PillIcon />}
            onClick={doNothing}
            rightContent={<Tag type="success">{t("complete")}</Tag>}
            secondaryContent={
              <ListItemLinkButton icon={<ClockIcon />}>{t("completeProfileFlow.completeLater")}</ListItemLinkButton>
            }
          >
            {lines}
          </ListItem>
          <ListItem type="button" select onClick={doNothing}>
            {t("select")}
          </ListItem>
          <ListItem type="external-link" href={t("support.url")}>
            {t("support.popularQuestions")}
          </ListItem>
        </ListContainer>
      </Specimen>
      <Specimen name="ListItem radio-button, checkbox" from="lists" stacked>
        <ListContainer>
          {["home", "pick-up"].map((value) => (
            <ListItem key={value} type="radio-button" selected={choice === value} onClick={() => setChoice(value)}>
              <span>{value === "home" ? t("addresses:provinces.QC") : t("addresses:provinces.ON")}</span>
            </ListItem>
          ))}
          <ListItem type="checkbox" selected={isChecked} onClick={() => setIsChecked(!isChecked)}>
            {lines}
          </ListItem>
          <ListItem type="checkbox" selected disabled>
            {lines}
          </ListItem>
          <ListItem type="toggle" isOn={isChecked} onChange={setIsChecked}>
            {lines}
          </ListItem>
        </ListContainer>
      </Specimen>
      <Specimen name="specialListItems" from="lists" stacked>
        <ListContainer dashed>
          <ListItemHeader icon={<ClockIcon />}>{t("yourOrders")}</ListItemHeader>
          <ListItem>{lines}</ListItem>
          <ListItemFlush>
            <Notice type="warning" icon="warning">
              {t("medicationRenewalBanner.title")}
            </Notice>
          </ListItemFlush>
          <ListItemStatic rightContent={<Tag type="info">{t("yes")}</Tag>}>{t("complete")}</ListItemStatic>
          <ListItemStatic disabled>{t("complete")}</ListItemStatic>
          <ListItemAction icon={<PlusIcon />} onClick={doNothing}>
            {t("home.addMedication")}
          </ListItemAction>
        </ListContainer>
      </Specimen>
      <Specimen name="ListContainer compact, borderless" from="lists" stacked>
        <ListContainer compact>
          <ListItem icon={<NamedIcon name="profile" />}>{t("myself")}</ListItem>
          <ListItem icon={<NamedIcon name="family-member" />}>Élise</ListItem>
        </ListContainer>
        <ListContainer borderless>
          <ListItem icon={<NamedIcon name="address" />}>1234, boulevard René-Lévesque Ouest</ListItem>
          <ListItem icon={<NamedIcon name="pick-up" />}>1234, boulevard René-Lévesque Ouest</ListItem>
        </ListContainer>
      </Specimen>
      <Specimen name="ActionListButton" from="lists" stacked>
        <ActionListButton icon={<PlusIcon />} onClick={doNothing}>
          {t("home.addMedication")}
        </ActionListButton>
        <ActionListButton icon={<ClockIcon />} onClick={doNothing} enabled subtitle={t("yes")}>
          {t("automaticRenewals:automaticRenewals")}
        </ActionListButton>
        <ActionListButton icon={<ClockIcon />} onClick={doNothing} enabled={false} subtitle={t("no")} hideForwardIcon>
          {t("automaticRenewals:automaticRenewals")}
        </ActionListButton>
      </Specimen>
    </SpecimenGroup>
  );
}

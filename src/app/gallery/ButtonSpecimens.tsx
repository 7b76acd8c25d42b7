/*
 * Draws the kit's buttons, a link button and the fields that are made of buttons, in blocks named
 * after the components. The buttons are fixed pictures of their variants, with the state given as
 * a prop and no click handler. The two select fields can be tried out: their choice lives in the
 * state of this component, goes down as `value` or `values` and comes back through `onChange`.
 * Nothing is saved, so a reload brings the first choice back.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { CloseButton } from "@/kit/buttons/CloseButton";
import { TextButton } from "@/kit/buttons/TextButton";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { PlusIcon } from "@/kit/icons/pictures";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { OutlinedLinkButton } from "@/kit/links/OutlinedLinkButton";
import { Specimen, SpecimenGroup } from "./Specimen";

export function ButtonSpecimens() {
  // Keys without a prefix are read from `common`; a key such as
  // `deliveryAddresses:form.fields.addressLine1.errors.required` names another namespace before
  // the colon.
  const { t } = useTranslation("common");
  // One string for the field marked `unique`. It must equal the `value` of an option to show as
  // chosen, so renaming `FEMALE` in the options means renaming it here too.
  const [sex, setSex] = useState<string>("FEMALE");
  // A list, for the field that takes `values`. The setter is handed over as `onChange` as it is,
  // so what the field reports replaces the list: from `["day"]`, a report of `["day", "month"]`
  // leaves both chosen, and one of `[]` leaves none.
  const [days, setDays] = useState<string[]>(["day"]);

  // The error under the days is passed whatever is chosen, to keep the faulty look in view;
  // choosing another day doesn't clear it. `year` is disabled so that a closed option stands
  // beside open ones.
  return (
    <SpecimenGroup title="Buttons">
      <Specimen name="Button" from="buttons">
        <Button primary>{t("continue")}</Button>
        <Button>{t("previous")}</Button>
        <Button basic>{t("cancel")}</Button>
        <Button critical>{t("confirm")}</Button>
        <Button primary loading>
          {t("save")}
        </Button>
        <Button primary disabled>
          {t("save")}
        </Button>
        <Button compact icon={<PlusIcon />}>
          {t("create", { value: "A" })}
        </Button>
        <Button as={LocalizedLink} to="login">
          {t("menu.links.home")}
        </Button>
        <Button primary large fluid>
          {t("continue")}
        </Button>
      </Specimen>
      <Specimen name="Button text" from="buttons">
        <Button text>{t("cancel")}</Button>
        <Button text primary>
          {t("continue")}
        </Button>
        <Button text critical>
          {t("confirm")}
        </Button>
        <Button text disabled>
          {t("save")}
        </Button>
        <Button text large fluid>
          {t("skip")}
        </Button>
      </Specimen>
      <Specimen name="TextButton, CloseButton" from="buttons">
        <TextButton>{t("modify")}</TextButton>
        <TextButton color="secondary">{t("stopShowing")}</TextButton>
        <TextButton color="red">{t("cancel")}</TextButton>
        <TextButton color="black">{t("goBack")}</TextButton>
        <TextButton disabled>{t("save")}</TextButton>
        <CloseButton />
      </Specimen>
      <Specimen name="OutlinedLinkButton" from="links">
        <OutlinedLinkButton to="orders" title={t("yourOrders")} prefixIcon={<PlusIcon />} />
      </Specimen>
      <Specimen name="ButtonSelectField" from="buttons" stacked>
        <ButtonSelectField
          name="sex"
          label={t("select")}
          unique
          value={sex}
          onChange={setSex}
          options={[
            { value: "FEMALE", label: t("sex.FEMALE") },
            { value: "MALE", label: t("sex.MALE") },
          ]}
        />
        <ButtonSelectField
          name="days"
          compact
          fluid={false}
          values={days}
          onChange={setDays}
          error={t("deliveryAddresses:form.fields.addressLine1.errors.required")}
          options={[
            { value: "day", label: t("dates.day") },
            { value: "month", label: t("dates.month") },
            { value: "year", label: t("dates.year"), disabled: true },
          ]}
        />
      </Specimen>
    </SpecimenGroup>
  );
}

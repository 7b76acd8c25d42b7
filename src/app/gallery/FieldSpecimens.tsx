/*
 * Draws the kit's form fields in their plain, faulty and disabled looks. Fields that belong to a
 * form share one `useForm`, reached through `register` or through the `FormProvider` around them,
 * while the dates and provinces outside it are kept in `useState`. The error messages are made by
 * hand and passed as props, since nothing here is submitted or checked. The slow search stands in
 * for a server.
 */
import { useState } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { sleep } from "@/core/utilities/sleep";
import { AsyncSelectField } from "@/kit/fields/AsyncSelectField";
import { Checkbox } from "@/kit/fields/Checkbox";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { CreatableSelectField } from "@/kit/fields/CreatableSelectField";
import { CurrencyInput } from "@/kit/fields/CurrencyInput";
import { DateField } from "@/kit/fields/DateField";
import { DateOfBirthField } from "@/kit/fields/DateOfBirthField";
import { DayCalendar } from "@/kit/fields/DayCalendar";
import { FieldGroup } from "@/kit/fields/FieldGroup";
import { FileDropField } from "@/kit/fields/FileDropField";
import { FieldSpan, FormFields } from "@/kit/fields/FormFields";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { HelpButton } from "@/kit/fields/HelpButton";
import { InputField } from "@/kit/fields/InputField";
import { SelectField } from "@/kit/fields/SelectField";
import { StatusSelect } from "@/kit/fields/StatusSelect";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { ToggleField } from "@/kit/fields/ToggleField";
import { SearchIcon } from "@/kit/icons/pictures";
import { LanguageSwitcher } from "@/kit/language/LanguageSwitcher";
import { ProvinceSelect } from "@/kit/places/ProvinceSelect";
import { Specimen, SpecimenGroup } from "./Specimen";

/** As on a slow line: what is typed meanwhile takes no hit of an older text. */
async function searchSlowly(text: string) {
  // The wait comes before the answer and each call has its own, so calls can overlap: `a` typed
  // first and `ab` half a second later are answered half a second apart. Every value carries the
  // text it was asked with, `ab1`, `ab2` and `ab3` for `ab`, which shows at once which search a
  // hit belongs to.
  await sleep(2000);
  return [1, 2, 3].map((number) => ({ value: `${text}${number}`, label: `${text} ${number}` }));
}

/**
 * All fields below live in one form, so each `name` must be used once: two fields with the same
 * name would share a value. The `id`s must differ for the same reason, as labels find their field
 * by them.
 */
export function FieldSpecimens() {
  // Keys without a prefix come from `common`; those with one, such as `login:` or `adminOrders:`,
  // borrow texts from the namespaces of other pages.
  const { t } = useTranslation("common");
  // The values are `unknown` because the names are made up for show and follow no model. The
  // defaults fill the fields `amount` and `accepted` at the first drawing, and `wrong` starts
  // empty to go with its message. Names that are missing here, such as `note`, start as
  // `undefined`.
  const form = useForm<Record<string, unknown>>({ defaultValues: { amount: 1250, accepted: true, wrong: "" } });
  // A day as text, year first, or null when there is none. Text has no time zone, so the day can't
  // slip to the one before or after as a `Date` at midnight could.
  const [birthday, setBirthday] = useState<string | null>("1951-03-24");
  // Two province fields share this state, the narrow one among the form fields and the one further
  // down. Choosing in one changes the other, which is why they have separate `id`s, `two` and
  // `province`.
  const [province, setProvince] = useState<string | null>("QC");
  // The function runs at the first drawing alone, so the day stays the same object until somebody
  // picks another. The date field and the calendar both read and set it: a day picked in one shows
  // in the other.
  const [day, setDay] = useState(() => new Date());
  const { register } = form;
  // This one message goes to every name in the list below, giving `{ wrong: { message },
  // wrongText: { message } }` and so on, the shape in which the form library reports errors. A
  // field shows its error by its own `name`, so a faulty specimen needs its name in that list and
  // `errors` as a prop. The errors are never put into the form, so typing doesn't clear them.
  const required = t("login:form.fields.email.errors.required");
  const errors = Object.fromEntries(
    ["wrong", "wrongText", "wrongBox", "wrongToggle", "wrongAmount", "wrongChoice", "wrongFile"].map((name) => [
      name,
      { message: required },
    ]),
  );
  // Shared by several select fields, which must not change it. The creatable one also takes the
  // whole list as `defaultValue` and so starts with both answers chosen; an answer typed by hand
  // becomes an option of the same shape through `getNewOptionData`.
  const options = [
    { value: "yes", label: t("yes") },
    { value: "no", label: t("no") },
  ];
  // Used as a label for fields with different names, so the label doesn't tell which value a field
  // writes.
  const email = t("email");

  // The provider puts the form within reach of fields that get no `register`, such as
  // `FormSelectField` and `FileDropField`; it has to stay around all groups of fields. There is no
  // `form` element and no submit handler, so the values stay in memory. `StatusSelect` has a fixed
  // `value` and no `onChange`: it opens, but what is picked isn't kept here.
  return (
    <FormProvider {...form}>
      <SpecimenGroup title="Fields">
        <Specimen name="InputField" from="fields" stacked>
          <InputField name="email" label={email} placeholder="helene@example.com" register={register} />
          <InputField name="wrong" label={email} register={register} errors={errors} />
          <InputField name="search" label={t("select")} icon={<SearchIcon />} register={register} disabled />
        </Specimen>
        <Specimen name="FormFields, FieldSpan" from="fields" stacked wide>
          <FormFields>
            <InputField name="whole" label={email} register={register} />
            <FieldSpan columns={4}>
              <InputField name="four" label={t("menu.links.account")} register={register} />
            </FieldSpan>
            <FieldSpan columns={2}>
              <ProvinceSelect id="two" value={province} onChange={setProvince} />
            </FieldSpan>
            <CheckboxField name="spanned" label={t("yes")} register={register} />
          </FormFields>
        </Specimen>
        <Specimen name="HelpButton, FieldGroup" from="fields" stacked>
          <HelpButton about={email} text={t("completeProfileFlow.introText")}>
            <InputField name="explained" label={email} register={register} />
          </HelpButton>
          <FieldGroup label={t("menu.links.account")}>
            <CheckboxField name="grouped" label={t("yes")} register={register} />
          </FieldGroup>
        </Specimen>
        <Specimen name="TextAreaField" from="fields" stacked>
          <TextAreaField name="note" label={t("modify")} register={register} />
          <TextAreaField name="wrongText" label={t("modify")} register={register} errors={errors} />
        </Specimen>
        <Specimen name="Checkbox, CheckboxField, ToggleField" from="fields" stacked>
          <Checkbox label={t("login:form.fields.rememberMe.label")} defaultChecked />
          <Checkbox label={t("login:form.fields.rememberMe.label")} hasWarning />
          <Checkbox label={t("login:form.fields.rememberMe.label")} touched error={required} />
          <Checkbox label={t("login:form.fields.rememberMe.label")} disabled />
          <CheckboxField name="accepted" label={t("yes")} register={register} />
          <CheckboxField name="wrongBox" label={t("yes")} register={register} errors={errors} />
          <ToggleField name="renewed" label={t("automaticRenewals:automaticRenewals")} register={register} />
          <ToggleField name="wrongToggle" label={t("yes")} register={register} errors={errors} />
        </Specimen>
        <Specimen name="SelectField, FormSelectField, CreatableSelectField" from="fields" stacked>
          <SelectField id="answer" label={t("select")} options={options} />
          <SelectField id="wrong-answer" label={t("select")} options={options} touched error={required} />
          <FormSelectField name="choice" label={t("select")} options={options} />
          <FormSelectField name="wrongChoice" label={t("select")} options={options} errors={errors} />
          <CreatableSelectField
            id="several"
            label={t("select")}
            options={options}
            getOptionLabel={({ label }) => label}
            getNewOptionData={(value, label) => ({ value, label: String(label) })}
            isMulti
            defaultValue={options}
          />
        </Specimen>
        <Specimen name="AsyncSelectField" from="fields" stacked>
          <AsyncSelectField id="slow-search" label={t("select")} loadOptions={searchSlowly} isClearable />
        </Specimen>
        <Specimen name="ProvinceSelect, StatusSelect, LanguageSwitcher" from="fields" stacked>
          <ProvinceSelect id="province" value={province} onChange={setProvince} />
          <StatusSelect
            aria-label={t("select")}
            options={[
              { value: "done", label: t("complete"), highlight: "success" },
              { value: "new", label: t("next"), highlight: "info" },
            ]}
            value={{ value: "done", label: t("complete"), highlight: "success" }}
          />
          <LanguageSwitcher />
        </Specimen>
        <Specimen name="DateOfBirthField, CurrencyInput" from="fields" stacked>
          <DateOfBirthField
            id="birthday"
            label={t("personalInformation:form.fields.birthday.label")}
            value={birthday}
            onChange={setBirthday}
          />
          <CurrencyInput name="amount" label={t("adminOrders:adjustmentAmount")} register={register} />
          <CurrencyInput name="wrongAmount" label={t("adminOrders:adjustmentAmount")} errors={errors} />
        </Specimen>
        <Specimen name="FileDropField" from="fields" stacked>
          <FileDropField name="card" type="image" label={t("select")} placeholder={t("home.addAPrescription")} />
          <FileDropField name="wrongFile" type="pdf" placeholder={t("downloadPdf")} errors={errors} />
        </Specimen>
        <Specimen name="DateField, DayCalendar" from="fields" stacked>
          <DateField id="day" label={t("dates.day")} value={day} onChange={setDay} />
          <DayCalendar selected={day} onSelect={setDay} showOutsideDays disabled={{ dayOfWeek: [0] }} />
        </Specimen>
      </SpecimenGroup>
    </FormProvider>
  );
}

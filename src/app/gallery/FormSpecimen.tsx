/*
 * Runs a whole form on a page of the phone framework. `fieldProps` ties each field to the form,
 * its texts and its rule, and `handleSubmit` calls `save` once the rules are met. `save` uploads
 * the two pictures and puts the result into `saved`, which is then drawn below the button as a
 * pair of images and as JSON. The text values go nowhere but into that state.
 */
import { IonContent, IonPage } from "@ionic/react";
import { useState } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { Button } from "@/kit/buttons/Button";
import type { FileFieldValue } from "@/kit/data/FileFieldValue";
import { uploadFiles } from "@/kit/data/uploadFiles";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { CurrencyInput } from "@/kit/fields/CurrencyInput";
import { DateOfBirthField } from "@/kit/fields/DateOfBirthField";
import { emailRegex } from "@/kit/fields/emailHelpers";
import { FileDropField } from "@/kit/fields/FileDropField";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { InputField } from "@/kit/fields/InputField";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { ToggleField } from "@/kit/fields/ToggleField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule, requiredTruthyRule } from "@/kit/fields/validationRules";
import { ImagePair } from "@/kit/media/ImagePair";
import { ProvinceSelect } from "@/kit/places/ProvinceSelect";
import { PageTitle } from "@/kit/typography/PageTitle";
import styles from "./FormSpecimen.module.css";

/**
 * The keys are the names of the fields, and most also serve `fieldProps` to find texts under
 * `personalInformation:form.fields`, so renaming one here means renaming it there.
 */
interface FormValues {
  first_name: string;
  email: string;
  /**
   * Null stands for no day chosen, which `requiredRule` is there to refuse; `province` may be null
   * too, but has no rule and so doesn't hold up the form.
   */
  birthday: string | null;
  province: string | null;
  /**
   * The select field keeps the whole option, label included, so `saved` shows both and not just
   * `she`.
   */
  pronouns: { value: string; label: string } | null;
  amount: number;
  note: string;
  has_consented_to_share_with_other_professionals: boolean;
  renew: boolean;
  /**
   * What the field holds before the upload; in `saved` the same key holds a string instead.
   */
  front: FileFieldValue;
  back: FileFieldValue;
}

/** A form with the fields of the kit, from the first mistake to the uploaded photos. */
export function FormSpecimen() {
  // The first namespace is the one for keys without a prefix: `t("title")` is read from
  // `personalInformation`, while `common:` and `identityVerification:` have to be written out.
  const { t } = useTranslation(["personalInformation", "common", "identityVerification", "insurance"]);
  const { activeTenantStorage } = useTenantStorage();
  const runAction = useAsyncAction();
  // Fields left out here start as `undefined`, whatever `FormValues` says, until somebody fills
  // them in.
  const form = useForm<FormValues>({ defaultValues: { province: "QC", amount: 1230, renew: true } });
  const fieldProps = useFieldProps(form, "personalInformation:form.fields");
  // Undefined until a first save has succeeded, which keeps the images and the JSON away. The type
  // names the two keys that are read one by one; the object also carries the other values, and
  // they show in the JSON.
  const [saved, setSaved] = useState<Record<"front" | "back", string>>();

  // `front` and `back` are taken out first and come back last, as the strings that `uploadFiles`
  // gives. `setSaved` runs after the upload, so a failed one leaves the earlier result in view.
  // The result of `runAction` is returned because `handleSubmit` waits for it, and `isSubmitting`
  // keeps the button loading meanwhile.
  const save = ({ front, back, ...values }: FormValues) =>
    runAction(
      async () => setSaved({ ...values, ...(await uploadFiles(activeTenantStorage, "insurance", { front, back })) }),
      { messages: { success: t("form.messages.success"), error: t("form.messages.error") } },
    );

  // `noValidate` keeps the browser's own checks, such as that of `type="email"`, from stopping the
  // submit before the form's rules can show their messages. The consent box takes
  // `requiredTruthyRule`, since an unticked box holds `false`, which is a value and not a missing
  // one. The provider is what the fields without `fieldProps`, `front` and `back`, depend on to
  // reach the form.
  return (
    <IonPage>
      <IonContent>
        <FormProvider {...form}>
          <form noValidate className={styles.form} onSubmit={form.handleSubmit(save)}>
            <PageTitle>{t("title")}</PageTitle>
            <InputField {...fieldProps("first_name", requiredRule)} />
            <InputField
              {...fieldProps("email", { ...requiredRule, pattern: { value: emailRegex, message: "invalid" } })}
              type="email"
            />
            <ControlledField {...fieldProps("birthday", requiredRule)}>
              {(control) => <DateOfBirthField {...control} />}
            </ControlledField>
            <ControlledField {...fieldProps("province")}>
              {(control) => <ProvinceSelect {...control} />}
            </ControlledField>
            <FormSelectField
              {...fieldProps("pronouns")}
              options={(["she", "him", "they"] as const).map((value) => ({
                value,
                label: t(`common:pronouns.${value}.label`),
              }))}
            />
            <CurrencyInput {...fieldProps("amount")} label="$" />
            <TextAreaField {...fieldProps("note")} aria-label="note" rows={3} />
            <CheckboxField {...fieldProps("has_consented_to_share_with_other_professionals", requiredTruthyRule)} />
            <ToggleField {...fieldProps("renew")} label={t("common:confirm")} />
            <FileDropField
              name="front"
              type="image"
              placeholder={t("identityVerification:upload.form.fields.file.label")}
            />
            <FileDropField
              name="back"
              type="image"
              placeholder={t("identityVerification:upload.form.fields.file.label")}
            />
            <Button type="submit" primary fluid loading={form.formState.isSubmitting}>
              {t("form.actions.save")}
            </Button>
            {saved && (
              <>
                <ImagePair leftImage={saved.front} rightImage={saved.back} />
                <pre className={styles.saved}>{JSON.stringify(saved, null, 2)}</pre>
              </>
            )}
          </form>
        </FormProvider>
      </IonContent>
    </IonPage>
  );
}

/*
 * Renders a labelled, empty box for each card input and, once the payment script has loaded, calls
 * the setup that fills them. React owns the boxes but not what is drawn inside, so the cleanup
 * empties them by hand. Errors and the card's brand come in as props and change only what stands
 * around the boxes.
 */
import { useEffectEvent, useLayoutEffect } from "react";
import { useTranslation } from "react-i18next";
import { FieldContainer } from "@/kit/fields/FieldContainer";
import { FieldError } from "@/kit/fields/FieldError";
import { FieldLabel } from "@/kit/fields/FieldLabel";
import { joinClasses } from "@/kit/theme/joinClasses";
import { CreditCardProcessorIcon } from "./CreditCardProcessorIcon";
import styles from "./HostedCardFields.module.css";
import type { CardFailure, HostedField } from "./readCardFailure";
import type { usePaysafeJs } from "./usePaysafeJs";

interface HostedCardFieldsProps
  extends Pick<ReturnType<typeof usePaysafeJs>, "loaded" | "setupPaysafeJs" | "cardBrand"> {
  /**
   * Keyed by the `name` in `boxes`, not by the element's id.
   */
  errors: CardFailure["fields"];
}

/** Of the brands that the payment service tells. */
const processors: Partial<Record<string, string>> = { AmericanExpress: "AM", MasterCard: "MC", Visa: "VI" };

const boxes: { id: string; name: HostedField }[] = [
  { id: "card-number", name: "cardNumber" },
  { id: "expiration", name: "expiration" },
  { id: "cvv", name: "cvv" },
];

/** The payment service draws the three inputs into the boxes. They stand in `FormFields`. */
export function HostedCardFields({ loaded, setupPaysafeJs, cardBrand, errors }: HostedCardFieldsProps) {
  const { t } = useTranslation("paymentMethods");
  // Calls the latest `setupPaysafeJs` without making it a dependency; otherwise a new function on
  // a later render would set the fields up again.
  const setUp = useEffectEvent(setupPaysafeJs);
  // A layout effect, because its cleanup still finds the boxes in the page when the component goes
  // away.
  useLayoutEffect(() => {
    if (loaded) setUp();
    // In a wizard that is led back to this step they are set up once more.
    return () => {
      for (const { id } of boxes) document.getElementById(id)?.replaceChildren();
    };
  }, [loaded]);

  return boxes.map(({ id, name }) => {
    const error = errors[name];
    return (
      <FieldContainer key={id} className={name === "cardNumber" ? undefined : styles.half}>
        <FieldLabel>{t(`form.${name}`)}</FieldLabel>
        <div className={joinClasses(styles.frame, error && styles.wrong)}>
          <div id={id} className={styles.box} />
          {name === "cardNumber" && <CreditCardProcessorIcon processor={processors[cardBrand ?? ""] ?? "unknown"} />}
        </div>
        {error && <FieldError role="alert">{error}</FieldError>}
      </FieldContainer>
    );
  });
}

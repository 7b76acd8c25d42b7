import { useTranslation } from "react-i18next";
import styles from "./AddressLines.module.css";

interface AddressLinesProps {
  address: {
    address_line1?: string | null;
    address_line2?: string | null;
    locality?: string | null;
    region?: string | null;
    postcode?: string | null;
  };
  /** Stands before the bare number of a flat. */
  unitLabel?: string;
}

/** Where somebody lives: the street, the flat on a line of its own, the city. Also for the rows of a list. */
export function AddressLines({ address, unitLabel }: AddressLinesProps) {
  const { t } = useTranslation("deliveryAddresses");
  const { address_line1, address_line2, locality, region, postcode } = address;
  const isBareNumber = /^\s*\d/.test(address_line2 ?? "");
  // With blanks between them, for whoever hears or copies them.
  return (
    <>
      <span className={styles.line}>{address_line1}</span>{" "}
      {address_line2 && (
        <span className={styles.line}>
          {isBareNumber && (unitLabel ?? `${t("aptSuiteOrUnit")} `)}
          {address_line2}
        </span>
      )}{" "}
      <span className={styles.line}>
        {[locality, region].filter(Boolean).join(", ")} {postcode}
      </span>
    </>
  );
}

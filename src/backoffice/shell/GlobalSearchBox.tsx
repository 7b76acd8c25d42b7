/*
 * Takes a text, trims it and puts it as `q` into the address of the search page, which does the
 * actual searching.
 */
import { type FormEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate, useSearchParams } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { IconButton } from "@/kit/buttons/IconButton";
import { InputField } from "@/kit/fields/InputField";
import { SearchIcon } from "@/kit/icons/pictures";
import { leavePage } from "@/kit/navigation/unsavedForms";
import styles from "./GlobalSearchBox.module.css";

/** Finds anything by its id, name or number. */
export function GlobalSearchBox() {
  const { t } = useTranslation("adminCommon");
  const navigate = useNavigate();
  const { getRouteByName } = useLocalizedRoutes();
  const [searchParams] = useSearchParams();
  // The address gives only the first value; from then on the box keeps its own text, whatever page
  // comes to the front.
  const [query, setQuery] = useState(searchParams.get("q")?.trim() ?? "");

  const handleSubmit = (event: FormEvent) => {
    event.preventDefault();
    const text = query.trim();
    // Blanks alone lead nowhere. `leavePage` gets the navigation as a callback and so decides when
    // it runs. `URLSearchParams` encodes signs such as `+`, which would otherwise be read back as
    // a blank in "+1 514".
    if (text) leavePage(() => navigate(`${getRouteByName("admin-search").path}?${new URLSearchParams({ q: text })}`));
  };

  return (
    <search className={styles.box}>
      <form onSubmit={handleSubmit}>
        <InputField
          name="query"
          type="text"
          autoComplete="off"
          aria-label={t("searchAnything")}
          placeholder={t("searchAnything")}
          value={query}
          onChange={(event) => setQuery(event.target.value)}
          onFocus={(event) => event.target.select()}
          icon={<IconButton type="submit" compact label={t("searchAnything")} icon={<SearchIcon />} />}
        />
      </form>
    </search>
  );
}

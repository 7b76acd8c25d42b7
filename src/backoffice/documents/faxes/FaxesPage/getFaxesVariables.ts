import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import { config_fax_direction_enum, config_fax_type_enum } from "@/schema/generated/enumerations";
import type { fax_bool_exp } from "@/schema/generated/inputTypes";

/** What the address asks for: received faxes unless `v` names the others, of the chosen types or of any. */
export function getFaxesVariables(filters: ColumnFilter[]) {
  const view = getChosenValues(filters, "v")[0]?.toUpperCase();
  const direction = Object.values(config_fax_direction_enum).find((known) => known === view) ?? "INBOUND";
  const types = getChosenValues(filters, "fax_type", config_fax_type_enum);
  const where: fax_bool_exp = {
    deleted_at: { _is_null: true },
    direction: { _eq: direction },
    ...(types.length > 0 && { type: { _in: types } }),
  };
  return { where, orderBy: [{ id: "desc" as const }] };
}

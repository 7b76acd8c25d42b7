/*
 * Offers the configured tenants whose type is "complete" and passes the key of the chosen one to
 * `setActiveTenant`.
 */
import { useState } from "react";
import Select from "react-select";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useTenant } from "@/core/tenant/useTenant";
import { selectStyles } from "@/kit/fields/selectStyles";

interface TenantOption {
  value: string;
  label: string;
}

/** Makes another of the configured pharmacies the active one. For builds that show it. */
export function TenantSelect() {
  const { tenants } = useRuntimeConfig();
  const { activeTenant, setActiveTenant } = useTenant();
  // Reads `activeTenant` at the first render only; later the selection follows this field, not
  // changes made elsewhere.
  const [shownTenant, setShownTenant] = useState(activeTenant);
  const options: TenantOption[] = Object.entries(tenants).flatMap(([value, tenant]) =>
    tenant.type === "complete" ? [{ value, label: tenant.name }] : [],
  );

  return (
    <Select
      aria-label="Tenant"
      styles={{ ...selectStyles<TenantOption, false>(), container: (base) => ({ ...base, width: 200 }) }}
      options={options}
      value={options.find(({ value }) => value === shownTenant)}
      onChange={(option) => {
        // react-select reports null for a cleared value; the active tenant then stays as it is.
        if (!option) return;
        setShownTenant(option.value);
        setActiveTenant(option.value);
      }}
    />
  );
}

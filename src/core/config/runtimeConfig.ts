import { isValid, parseISO } from "date-fns";
import {
  type Check,
  type Checked,
  isFlag,
  isMapOf,
  isOneOf,
  isOptional,
  isRecord,
  isText,
  refuse,
} from "../utilities/checks";

const isDate: Check<string> = (value, place) => {
  const text = isText(value, place);
  return isValid(parseISO(text)) ? text : refuse(place, `an ISO 8601 date: "${text}"`);
};

const languages = isRecord({ en: isText, fr: isText });

const address = isRecord({
  addressLine1: isText,
  addressLine2: isOptional(isText),
  contactName: isText,
  countryCode: isText,
  locality: isText,
  phoneNumber: isText,
  postcode: isText,
  region: isText,
});

const shipmentConsignee = isRecord({
  address: isRecord({
    name: isText,
    addressLine1: isText,
    city: isText,
    stateProvince: isText,
    zip: isText,
    countryCode: isText,
    country: isText,
  }),
  locationType: isOneOf("home", "counter", "locker", "warehouse", "station"),
  locationCode: isText,
  locationOwnerCode: isText,
});

const describedTenant = {
  name: isText,
  address,
  defaultLanguage: isOneOf("en", "fr"),
  faxNumbers: isMapOf(isText),
  paysafe: isRecord({
    accounts: isRecord({ cards: isText, paypalApm: isText }),
    apiKeyId: isText,
    publicKey: isText,
  }),
  shipping: isRecord({
    expedibox: isRecord({ organizationId: isText }),
    intelcom: isRecord({ shipmentConsignee }),
    shipEngine: isRecord({ warehouseId: isText }),
    vaistat: isRecord({ baseUrl: isText, pharmacyId: isText }),
  }),
  zendeskOrganisationId: isText,
};

/** Only described: it cannot run the application. */
const partialTenant = isRecord({ type: isOneOf("partial"), ...describedTenant });

const completeTenant = isRecord({
  type: isOneOf("complete"),
  ...describedTenant,
  apiBaseUrl: isText,
  apiWsBaseUrl: isText,
  autoRenewCycleStartDate: isDate,
  calendly: isRecord({
    consultationBookingLinks: isRecord({
      genericFollowUp: languages,
      transferRequest: languages,
      prescriptionUpload: languages,
    }),
  }),
  empego: isRecord({ username: isText }),
  storageBucket: isText,
});

type Tenant = Checked<typeof completeTenant> | Checked<typeof partialTenant>;

const isTenant: Check<Tenant> = (value, place) =>
  (value as { type?: unknown } | null)?.type === "partial" ? partialTenant(value, place) : completeTenant(value, place);

const runtimeConfig = isRecord({
  defaultTenant: isText,
  featureFlags: isRecord({ aiRamq: isFlag, automaticRenewal: isFlag, expediboxPickUp: isFlag }),
  ramqApi: isRecord({ baseUrl: isText }),
  tenants: isMapOf(isTenant),
});

export type RuntimeConfig = Checked<typeof runtimeConfig>;
type TenantConfig = RuntimeConfig["tenants"][string];
export type CompleteTenantConfig = Extract<TenantConfig, { type: "complete" }>;
export type TenantAddress = TenantConfig["address"];

/** The configuration with the fields we know, or an error that names what is wrong. */
export function parseRuntimeConfig(value: unknown): RuntimeConfig {
  return runtimeConfig(value);
}

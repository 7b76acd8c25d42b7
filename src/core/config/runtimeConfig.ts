import { isValid, parseISO } from "date-fns";
import * as z from "zod/mini";

const languages = z.object({ en: z.string(), fr: z.string() });

const address = z.object({
  addressLine1: z.string(),
  addressLine2: z.optional(z.string()),
  contactName: z.string(),
  countryCode: z.string(),
  locality: z.string(),
  phoneNumber: z.string(),
  postcode: z.string(),
  region: z.string(),
});

const shipmentConsignee = z.object({
  address: z.object({
    name: z.string(),
    addressLine1: z.string(),
    city: z.string(),
    stateProvince: z.string(),
    zip: z.string(),
    countryCode: z.string(),
    country: z.string(),
  }),
  locationType: z.enum(["home", "counter", "locker", "warehouse", "station"]),
  locationCode: z.string(),
  locationOwnerCode: z.string(),
});

const describedTenant = {
  name: z.string(),
  address,
  defaultLanguage: z.enum(["en", "fr"]),
  faxNumbers: z.record(z.string(), z.string()),
  paysafe: z.object({
    accounts: z.object({ cards: z.string(), paypalApm: z.string() }),
    apiKeyId: z.string(),
    publicKey: z.string(),
  }),
  shipping: z.object({
    expedibox: z.object({ organizationId: z.string() }),
    intelcom: z.object({ shipmentConsignee }),
    shipEngine: z.object({ warehouseId: z.string() }),
    vaistat: z.object({ baseUrl: z.string(), pharmacyId: z.string() }),
  }),
  zendeskOrganisationId: z.string(),
};

/** Only described: it cannot run the application. */
const partialTenant = z.object({ type: z.literal("partial"), ...describedTenant });

const completeTenant = z.object({
  type: z.literal("complete"),
  ...describedTenant,
  apiBaseUrl: z.string(),
  apiWsBaseUrl: z.string(),
  autoRenewCycleStartDate: z.string().check((context) => {
    const problem = explainDate(context.value);
    if (problem) context.issues.push({ code: "custom", input: context.value, message: problem });
  }),
  calendly: z.object({
    consultationBookingLinks: z.object({
      genericFollowUp: languages,
      transferRequest: languages,
      prescriptionUpload: languages,
    }),
  }),
  empego: z.object({ username: z.string() }),
  storageBucket: z.string(),
});

const runtimeConfig = z.object({
  defaultTenant: z.string(),
  featureFlags: z.object({ aiRamq: z.boolean(), automaticRenewal: z.boolean(), expediboxPickUp: z.boolean() }),
  ramqApi: z.object({ baseUrl: z.string() }),
  tenants: z.record(z.string(), z.discriminatedUnion("type", [completeTenant, partialTenant])),
});

export type RuntimeConfig = z.infer<typeof runtimeConfig>;
export type TenantConfig = RuntimeConfig["tenants"][string];
export type CompleteTenantConfig = Extract<TenantConfig, { type: "complete" }>;
export type TenantAddress = TenantConfig["address"];

/** The configuration with the fields we know, or an error that names what is wrong. */
export function parseRuntimeConfig(value: unknown): RuntimeConfig {
  return runtimeConfig.parse(value);
}

function explainDate(text: string) {
  return isValid(parseISO(text)) ? undefined : `"${text}" is no ISO 8601 date`;
}

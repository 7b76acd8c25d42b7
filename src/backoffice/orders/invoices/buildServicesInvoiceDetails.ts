/*
 * Turns dispensed services into the invoice record: one entry per person, one line per service,
 * with sums over the selected lines. People come from the services' prescriptions, while phone,
 * address and language come from the patient who placed the order. Persons and lines are sorted by
 * their ids, so the order in which services arrive doesn't alter the record.
 */
import { sumBy } from "@/core/utilities/arrayHelpers";
import type { InvoiceEditorState } from "@/domain/invoice/InvoiceEditorState";
import type { InvoiceDetails, InvoiceLine, InvoicePatient } from "@/domain/invoice/invoiceDetailsSchema";
import { toInvoiceLanguage } from "@/domain/invoice/toInvoiceLanguage";
import { prescriberDisplayName } from "@/domain/medication/prescriberDisplayName";
import type { AdminOrder } from "../AdminOrder";
import type { DispensedService } from "./chooseServices";

/**
 * What the family got, person by person. Lines that nobody selected stay in the record, so that they can be selected, but
 * count in no sum.
 */
export function buildServicesInvoiceDetails(
  services: readonly DispensedService[],
  order: AdminOrder,
  { selectedServices }: InvoiceEditorState,
): InvoiceDetails {
  const { patient } = order;
  // Not from the family: somebody may have left it since they were ordered for.
  const people = new Map(services.map(({ prescription }) => [prescription.patient.uid, prescription.patient]));

  // `filter` makes a new array, so sorting it in place leaves `services` untouched. The sums see
  // just the selected lines, while `line_items` keeps them all; a person with nothing selected
  // therefore still appears.
  const describe = (person: DispensedService["prescription"]["patient"]): InvoicePatient => {
    const own = services.filter(({ prescription }) => prescription.patient.uid === person.uid);
    const line_items = own.sort(byText(({ id }) => id)).map((service) => describeLine(service, order));
    return {
      first_name: person.first_name ?? "",
      // A residence has none.
      last_name: person.last_name ?? "",
      health_insurance_number: person.health_insurance_number ?? undefined,
      phone_number: patient.phone_number ?? undefined,
      address_line1: patient.default_address?.address_line1 ?? undefined,
      address_line2: patient.default_address?.address_line2 ?? undefined,
      ...sumLines(line_items.filter(({ service_id }) => selectedServices.has(service_id))),
      line_items,
    };
  };

  return {
    version: "v1",
    language: toInvoiceLanguage(patient.preferred_language),
    patients: [...people.values()].sort(byText(({ uid }) => uid)).map(describe),
  };
}

function describeLine(service: DispensedService, order: AdminOrder): InvoiceLine {
  const { drug, prescription } = service;
  // A medication can be on several orders, so the line is picked by this order's id. It stays
  // undefined for something dispensed without having been ordered here.
  const line = prescription.medication?.order_line_items.find((candidate) => candidate.order.id === order.id);

  // The prescription number is what follows the last "#": "a#11" gives "11", and a text without
  // "#" stays whole. With a price of 3000 and 1000 charged, the insured amount is 2000. A line
  // taken out of the order still counts as matched, but `order_line_item_id` is set only while it
  // isn't deleted.
  return {
    drug_name: drug?.name ?? "",
    drug_strength: drug?.strength ?? "",
    din: drug?.number ?? "",
    rxNumber: prescription.external_id.split("#").at(-1),
    prescriber: prescription.prescriber_details ? prescriberDisplayName(prescription.prescriber_details) : undefined,
    insuranceCompany: service.insurance_company ?? "",
    copay: service.copay,
    deductible: service.deductible,
    professionalFees: service.fee,
    rgamPrice: service.rgam_price,
    insuredAmount: service.price - service.charged,
    totalPrice: service.price,
    drugPrice: service.cost,
    grossPrice: service.gross_margin,
    toPay: service.charged,
    matchedToOrderLineItemId: line?.id,
    order_line_item_id: line?.deleted_at === null ? line.id : undefined,
    quantity: service.quantity,
    service_id: service.id,
    gst: service.gst ?? 0,
    qst: service.qst ?? 0,
  };
}

/**
 * `toPay` holds no taxes, so they are added on top: 1000 to pay with 50 and 100 in taxes gives a
 * total of 1150.
 */
function sumLines(lines: readonly InvoiceLine[]) {
  const gst = sumBy(lines, (line) => line.gst);
  const qst = sumBy(lines, (line) => line.qst);
  return { gst, qst, total: sumBy(lines, ({ toPay }) => toPay) + gst + qst };
}

/** By its characters, so that the record is the same wherever it is made. */
function byText<Item>(read: (item: Item) => string) {
  // Never returns 0, so it is meant for keys that don't repeat, such as the uids that come out of
  // a map.
  return (a: Item, b: Item) => (read(a) < read(b) ? -1 : 1);
}

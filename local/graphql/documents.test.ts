/*
 * Checks the operations listed in applicationOperations against the schema and against one
 * TestEngine, which is opened once and shared by the tests that ask it. Some tests send operations
 * as sample people, with variables that fillIn makes up from the declared types or with the
 * largest ones a screen builds. The others only read the syntax trees, looking for updates without
 * a guard and for queries that select different parts of the same object without a key. complete()
 * is called with the face of the operation before a document is sent or its fragments are looked
 * up.
 */
import {
  type FieldNode,
  type FragmentDefinitionNode,
  type GraphQLInputType,
  type GraphQLObjectType,
  getNamedType,
  isEnumType,
  isInputObjectType,
  isListType,
  isNonNullType,
  Kind,
  type OperationDefinitionNode,
  parse,
  print,
  type SelectionNode,
  type SelectionSetNode,
  typeFromAST,
} from "graphql";
import { afterAll, beforeAll, expect, test } from "vitest";
import { CONFIRMATION_FLAGS, PREPARATION_FLAGS } from "@/backoffice/orders/lifecycle/orderFlags";
import {
  buildOrdersDashboardVariables,
  filteredRenewalFlags,
  ORDERS_DASHBOARD_CARRIERS,
} from "@/backoffice/orders/OrdersDashboardPage/ordersDashboardFilters";
import { config_invoice_status_enum } from "@/schema/generated/enumerations";
import { applicationOperations, complete } from "./applicationDocuments";
import { schema } from "./Operation";
import { TestEngine } from "./TestEngine";

let engine: TestEngine;

beforeAll(async () => {
  engine = await TestEngine.open();
});
afterAll(() => engine.database.close());

/**
 * Who tries the operations of each face. One of them getting through is enough, so a patient
 * operation may be meant for a signed-in patient, a lead or somebody without an account.
 */
const people = {
  backoffice: ["admin staff"],
  patient: ["patient mia", "acquisition-lead lead", "anonymous"],
  shared: ["patient mia", "admin staff", "invoicing 1"],
};

test.each(applicationOperations)("$path asks for nothing that its reader may not have", async ({ face, operation }) => {
  const refusals: string[] = [];
  for (const person of people[face]) {
    await engine.try(async (trial) => {
      const answer = await trial.ask(person, complete(operation, face), fillIn(operation));
      // Empty rows break constraints or belong to nobody, empty texts are no status and no card: none of this test's business.
      const isOpen =
        typeof answer === "object" ||
        answer === "constraint-violation" ||
        /^(This row of|This value for|The card token)/.test(trial.refusal);
      if (!isOpen) refusals.push(`${person}: ${trial.refusal}`);
    });
  }
  const advice = "Who may read and write what stands in local/graphql/rights/";
  // Fails only when everybody was refused: for the patient face two refusals out of three still
  // pass, while the single backoffice person must get through.
  expect(refusals.length, [...refusals, advice].join("\n")).toBeLessThan(people[face].length);
});

/** Updates that may find their row whatever others have done to it meanwhile, by the reason. */
const unguarded = {
  "each of its changes has a condition of its own":
    "UpdateAutoRenewMedication UpdatePatientAutoRenewWithMedication UpdatePriceQuoteLines",
  "the condition names the status that was seen":
    "AdminCancelOrder CancelPrescriptionUploads RestoreOrder SetFormConsultationFormCompletedAt",
  "the file is read and compared a moment before": "LinkLead SetStatusDrop UpdatePatientIntroductionCall",
  "a step of an order or a parcel, which is the same whoever takes it":
    "CancelOrder ConfirmAutonomousOrder ConfirmOrder CreateShipment InsertOrderConfirmation MarkShipmentAsDelivered " +
    "MarkShipmentAsLost",
  "what points at a record that goes points at the next one": "PutAddressAway ReassignTransactions",
  "the latest time counts":
    "CreateInvoiceAdjustment InsertManualRefund MarkFaxPrinted PrintShipmentLabel " +
    "UpdateFormConsultationLastSeenTime UpdateNote",
  "a fixed value, which the patient alone decides on":
    "CancelConsultation CancelFollowUp DismissConsultation DismissFollowUp ReactivateAccount SetDefaultPaymentMethod " +
    "SetHasNoInsurance UnsetPatientRenewalSchedule",
  "follows from the cards on file": "CreatePublicInsurance DeletePublicInsurances",
  "the account is just being made": "CreateOrUpdateProfile CreatePatient UpdateProfile",
  "the next visit adds what got lost": "UpdatePatientReferralSources",
};

test("no other update than these overrules what somebody else has changed meanwhile", () => {
  // Works on the printed field, where spacing is uniform. An update counts as guarded when a
  // variable stands directly under _and or _or, as in `_and: $unchanged`, or when it sets
  // deleted_at to "now()". One that merely finds its row by `id: {_eq: $id}` is unguarded.
  const isUnguarded = (field: SelectionNode) =>
    /^(\w+: )?update_/.test(print(field)) && !/_(and|or): \[?\$|deleted_at: "now\(\)"/.test(print(field));
  const found = applicationOperations.filter(({ operation }) => operation.selectionSet.selections.some(isUnguarded));
  // Both lists are compared whole, so a new unguarded update fails here, and so does a name left
  // in the table after its operation gained a guard or went away.
  expect(found.map(({ operation }) => operation.name!.value).sort()).toEqual(
    Object.values(unguarded)
      .flatMap((names) => names.split(" "))
      .sort(),
  );
});

/** What of an object the cache keeps by itself: one without a key is part of the record around it. */
const keys = /^(id|uid|code|account_uid|form_consultation_id)$/;

test("no answer takes away what another one has told of the same record", () => {
  // Maps a field of a type, with its arguments, to the distinct selections that queries make below
  // it. If one query reads `a b` from an object without a key and another reads `a`, the set holds
  // "a,b" and "a", and the last line reports it.
  const told = new Map<string, Set<string>>();
  for (const { face, operation } of applicationOperations) {
    const { definitions } = parse(complete(operation, face));
    const listFields = ({ selections }: SelectionSetNode): FieldNode[] =>
      selections.flatMap((node) => {
        if (node.kind === Kind.FIELD) return node;
        if (node.kind === Kind.INLINE_FRAGMENT) return listFields(node.selectionSet);
        const fragment = definitions.find((each) => "name" in each && each.name?.value === node.name.value);
        return listFields((fragment as FragmentDefinitionNode).selectionSet);
      });
    const read = (type: GraphQLObjectType, fields: FieldNode[]) => {
      // Arguments are part of the name, so the same field with other arguments is compared
      // separately. Aliases are left out, because they do not change which field is read.
      const nameOf = ({ name, arguments: values = [] }: FieldNode) => `${name.value} ${values.map(print)}`;
      for (const field of fields) {
        // Leaves end here. This also keeps __typename away from the lookup in getFields() below,
        // which does not list it.
        if (!field.selectionSet) continue;
        const name = nameOf(field);
        // The same field can come in through several fragments. GraphQL merges such selections
        // into one answer, so they are joined before being compared.
        const below = fields.flatMap((each) => (nameOf(each) === name ? listFields(each.selectionSet!) : []));
        const names = [...new Set(below.map((each) => each.name.value))].sort();
        const key = `${face}: ${type.name}.${name}`;
        // Selections with a key all become "a record" and so count as equal, whatever else they
        // ask for. A mix of selections with and without a key still gives two entries.
        told.set(
          key,
          (told.get(key) ?? new Set()).add(names.some((each) => keys.test(each)) ? "a record" : `${names}`),
        );
        read(getNamedType(type.getFields()[field.name.value]!.type) as GraphQLObjectType, below);
      }
    };
    if (operation.operation === "query") read(schema.getQueryType()!, listFields(operation.selectionSet));
  }
  expect([...told].filter(([, selections]) => selections.size > 1)).toEqual([]);
});

const everyStage = [
  ...["CONFIRMED", "RENEWED", "VERIFIED", "DELIVERED"].map((milestone) => `milestone:${milestone}`),
  ...["PENDING_CONFIRMATION", "INCOMPLETE_PROFILE", "cancelled:patient", "cancelled:admin", "RENEWAL_IN_PROGRESS"],
  ...["PREPARATION_IN_PROGRESS", "PACKAGE_LOST", "DELIVERY_IN_PROGRESS", "SHIPPING_LABEL_PRINTED", "NO_SHIPMENT"],
  ...[...CONFIRMATION_FLAGS, ...filteredRenewalFlags, ...PREPARATION_FLAGS].map((flag) => `flag:${flag}`),
];
const everyFilter = [
  { id: "progression", value: everyStage },
  { id: "payment", value: [...Object.values(config_invoice_status_enum), "NOT_INVOICED"] },
  { id: "carrier", value: [...ORDERS_DASHBOARD_CARRIERS] },
  { id: "sort", value: "planned_arrival_date:ASC" },
];
/**
 * Each change carries its own condition and touches a medication only while it is not renewed and
 * has no packaging yet, which is why `unchanged` can stay empty below.
 */
const renewedMedication = Array.from({ length: 500 }, (_, id) => ({
  where: { id: { _eq: id }, _and: [{ auto_renew: { _eq: false } }, { packaging: { _is_null: true } }] },
  _set: { auto_renew: true, packaging: "DOSE", schedule: ["BREAKFAST"] },
}));

test.each([
  ["OrdersDashboard", "admin staff", { ...buildOrdersDashboardVariables(everyFilter), limit: 100, offset: 0 }],
  [
    "UpdatePatientAutoRenewWithMedication",
    "patient mia",
    { patientUid: "mia", unchanged: [], patientSet: {}, medicationUpdates: renewedMedication },
  ],
])("the largest %s that a screen sends is answered", async (name, person, variables) => {
  const { face, operation } = applicationOperations.find((each) => each.operation.name?.value === name)!;
  // The refusal is read after the awaited answer, as arguments are evaluated from left to right,
  // so the failure message belongs to this very request.
  expect(await engine.ask(person, complete(operation, face), variables), engine.refusal).toBeTypeOf("object");
});

/**
 * Gives values to the required variables alone: `($id: Int!, $note: String)` becomes `{ id: 1 }`.
 */
function fillIn(operation: OperationDefinitionNode) {
  return Object.fromEntries(
    (operation.variableDefinitions ?? []).flatMap(({ variable, type }) => {
      const known = typeFromAST(schema, type as never) as GraphQLInputType;
      return isNonNullType(known) ? [[variable.name.value, invent(known.ofType)]] : [];
    }),
  );
}

const values: Record<string, unknown> = {
  Int: 1,
  Boolean: true,
  uuid: "00000000-0000-0000-0000-000000000000",
  date: "2026-01-01",
  timestamp: "2026-01-01T00:00:00",
  timestamptz: "2026-01-01T00:00:00Z",
  numeric: 1,
  float8: 1,
};

/**
 * Makes the smallest value that a type accepts: an empty list, the first enum value, an object
 * with just its required fields. The recursion ends because GraphQL forbids input objects that
 * require themselves in a circle. Scalars not in `values` become "mia", which is also the uid of
 * the patient who asks, so a required uid given as text points at the caller's own rows.
 */
function invent(type: GraphQLInputType): unknown {
  if (isNonNullType(type)) return invent(type.ofType);
  if (isListType(type)) return [];
  if (isEnumType(type)) return type.getValues()[0]!.name;
  if (!isInputObjectType(type)) return values[type.name] ?? "mia";
  const needed = Object.values(type.getFields()).filter((field) => isNonNullType(field.type));
  return Object.fromEntries(needed.map((field) => [field.name, invent(field.type)]));
}

/*
 * Builds an Apollo client whose link answers from an array in memory. Each operation is looked up
 * by its name, and its answer is worked out after 300 ms from the rows as they are by then. A
 * change replaces a row in that array, so later requests to the same client see it, while another
 * client starts with fresh rows.
 */
import { ApolloClient, ApolloLink, InMemoryCache, Observable } from "@apollo/client";
import {
  config_contact_status_enum as contactStatus,
  config_physical_prescription_return_strategy_enum as returnStrategy,
  config_upload_status_enum as uploadStatus,
} from "@/schema/generated/enumerations";
import type { prescription_upload_bool_exp } from "@/schema/generated/inputTypes";
import type {
  ChangeListSpecimenMutationVariables,
  ListSpecimenNowQueryVariables,
  ListSpecimenQuery,
  ListSpecimenQueryVariables,
} from "./ListSpecimen.generated";

type Row = ListSpecimenQuery["prescription_upload"][number];

const names = ["Hélène Tremblay-O’Connor", "Jean-Sébastien Bélanger", "Li Wu", "Marie-Ève Desrochers-Lachance"];

/** A back end of 250 rows that lives in the page. */
export function createSpecimenClient() {
  let rows = Array.from({ length: 250 }, (_, index) => makeRow(index));

  const find = ({ where, orderBy, limit, offset }: ListSpecimenQueryVariables) => {
    const { _in: statuses } = where.upload?.status ?? {};
    const found = rows.filter(
      (row) => (where.done?._eq !== false || !row.done) && (!statuses || statuses.includes(row.upload.status)),
    );
    // Reversing is enough, because the rows lie by rising created_at. It works on the copy that
    // filter made, so rows itself stays in order.
    if ([orderBy].flat()[0]?.created_at === "desc") found.reverse();
    return {
      prescription_upload: found.slice(offset, offset + limit),
      prescription_upload_aggregate: { aggregate: { count: found.length } },
    };
  };

  const findNow = ({ id }: ListSpecimenNowQueryVariables) => ({
    prescription_upload_by_pk: rows.find((row) => row.id === id),
  });

  const change = ({ id, unchanged, set }: ChangeListSpecimenMutationVariables) => {
    // A record is changed only while the caller's idea of it still holds. Otherwise found is
    // undefined, the map below replaces nothing, and the empty returning list tells that no row
    // was written.
    const found = rows.find((row) => row.id === id && [unchanged].flat().every((condition) => holds(row, condition)));
    const changed = found && ({ ...found, ...set } as Row);
    rows = rows.map((row) => (row === found ? changed! : row));
    return { update_prescription_upload: { returning: changed ? [changed] : [] } };
  };
  const answers: Record<string, (variables: never) => object> = {
    ListSpecimen: find,
    ListSpecimenNow: findNow,
    ChangeListSpecimen: change,
  };

  const link = new ApolloLink(
    ({ operationName, variables }) =>
      new Observable((observer) => {
        const answer = () => {
          observer.next({ data: answers[operationName!]!(variables as never) });
          observer.complete();
        };
        const timer = setTimeout(answer, 300);
        // An unsubscribed request is dropped with its timer, so a change called off within the 300
        // ms is never made.
        return () => clearTimeout(timer);
      }),
  );

  return new ApolloClient({
    link,
    cache: new InMemoryCache(),
    defaultOptions: { watchQuery: { fetchPolicy: "cache-and-network" } },
  });
}

/** Whether one of the condition's alternatives describes the row. */
function holds(row: Row, { _or: alternatives }: prescription_upload_bool_exp) {
  // A test without _eq asks for null, by the default. All columns of an alternative must agree,
  // and with no alternatives the condition does not hold.
  return [alternatives ?? []]
    .flat()
    .some((columns) => Object.entries(columns).every(([name, { _eq = null }]) => row[name as keyof Row] === _eq));
}

function makeRow(index: number): Row {
  // step is how many neighbouring rows share a value: with 2, indexes 0 and 1 take the first
  // value, 2 and 3 the second, and the modulo starts over after the last.
  const pick = <Value>(values: Record<string, Value>, step: number) =>
    Object.values(values)[Math.floor(index / step) % Object.values(values).length]!;
  const [first_name, last_name] = names[index % names.length]!.split(" ");

  // Each row is 97 minutes later than the one before, and Date carries the minutes over: index 3
  // gives 291 minutes past 8:00, which is 12:51. Indexes 0, 4, 8 and so on have no contact status.
  return withTypes({
    __typename: "prescription_upload",
    id: String(index + 1),
    created_at: new Date(2026, 0, 1, 8, index * 97).toISOString(),
    contacted: index % 3 === 0,
    contact_status: index % 4 ? pick(contactStatus, 1) : null,
    physical_prescription_return_strategy: pick(returnStrategy, 2),
    done: false,
    upload: {
      __typename: "upload",
      id: index + 1,
      status: pick(uploadStatus, 1),
      patient: { __typename: "patient", uid: `${index}`, id: index + 1001, first_name, last_name },
    },
  });
}

function withTypes(row: unknown) {
  return row as Row;
}

import { nameCase } from "./nameCase";

export interface PersonName {
  first_name?: string | null;
  last_name?: string | null;
}

/** The name as screens show it. A part with a nickname in parentheses stays as typed. */
export function formatName(person: PersonName | string): string {
  if (typeof person === "string") return nameCase(person.trim());
  return [person.first_name, person.last_name]
    .map((part) => part?.trim() ?? "")
    .filter((part) => part !== "")
    .map((part) => (/\(.+\)/.test(part) ? part : nameCase(part)))
    .join(" ");
}

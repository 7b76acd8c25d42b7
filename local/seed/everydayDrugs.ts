import type { CatalogueEntry } from "./addDrugs";

/** Usual strengths, and combinations with the same drugs: what a hasty search mixes up. No patient of the demo takes them. */
export const everydayDrugs: CatalogueEntry[] = [
  ["Alogliptin and metformin", "Alogliptine et metformine", null, ["12.5 mg/500 mg", "12.5 mg/1000 mg"], "TABLET"],
  ["Sitagliptin and metformin", "Sitagliptine et metformine", null, ["50 mg/500 mg", "50 mg/1000 mg"], "TABLET"],
  ["Perindopril and indapamide", "Périndopril et indapamide", null, ["4 mg/1.25 mg", "8 mg/2.5 mg"], "TABLET"],
  ["Telmisartan and amlodipine", "Telmisartan et amlodipine", null, ["40 mg/5 mg", "80 mg/10 mg"], "TABLET"],
  ["Apixaban", "Apixaban", null, ["2.5 mg", "5 mg"], "TABLET"],
  ["Aripiprazole", "Aripiprazole", null, ["2 mg", "5 mg", "10 mg", "15 mg", "20 mg", "30 mg"], "TABLET"],
  ["Carvedilol", "Carvédilol", null, ["3.125 mg", "6.25 mg", "12.5 mg", "25 mg"], "TABLET"],
  ["Clonazepam", "Clonazépam", null, ["0.25 mg", "0.5 mg", "1 mg", "2 mg"], "TABLET"],
  ["Digoxin", "Digoxine", null, ["0.0625 mg", "0.125 mg", "0.25 mg"], "TABLET"],
  ["Furosemide", "Furosémide", null, ["20 mg", "40 mg", "80 mg"], "TABLET"],
  ["Lamotrigine", "Lamotrigine", null, ["25 mg", "100 mg", "150 mg"], "TABLET"],
  ["Levothyroxine", "Lévothyroxine", null, ["25 mcg", "88 mcg", "112 mcg", "125 mcg", "150 mcg", "200 mcg"], "TABLET"],
  ["Lorazepam", "Lorazépam", null, ["0.5 mg", "1 mg", "2 mg"], "TABLET"],
  ["Metformin", "Metformine", null, ["1000 mg"], "TABLET"],
  ["Metoprolol", "Métoprolol", null, ["25 mg", "50 mg", "100 mg"], "TABLET"],
  ["Olanzapine", "Olanzapine", null, ["2.5 mg", "5 mg", "7.5 mg", "10 mg", "15 mg", "20 mg"], "TABLET"],
  ["Perindopril", "Périndopril", null, ["2 mg", "4 mg", "8 mg"], "TABLET"],
  ["Prednisone", "Prednisone", null, ["1 mg", "5 mg", "50 mg"], "TABLET"],
  ["Pregabalin", "Prégabaline", null, ["225 mg", "25 mg", "50 mg", "75 mg", "150 mg", "300 mg"], "CAPSULE"],
  ["Quetiapine", "Quétiapine", null, ["25 mg", "100 mg", "200 mg", "300 mg"], "TABLET"],
  ["Ramipril", "Ramipril", null, ["1.25 mg", "15 mg"], "CAPSULE"],
  ["Risperidone", "Rispéridone", null, ["0.25 mg", "0.5 mg", "1 mg", "2 mg", "3 mg", "4 mg"], "TABLET"],
  ["Telmisartan", "Telmisartan", null, ["40 mg", "80 mg"], "TABLET"],
  ["Warfarin", "Warfarine", null, ["1 mg", "2.5 mg", "2 mg", "3 mg", "4 mg", "7.5 mg", "5 mg", "10 mg"], "TABLET"],
];

-- Two tables have no key; the API tells their rows apart by this column, which it never shows.
alter table patient_private_insurance add column row_key int generated always as identity unique;
alter table config_follow_up_program_by_origin add column row_key int generated always as identity unique;

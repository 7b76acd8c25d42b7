-- Two tables have no key; the API tells their rows apart by this column, which it never shows.
alter table patient_private_insurance add column row_key int generated always as identity unique;
alter table config_follow_up_program_by_origin add column row_key int generated always as identity unique;

-- Running numbers begin above those that tests give their own rows.
do $$
declare
  numbered record;
begin
  for numbered in
    select table_name, column_name from information_schema.columns where table_schema = 'public' and is_identity = 'YES'
  loop
    execute format('alter table %I alter column %I restart with 1001', numbered.table_name, numbered.column_name);
  end loop;
end
$$;

-- Tells which tables each finished transaction has changed, for the live queries.

create function tell_change() returns trigger language plpgsql as $$
begin
  if exists (select from changed_rows) then
    perform pg_notify('changed', tg_table_name);
  end if;
  return null;
end
$$;

do $$
declare
  named text;
  event text;
begin
  for named in select tablename from pg_tables where schemaname = 'public' loop
    foreach event in array array['insert', 'update', 'delete'] loop
      execute format(
        'create trigger %I after %s on %I referencing %s table as changed_rows for each statement execute function tell_change()',
        'tell_' || event, event, named, case event when 'delete' then 'old' else 'new' end
      );
    end loop;
  end loop;
end
$$;

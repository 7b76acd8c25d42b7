-- Nothing can end a statement that runs but itself. One that leads round in circles multiplies its rows with each round, so
-- they are counted (`joinRelated` in local/graphql/filterRows.ts). A family's thousand medications take 22,000.
create unlogged sequence rows_seen cache 1000;

create function count_row() returns boolean language plpgsql as $$
begin
  if nextval('rows_seen') > 30000 then
    raise exception 'The answer comes by too many rows' using errcode = 'program_limit_exceeded';
  end if;
  return true;
end
$$;

-- Nothing can end a statement that runs but itself. One that leads round in circles multiplies its rows with each round, so
-- they are counted (`joinRelated` in local/graphql/filterRows.ts). A family's thousand medications take 40,000.
create unlogged sequence rows_seen cache 1000;

create function count_row() returns boolean language plpgsql as $$
begin
  if nextval('rows_seen') > 40000 then
    raise exception 'The answer is too long' using errcode = 'program_limit_exceeded';
  end if;
  return true;
end
$$;

-- What stands in an object is written out once more for each object around it.
create function count_length(row_as_json json) returns json language plpgsql as $$
begin
  if octet_length(row_as_json::text) > 1000 then
    perform setval('rows_seen', nextval('rows_seen') + octet_length(row_as_json::text) / 1000);
    perform count_row();
  end if;
  return row_as_json;
end
$$;

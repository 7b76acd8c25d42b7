-- Times, and the session, are in UTC; a day is the pharmacy's.
create function pharmacy_day() returns date stable language sql as $$
  select (now() at time zone 'America/Toronto')::date
$$;

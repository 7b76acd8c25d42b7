-- A code F<period>_S<slot> names a week of a repeating period; all periods begin on the tenant's cycle start date.

create function renewal_period(schedule text) returns int immutable language sql as $$
  select substring(schedule from '^F(\d+)_')::int
$$;

create function renewal_slot(day date, period int) returns int stable language sql as $$
  select (((day - cycle_start) % period + period) % period) / 7 + 1
  from (select coalesce((select min(starting_date) from config_renewal_schedule_settings), date '2024-01-01') cycle_start) c
$$;

-- The first renewal from `today` on: the start date itself until it has passed, then its weekday in the slot's week.
create function next_renewal_date(starting date, schedule text, today date) returns date stable language sql as $$
  select case
    when starting >= today then starting
    else day + ((slot - renewal_slot(day, weeks * 7)) % weeks + weeks) % weeks * 7
  end
  from (
    select
      today + ((starting - today) % 7 + 7) % 7 as day,
      renewal_period(schedule) / 7 as weeks,
      substring(schedule from '_S(\d+)$')::int as slot
  ) code
$$;

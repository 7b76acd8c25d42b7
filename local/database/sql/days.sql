-- Times, and the session, are in UTC; a day is the pharmacy's.
create function pharmacy_day() returns date stable language sql as $$
  select (now() at time zone 'America/Toronto')::date
$$;

-- The statutory holidays of Quebec, as the calendars of the application have them.
create function is_holiday(day date) returns boolean immutable language sql as $$
  select
    to_char(day, 'MM-DD') = '01-01'
    or extract(isodow from day) = 1 and (
      to_char(day, 'MM-DD') between '05-18' and '05-24'
      or to_char(day, 'MM-DD') between '09-01' and '09-07'
      or to_char(day, 'MM-DD') between '10-08' and '10-14'
    )
    or to_char(day, 'MM-DD') in ('06-24', '07-01', '12-25')
    -- One on a Saturday gives the Friday before as well, one on a Sunday the Monday after.
    or extract(isodow from day) = 5 and to_char(day + 1, 'MM-DD') in ('06-24', '07-01', '12-25')
    or extract(isodow from day) = 1 and to_char(day - 1, 'MM-DD') in ('06-24', '07-01', '12-25')
    or day - easter_sunday(extract(year from day)::int) in (-2, 1)
$$;

-- The formula of Gauss for the years from 1900 to 2199.
create function easter_sunday(year int) returns date immutable language sql as $$
  select make_date(year, 3, 22) + d + e - case when e = 6 and (d = 29 or d = 28 and year % 19 > 10) then 7 else 0 end
  from
    (select 24 as m, case when year < 2100 then 5 else 6 end as n) century,
    lateral (select (19 * (year % 19) + m) % 30 as d) moon,
    lateral (select (2 * (year % 4) + 4 * (year % 7) + 6 * d + n) % 7 as e) week
$$;

-- While nobody knows the carrier, a day must suit them all.
create function is_delivery_day(carrier text, day date) returns boolean immutable language sql as $$
  select not is_holiday(day) and extract(dow from day)::int <> all (
    case when carrier is null then array[0, 1, 6] when carrier = 'CANADA_POST' then array[0, 6] else array[0, 1] end
  )
$$;

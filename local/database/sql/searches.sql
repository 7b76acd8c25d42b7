-- Searches answer keys with a position; the API joins the rows to them and applies its own filters.

-- "12", "U-12" and "u12" name number 12 of the records whose letter is U.
create function record_number(words text, letter text) returns int immutable language sql as $$
  select substring(trim(words) from '(?i)^(?:' || letter || '-?)?(\d{1,9})$')::int
$$;

create function is_part_of(word text, whole text) returns boolean immutable language sql as $$
  select coalesce(strpos(plain(whole), plain(word)) > 0, false)
$$;

create function has_every_word(search text, whole text) returns boolean immutable language sql as $$
  select search ~ '\S' and not exists (
    select from plain(whole) text, regexp_split_to_table(search, '\s+') word
    where (strpos(text, plain(word)) > 0) is not true
  )
$$;

-- The digits of a text that may be (part of) a phone number.
create function phone_digits(words text) returns text immutable language sql as $$
  select case when words ~ '^[\d\s()+.-]*\d[\d\s()+.-]*$' then digits(words) end
$$;

-- Every word must fit the person; phone and insurance numbers may hold blanks, so they are tried as a whole too.
create function find_people(search text) returns setof person stable language sql as $$
  with
    whole as materialized (
      select phone_digits(search) as phone, nullif(plain(regexp_replace(search, '\s', '', 'g')), '') as insurance
    ),
    part as materialized (
      select plain(word) as word, phone_digits(word) as phone, record_number(word, 'U') as number
      from regexp_split_to_table(search, '\s+') word
      where word <> ''
    )
  select p.* from person p, whole
  where p.phone like '%' || whole.phone
    or p.insurance = whole.insurance
    or exists (select from part) and not exists (
      select from part
      where (
        strpos(p.words, word) > 0 or p.phone like '%' || part.phone or p.id = part.number or p.insurance = word
      ) is not true
    )
$$;

-- Only what is shown gets a place: a short word may fit everybody.
create function search_patient(search text) returns table (key text, place bigint) stable language sql as $$
  select uid, row_number() over () from (
    select uid from find_people(search) where uid is not null
    order by (id = record_number(search, 'U')) desc nulls last, created_at desc, id desc limit 100
  ) found
$$;

create function search_acquired_patient(search text) returns table (key int, place bigint) stable language sql as $$
  select lead_id, row_number() over () from (
    select lead_id from find_people(search) where lead_id is not null order by created_at desc, id desc limit 100
  ) found
$$;

create function search_order(search text) returns table (key int, place bigint) stable language sql as $$
  select id, row_number() over () from (
    select id from "order"
    where id = record_number(search, 'O') or patient_uid in (select uid from find_people(search))
    order by created_at desc, id desc limit 100
  ) found
$$;

create function search_price_quote(search text) returns table (key int, place bigint) stable language sql as $$
  select q.id, row_number() over (order by q.created_at desc, q.id desc)
  from price_quote q
  where q.deleted_at is null
    and (
      q.id = record_number(search, 'Q')
      or trim(search) <> '' and is_part_of(trim(search), q.email)
      or q.patient_uid in (select uid from find_people(search))
    )
  order by 2 limit 100
$$;

create function search_fax(search text) returns table (key int, place bigint) stable language sql as $$
  select f.id, row_number() over (order by f.id desc)
  from fax f
  where f.deleted_at is null
    and (
      f.id = record_number(search, 'F')
      or digits(f.outbound_to_number) like '%' || phone_digits(search)
      or digits(f.properties ->> 'From') like '%' || phone_digits(search)
      or digits(f.properties ->> 'To') like '%' || phone_digits(search)
      or f.account_uid in (select account_uid from find_people(search))
    )
  order by 2 limit 100
$$;

create function search_form_consultation_and_follow_up(search text) returns table (key uuid, place bigint)
stable language sql as $$
  -- Found once for both kinds.
  with people as materialized (select account_uid from find_people(search))
  select c.id, row_number() over (order by c.created_at desc, c.id)
  from form_consultation_and_follow_up c
  where c.seq_id = record_number(search, 'C') or c.account_uid in (select account_uid from people)
  order by 2 limit 100
$$;

create function search_drug(search text) returns table (key int, place bigint) stable language sql as $$
  with
    -- "DIN 02246925" is a number, too.
    typed as materialized (select trim(regexp_replace(search, '^\s*DIN\W*(?=\d)', '', 'i')) as din),
    -- Some programs leave the zero in front out; seven digits may also be the beginning of a number.
    numbers as materialized (select din, case when din ~ '^\d{7}$' then '0' || din else din end as padded from typed)
  select d.id, row_number() over (
    order by is_named desc, starts_with(plain(d.name), plain(trim(search))) desc nulls last, d.name, d.id
  )
  from numbers, drug d, lateral (select starts_with(d.number, din) or d.number = padded as is_named) by_number
  where d.deleted_at is null and not d.was_ceased and trim(search) <> ''
    and (
      is_named
      or has_every_word(search, concat_ws(' ', d.name, d.name_en, d.name_fr, d.ingredient, d.strength, d.strength_en, d.strength_fr))
    )
  order by 2 limit 50
$$;

create function search_drug_equivalence(search text) returns table (key int, place bigint) stable language sql as $$
  select e.id, row_number() over (
    order by
      starts_with(plain(e.simple_generic_name_fr), plain(trim(search)))
        or coalesce(starts_with(plain(e.simple_generic_name_en), plain(trim(search))), false) desc nulls last,
      e.simple_generic_name_fr, e.id
  )
  from drug_equivalence e
  where e.deleted_at is null
    and has_every_word(search, concat_ws(' ', e.simple_generic_name_fr, e.simple_generic_name_en, e.strength))
  order by 2 limit 20
$$;

create function price_for_din(din text, quantity int) returns table (key int, place bigint) stable language sql as $$
  select l.id, row_number() over (order by l.created_at desc, l.id desc)
  from price_quote_line_item l
  where l.din = price_for_din.din and l.quantity = price_for_din.quantity and l.total_amount > 0 and l.deleted_at is null
  order by 2 limit 100
$$;

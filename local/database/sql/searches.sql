-- Searches answer keys with a position; the API joins the rows to them and applies its own filters.

-- "12", "U-12" and "u12" name number 12 of the records whose letter is U.
create function record_number(words text, letter text) returns int immutable language sql as $$
  select substring(trim(words) from '(?i)^(?:' || letter || '-?)?(\d{1,9})$')::int
$$;

create function is_part_of(word text, whole text) returns boolean immutable language sql as $$
  select coalesce(strpos(plain(whole), plain(word)) > 0, false)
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

-- Whoever types a whole name means that one: Marie, not Marie-Ève. `holds_words` and `begins_words` tell how near somebody's
-- name and e-mail are to what was typed.
create function typed_words(search text) returns text[] immutable language sql as $$
  select array(select distinct word from regexp_split_to_table(plain(search), '\s+') word where word <> '')
$$;

create function holds_words(words text, typed text[]) returns boolean immutable language sql as $$
  select string_to_array(words, ' ') @> typed
$$;

create function begins_words(words text, typed text[]) returns boolean immutable language sql as $$
  select not exists (select from unnest(typed) word where strpos(' ' || words, ' ' || word) = 0)
$$;

-- Only what is shown gets a place: a short word may fit everybody.
create function search_patient(search text) returns table (key text, place bigint) stable language sql as $$
  select uid, row_number() over () from (
    select uid from find_people(search), typed_words(search) typed where uid is not null
    order by
      (id = record_number(search, 'U')) desc nulls last,
      holds_words(words, typed) desc, begins_words(words, typed) desc,
      deleted_at is null desc, created_at desc, id desc
    limit 100
  ) found
$$;

create function search_acquired_patient(search text) returns table (key int, place bigint) stable language sql as $$
  select lead_id, row_number() over () from (
    select lead_id from find_people(search), typed_words(search) typed where lead_id is not null
    order by holds_words(words, typed) desc, begins_words(words, typed) desc, created_at desc, id desc
    limit 100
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

-- Strengths are written in many ways. Here every number is a word behind a "#": "2,5mg" is "#2.5 mg", ".5" is "#0.5". So "#5"
-- is part of "#50", not of "#2.5". Digits behind a letter belong to their word: "b12".
create function product_words(words text) returns text immutable language sql as $$
  select regexp_replace(
    regexp_replace(regexp_replace(plain(words), '(\d),(?=\d)', '\1.', 'g'), '(?<!\w)\.(?=\d)', '0.', 'g'),
    '[^\w\s%]*(?<!\w|\d\.)(\d+(?:\.\d+)?)[^\w\s%]*', ' #\1 ', 'g'
  )
$$;

-- "1 000" is "1000".
create function join_thousands(words text) returns text immutable language sql as $$
  select regexp_replace(words, '(?<=(?<![\w.,])\d{1,3})[ \u00a0\u202f](?=\d{3}(?!\d))', '', 'g')
$$;

-- What was typed to find a product: its words, those with "500 125" read as one number where it may be one, and what stands
-- before the first number.
create function read_product_search(search text) returns table (words text[], joined text[], beginning text)
immutable language sql as $$
  select
    typed_words(text), case when joined <> search then typed_words(product_words(joined)) end, trim(split_part(text, '#', 1))
  from product_words(search) text, join_thousands(search) joined
$$;

-- True where each typed number stands as a whole, null where something that was typed is missing.
create function fits_product(typed text[], product text) returns boolean immutable language sql as $$
  select string_to_array(product, ' ') @> array_agg(word) filter (where starts_with(word, '#')) is not false
  from unnest(typed) word
  having bool_and(strpos(product, word) > 0)
$$;

create function is_begun(beginning text, variadic names text[]) returns boolean immutable language sql as $$
  select bool_or(starts_with(plain(name), beginning)) is true from unnest(names) name
$$;

create function search_drug(search text) returns table (key int, place bigint) stable language sql as $$
  with
    typed as materialized (
      -- "DIN 02246925" is a number, too.
      select trim(regexp_replace(search, '^\s*DIN\W*(?=\d)', '', 'i')) as din, * from read_product_search(search)
    ),
    -- Some programs leave the zero in front out; seven digits may also be the beginning of a number.
    numbers as materialized (select *, case when din ~ '^\d{7}$' then '0' || din else din end as padded from typed),
    found as (
      select
        d.*, beginning, starts_with(d.number, din) or d.number = padded as is_named,
        greatest(fits_product(words, product), fits_product(joined, product)) as has_numbers
      from numbers, drug d, lateral product_words(join_thousands(
        concat_ws(E'\n', d.name, d.name_en, d.name_fr, d.ingredient, d.strength, d.strength_en, d.strength_fr)
      )) product
      where d.deleted_at is null and not d.was_ceased and trim(search) <> ''
    )
  select id, row_number() over (
    order by
      is_named desc, has_numbers desc nulls last,
      is_begun(beginning, name, name_en, name_fr) desc, is_begun(beginning, ingredient) desc, name, id
  )
  from found
  where is_named or has_numbers is not null
  order by 2 limit 50
$$;

create function search_drug_equivalence(search text) returns table (key int, place bigint) stable language sql as $$
  with
    typed as materialized (select * from read_product_search(search)),
    found as (
      select
        e.*, beginning, product, greatest(fits_product(words, product), fits_product(joined, product)) as has_numbers
      from typed, drug_equivalence e, lateral product_words(join_thousands(
        concat_ws(E'\n', e.strength, e.simple_generic_name_fr, e.simple_generic_name_en)
      )) product
      where e.deleted_at is null
    )
  select id, row_number() over (
    order by
      has_numbers desc, is_begun(beginning, simple_generic_name_fr, simple_generic_name_en) desc, simple_generic_name_fr,
      substring(product from '#([\d.]+)')::numeric, id
  )
  from found
  where has_numbers is not null
  order by 2 limit 20
$$;

create function price_for_din(din text, quantity int) returns table (key int, place bigint) stable language sql as $$
  select l.id, row_number() over (order by l.created_at desc, l.id desc)
  from price_quote_line_item l
  where l.din = price_for_din.din and l.quantity = price_for_din.quantity and l.total_amount > 0 and l.deleted_at is null
  order by 2 limit 100
$$;

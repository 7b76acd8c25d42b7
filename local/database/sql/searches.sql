-- Searches answer keys with a position; the API joins the rows to them and applies its own filters.

create function plain(words text) returns text immutable language sql as $$
  select translate(lower(words), 'àâäáãåçéèêëíìîïñóòôöõúùûüýÿ', 'aaaaaaceeeeiiiinooooouuuuyy')
$$;

create function digits(words text) returns text immutable language sql as $$
  select regexp_replace(words, '\D', '', 'g')
$$;

create function readable_date(words text) returns date immutable language plpgsql as $$
begin
  return words::date;
exception when others then
  return null;
end
$$;

-- "12", "U-12" and "u12" name number 12 of the records whose letter is U.
create function record_number(words text, letter text) returns int immutable language sql as $$
  select substring(trim(words) from '(?i)^(?:' || letter || '-?)?(\d{1,9})$')::int
$$;

create function is_part_of(word text, whole text) returns boolean immutable language sql as $$
  select coalesce(strpos(plain(whole), plain(word)) > 0, false)
$$;

create function has_every_word(search text, whole text) returns boolean immutable language sql as $$
  select coalesce(bool_and(is_part_of(word, whole)), false)
  from regexp_split_to_table(trim(search), '\s+') word
  where word <> ''
$$;

create function is_end_of_number(search text, phone_number text) returns boolean immutable language sql as $$
  select search ~ '^[\d\s()+.-]*\d[\d\s()+.-]*$' and coalesce(digits(phone_number) like '%' || digits(search), false)
$$;

create function is_person(
  search text, letter text, id int, first_name text, last_name text, email text, phone_number text, insurance text
) returns boolean immutable language sql as $$
  select coalesce(record_number(search, letter) = id, false)
    or is_end_of_number(search, phone_number)
    or coalesce(nullif(plain(regexp_replace(search, '\s', '', 'g')), '') = plain(regexp_replace(insurance, '\s', '', 'g')), false)
    or (
      select coalesce(
        bool_and(
          is_part_of(word, first_name) or is_part_of(word, last_name) or is_part_of(word, email)
          or is_end_of_number(word, phone_number)
          or coalesce(record_number(word, letter) = id, false)
          or coalesce(plain(word) = plain(insurance), false)
        ),
        false
      )
      from regexp_split_to_table(trim(search), '\s+') word
      where word <> ''
    )
$$;

create function found_patients(search text) returns setof patient stable language sql as $$
  select p from patient p
  where is_person(search, 'U', p.id, p.first_name, p.last_name, p.email, p.phone_number, p.health_insurance_number)
$$;

create function found_leads(search text) returns setof acquired_patient stable language sql as $$
  select a from acquired_patient a
  where is_person(
    search, 'U', a.id, a.payload ->> 'first_name', a.payload ->> 'last_name', a.payload ->> 'email',
    a.payload ->> 'phone_number', a.payload ->> 'health_insurance_number'
  )
$$;

-- Accounts of the patients and leads that the two searches above find.
create function found_accounts(search text) returns setof text stable language sql as $$
  select uid from found_patients(search) union select lead_uid from found_leads(search) where lead_uid is not null
$$;

create function search_patient(search text) returns table (key text, place bigint) stable language sql as $$
  select uid, row_number() over (order by (id = record_number(search, 'U')) desc nulls last, created_at desc, id desc)
  from found_patients(search) order by 2 limit 100
$$;

create function search_acquired_patient(search text) returns table (key int, place bigint) stable language sql as $$
  select id, row_number() over (order by created_at desc, id desc) from found_leads(search) order by 2 limit 100
$$;

create function search_order(search text) returns table (key int, place bigint) stable language sql as $$
  select o.id, row_number() over (order by o.created_at desc, o.id desc)
  from "order" o
  where o.id = record_number(search, 'O') or o.patient_uid in (select uid from found_patients(search))
  order by 2 limit 100
$$;

create function search_price_quote(search text) returns table (key int, place bigint) stable language sql as $$
  select q.id, row_number() over (order by q.created_at desc, q.id desc)
  from price_quote q
  where q.deleted_at is null
    and (
      q.id = record_number(search, 'Q')
      or trim(search) <> '' and is_part_of(trim(search), q.email)
      or q.patient_uid in (select uid from found_patients(search))
    )
  order by 2 limit 100
$$;

create function search_fax(search text) returns table (key int, place bigint) stable language sql as $$
  select f.id, row_number() over (order by f.id desc)
  from fax f
  where f.deleted_at is null
    and (
      f.id = record_number(search, 'F')
      or is_end_of_number(search, f.outbound_to_number)
      or is_end_of_number(search, f.properties ->> 'From')
      or is_end_of_number(search, f.properties ->> 'To')
      or f.account_uid in (select found_accounts(search))
    )
  order by 2 limit 100
$$;

create function search_form_consultation_and_follow_up(search text) returns table (key uuid, place bigint)
stable language sql as $$
  select c.id, row_number() over (order by c.created_at desc, c.id)
  from form_consultation_and_follow_up c
  where c.seq_id = record_number(search, 'C') or c.account_uid in (select found_accounts(search))
  order by 2 limit 100
$$;

create function search_drug(search text) returns table (key int, place bigint) stable language sql as $$
  select d.id, row_number() over (
    order by
      starts_with(d.number, trim(search)) desc,
      starts_with(plain(d.name), plain(trim(search))) desc nulls last,
      d.name, d.id
  )
  from drug d
  where d.deleted_at is null and not d.was_ceased and trim(search) <> ''
    and (
      starts_with(d.number, trim(search))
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

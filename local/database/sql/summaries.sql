-- What lists and searches need of every order and person. Worked out for tens of thousands of rows each time they are
-- opened it would take seconds: so it is worked out when something changes.

create table order_summary (
  order_id int primary key references "order" on delete cascade,
  -- The live ones that count.
  invoice_id int references invoice on delete cascade deferrable initially deferred,
  shipment_id int references shipment on delete cascade deferrable initially deferred,
  renewed_at timestamptz,
  verified_at timestamptz
);

-- The orders named, and all that hold the same medication or were billed for the same fills: what was dispensed belongs to
-- one of them.
create function summarize_orders(named int[]) returns void language plpgsql as $$
declare
  ids int[] := array(
    select unnest(named)
    union
    select other.order_id
    from order_line_item l join order_line_item other on other.medication_id = l.medication_id
    where l.order_id = any (named)
    union
    select i.order_id
    from invoice own
    join invoice_line_item l on l.invoice_id = own.id
    join invoice_line_item other on other.service_id = l.service_id
    join invoice i on i.id = other.invoice_id
    where own.order_id = any (named)
  );
begin
  insert into order_summary
  select
    o.id, order_current_invoice(o.id), order_current_shipment(o.id),
    case when has_lines then first_filled_at else c.confirmed_at end,
    case when has_lines then verified_at else c.confirmed_at end
  from "order" o
  cross join lateral (
    select
      count(*) > 0 as has_lines,
      case when bool_and(first_filled_at is not null) then max(first_filled_at) end as first_filled_at,
      case when bool_and(is_verified) then max(last_verified_at) end as verified_at
    from order_line_fill where order_id = o.id
  ) fills
  left join order_confirmation c on c.order_id = o.id and o.renewed
  where o.id = any (ids)
  on conflict (order_id) do update set
    (invoice_id, shipment_id, renewed_at, verified_at) =
      (excluded.invoice_id, excluded.shipment_id, excluded.renewed_at, excluded.verified_at)
  where (order_summary.*) is distinct from (excluded.*);

  update invoice i set outdated = not outdated
  where order_id = any (ids) and deleted_at is null and outdated <> is_outdated(i);
end
$$;

-- Patients, and leads whether they have become patients or not, with what searches look at.
create view person_now as
  select
    p.uid as key, p.uid, null::int as lead_id, null as patient_of_lead, p.uid as account_uid,
    p.id, p.created_at, p.deleted_at, p.first_name, p.last_name, p.email, p.phone_number, p.birthday,
    p.health_insurance_number, p.pms_external_id, p.intro_call_note, p.introduction_call_completed_at, p.status,
    status_v2_of(p) as status_v2,
    coalesce(a.source, lead.origin) as origin,
    coalesce(lead.program, a.program) as program,
    a.channel, lead.payload, lead.lead_uid, lead.has_credentials,
    plain(concat_ws(' ', p.first_name, p.last_name, p.email)) as words,
    digits(p.phone_number) as phone,
    plain(regexp_replace(p.health_insurance_number, '\s', '', 'g')) as insurance
  from patient p
  left join attribution a on a.account_uid = p.uid
  left join acquired_patient lead on lead.id = (lead_of(p.uid)).id
  union all
  select
    'lead ' || lead.id, null, lead.id, lead.patient_uid, lead.lead_uid,
    lead.id, lead.created_at, null, lead.payload ->> 'first_name', lead.payload ->> 'last_name',
    lead.payload ->> 'email', lead.payload ->> 'phone_number', readable_date(lead.payload ->> 'birthday'),
    lead.payload ->> 'health_insurance_number', null, null, null, null,
    null,
    coalesce(a.source, lead.origin),
    coalesce(lead.program, a.program),
    a.channel, lead.payload, lead.lead_uid, lead.has_credentials,
    plain(concat_ws(' ', lead.payload ->> 'first_name', lead.payload ->> 'last_name', lead.payload ->> 'email')),
    digits(lead.payload ->> 'phone_number'),
    plain(regexp_replace(lead.payload ->> 'health_insurance_number', '\s', '', 'g'))
  from acquired_patient lead
  left join attribution a on a.account_uid = lead.lead_uid;

create table person as select * from person_now with no data;
alter table person add primary key (key), add unique (uid), add unique (lead_id);
create index on person (created_at);

create function summarize_people(uids text[], leads int[] default '{}') returns void language plpgsql as $$
begin
  delete from person where key in (
    select key from (
      select * from person where uid = any (uids) or lead_id = any (leads)
      except select * from person_now where uid = any (uids) or lead_id = any (leads)
    ) outdated
  );
  insert into person select * from person_now where uid = any (uids) or lead_id = any (leads) on conflict do nothing;
end
$$;

create function summarize() returns trigger language plpgsql as $$
declare
  is_concerned boolean := exists (select from changed_rows);
begin
  if is_concerned and tg_op = 'UPDATE' then
    execute format('select exists (select %1$s from changed_rows except select %1$s from former_rows)', tg_argv[0])
    into is_concerned;
  end if;
  if is_concerned then
    execute format('select summarize_%s', tg_argv[1]);
  end if;
  return null;
end
$$;

-- Which changes concern whose summaries.
do $$
declare
  source record;
  event text;
begin
  for source in values
    ('order', 'id, status, cancelled_at, deleted_at, renewed', 'orders(array(select id from changed_rows))'),
    ('order', 'id, deleted_at', 'people(array(select patient_uid from changed_rows))'),
    ('order_confirmation', 'order_id, confirmed_at', 'orders(array(select order_id from changed_rows))'),
    ('order_line_item', 'id, medication_id, deleted_at', 'orders(array(
      select order_id from changed_rows
      union select l.order_id from order_line_item l join changed_rows using (medication_id)
    ))'),
    ('service', 'id, prescription_id, created_at, verified_at, deleted_at, price, charged, quantity', 'orders(array(
      select l.order_id from changed_rows s
      join prescription p on p.id = s.prescription_id join order_line_item l on l.medication_id = p.medication_id
      union select i.order_id from changed_rows s
      join invoice_line_item l on l.service_id = s.id join invoice i on i.id = l.invoice_id
    ))'),
    ('invoice', 'id, order_id, created_at, edited_at, deleted_at', 'orders(array(select order_id from changed_rows))'),
    ('invoice', 'id, order_id, deleted_at', 'people(array(
      select o.patient_uid from changed_rows i join "order" o on o.id = i.order_id
    ))'),
    ('invoice_line_item', 'id, invoice_id, service_id', 'orders(array(
      select l.order_id from changed_rows b join service s on s.id = b.service_id
      join prescription p on p.id = s.prescription_id join order_line_item l on l.medication_id = p.medication_id
    ))'),
    ('shipment', 'id, order_id, status, lost, deleted_at', 'orders(array(select order_id from changed_rows))'),
    ('patient', '*', 'people(array(select uid from changed_rows))'),
    ('patient_group', 'id, deleted_at', 'people(array(
      select dependent_uid from patient_group_dependent d join changed_rows g on g.id = d.patient_group_id
    ))'),
    ('patient_group_dependent', 'id, dependent_uid', 'people(array(select dependent_uid from changed_rows))'),
    ('prescription', 'id, medication_id, deleted_at', 'people(array(select patient_uid from changed_rows))'),
    (
      'acquired_patient', 'id, patient_uid, lead_uid, origin, program, payload, has_credentials',
      'people(array(select patient_uid from changed_rows), array(select id from changed_rows))'
    ),
    ('attribution', 'account_uid, source, program, channel', 'people(
      array(select account_uid from changed_rows),
      array(select l.id from acquired_patient l join changed_rows a on a.account_uid = l.lead_uid)
    )')
  loop
    foreach event in array array['insert', 'update', 'delete'] loop
      execute format(
        'create trigger %I after %s on %I referencing %s for each statement execute function summarize(%L, %L)',
        format('summarize_%s_%s', split_part(source.column3, '(', 1), event), event, source.column1,
        case event
          when 'insert' then 'new table as changed_rows'
          when 'update' then 'new table as changed_rows old table as former_rows'
          else 'old table as changed_rows'
        end,
        source.column2, source.column3
      );
    end loop;
  end loop;
end
$$;

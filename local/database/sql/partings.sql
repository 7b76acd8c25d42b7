-- Somebody leaves a family, or no longer counts for its orders: dropped, or deleted, which is what staff do when a relative has
-- died. Their lines leave the orders that nobody has confirmed (`follow_choices`).

create function medication_name(of_medication int) returns text stable language sql as $$
  select case when position(product.strength in product.name) > 0 then product.name
    else concat_ws(' ', product.name, product.strength) end
  from medication m
  left join drug d on d.id = m.drug_id
  left join drug_equivalence e on e.id = m.drug_equivalence_id,
  lateral (
    select
      coalesce(d.name_en, d.name, e.simple_generic_name_en, e.simple_generic_name_fr) as name,
      coalesce(d.strength, e.strength, '') as strength
  ) product
  where m.id = of_medication
$$;

-- Null for none.
create function medication_names(ids int[]) returns text stable language sql as $$
  select string_agg(medication_name(id), ', ') from unnest(ids) id
$$;

create function full_name(p patient) returns text immutable language sql as $$
  select trim(concat_ws(' ', p.first_name, p.last_name))
$$;

-- In the person's file: what came by itself until now, and what else nobody sends any more.
create function tell_staff_of_parting(p patient, owner patient) returns void language plpgsql as $$
declare
  due date := patient_next_renewal_date(owner);
  arrival date := (
    select planned_arrival_date from "order"
    where patient_uid = owner.uid and renewal_of = due and deleted_at is null and not is_cancelled(status)
    limit 1
  );
  renewed_ids int[] := array(
    select id from medication where patient_uid = p.uid and auto_renew and deleted_at is null and due is not null and not is_ceased(id)
  );
  other_ids int[] := array(
    select distinct m.id
    from "order" o join order_line_item l on l.order_id = o.id join medication m on m.id = l.medication_id
    where o.patient_uid = owner.uid and is_unconfirmed(o) and l.deleted_at is null and m.patient_uid = p.uid
      and m.id <> all (renewed_ids)
  );
  words text := concat_ws(
    E'\n',
    'Came by automatic renewal until now: ' || medication_names(renewed_ids)
      || '. Planned for ' || to_char(coalesce(arrival, due), 'FMMonth FMDD, YYYY') || '.',
    'Also taken out of orders that nobody has confirmed: ' || medication_names(other_ids) || '.'
  );
begin
  if words <> '' then
    with made as (insert into note (note, pinned_at) values (words, now()) returning id)
    insert into patient_note (account_uid, note_id, type) select p.uid, id, 'NOTE' from made;
  end if;
end
$$;

-- Whether staff were told that the person who takes it has left.
alter table order_line_item add column is_parting_told boolean not null default false;

create function add_order_note(of_order int, words text) returns void language sql as $$
  with made as (insert into note (note) values (left(words, 10000)) returning id)
  insert into order_note (order_id, note_id) select of_order, id from made
$$;

-- What is confirmed stays until somebody takes it out.
create function tell_staff_of_held_lines(owner patient) returns void language sql as $$
  with held as (
    update order_line_item l set is_parting_told = true
    from "order" o, medication m, patient p
    where o.patient_uid = owner.uid and o.deleted_at is null and not is_cancelled(o.status) and not is_unconfirmed(o)
      and l.order_id = o.id and l.deleted_at is null and not l.is_parting_told
      and m.id = l.medication_id and p.uid = m.patient_uid and not counts_for(p, owner.uid)
      and not exists (
        select from shipment s
        where s.order_id = o.id and s.deleted_at is null and not s.lost
          and s.status in ('SHIPPED', 'OUT_FOR_DELIVERY', 'DELIVERED')
      )
    returning o.id as order_id, m.id as medication_id, p as taker
  )
  select add_order_note(
    order_id,
    format(
      '%s %s. Still in this order: %s.',
      full_name(taker), case when is_gone(taker) then 'is no longer a client' else 'has left the family of ' || full_name(owner) end,
      medication_names(array_agg(medication_id))
    )
  )
  from held group by order_id, taker
$$;

-- Each side can name and end its policies without the other from now on.
create function take_policies_along(person text, former text) returns void language plpgsql as $$
declare
  policy record;
  copied int;
begin
  for policy in
    select l.row_key, i.*, exists (
      select from patient_private_insurance other
      where other.private_insurance_id = i.id and other.patient_uid <> person and other.deleted_at is null
    ) as is_shared
    from patient_private_insurance l join private_insurance i on i.id = l.private_insurance_id
    where l.patient_uid = person and l.deleted_at is null and i.deleted_at is null
  loop
    -- Who has sent the photos may be on the other side.
    update upload set patient_uid = case when policy.is_shared then former else person end
    where id = policy.upload_id and patient_uid in (former, person);
    if policy.is_shared then
      insert into upload (patient_uid, front_image_url, back_image_url, type, status)
      select person, front_image_url, back_image_url, type, status from upload where id = policy.upload_id
      returning id into copied;
      with own as (
        insert into private_insurance (policy_name, upload_id) values (policy.policy_name, copied) returning id
      )
      update patient_private_insurance l set private_insurance_id = own.id from own where row_key = policy.row_key;
    end if;
  end loop;
end
$$;

create function leave_family(person text, former text) returns void language plpgsql as $$
declare
  p patient := find_patient(person);
  owner patient := find_patient(former);
begin
  -- Still there, be it with another account of the owner, or deleted together.
  if owner_of(person) in (former, owner.merged_into) or p.deleted_at = owner.deleted_at then
    return;
  end if;
  perform tell_staff_of_parting(p, owner);
  perform take_policies_along(person, former);
  -- Nothing comes by itself to somebody who has chosen nothing; what they have ordered themselves does.
  perform forget_renewals(person);
  update patient set renewal_schedule = null, auto_renew_start_date = null where uid = person;
  perform follow_later(former);
end
$$;

create function after_departure() returns trigger language plpgsql as $$
declare
  owner patient := find_patient(owner_of(new.uid));
begin
  if is_gone(new) and owner.uid is not null and (new.deleted_at = owner.deleted_at) is not true then
    perform tell_staff_of_parting(new, owner);
    update medication set auto_renew = false where patient_uid = new.uid and auto_renew;
  end if;
  perform follow_later(new.uid);
  return null;
end
$$;
-- Also for somebody who comes back: nothing was planned meanwhile.
create trigger part after update of dropped, deleted_at on patient for each row
  when (is_gone(new) <> is_gone(old)) execute function after_departure();

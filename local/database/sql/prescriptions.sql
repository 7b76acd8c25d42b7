-- What a medication may be filled from, and what doctors are asked for. The pharmacy's own system goes by it
-- (local/services/pharmacySystem.ts).

create function expiration_of(p prescription) returns date immutable language sql as $$
  select coalesce(p.expiration_date, p.prescribed_date + interval '2 years')::date
$$;

-- The newest that still holds, or else the last one there was, as pages have it (src/domain/medication/getRenewability.ts).
create function current_prescription(of_medication int) returns prescription stable language sql as $$
  select p from prescription p
  where medication_id = of_medication and deleted_at is null
  order by ceased_at is null and expiration_of(p) >= pharmacy_day() desc, prescribed_date desc, id desc
  limit 1
$$;

-- No prescription holds, and the doctor has stopped the newest.
create function is_ceased(of_medication int) returns boolean stable language sql as $$
  select (current_prescription(of_medication)).ceased_at is not null
$$;

alter table prescription_renewal_request_item
  -- Whether the prescription that the doctor has renewed was written down.
  add column is_prescribed boolean not null default false;
alter table order_line_item
  -- What staff were told that the line waits for.
  add column awaited_item_id uuid references prescription_renewal_request_item on delete set null,
  -- Whether they were told that the doctor wants it no longer.
  add column is_end_told boolean not null default false;

-- The item by which a doctor is being asked for a medication.
create function open_renewal_item(of_medication int) returns prescription_renewal_request_item stable language sql as $$
  select i
  from prescription_renewal_request_item i join prescription_renewal_request r on r.id = prescription_renewal_request_id
  where medication_id = of_medication and i.deleted_at is null and r.deleted_at is null and i.status in ('NOT_SENT', 'IN_PROGRESS')
  order by i.created_at, i.id
  limit 1
$$;

-- Whether the doctor's last word is a no, and newer than the order.
create function is_renewal_refused(of_medication int, confirmed_at timestamptz) returns boolean stable language sql as $$
  select coalesce((
    select i.status = 'REFUSED' and i.updated_at >= confirmed_at
    from prescription_renewal_request_item i join prescription_renewal_request r on r.id = prescription_renewal_request_id
    where medication_id = of_medication and i.deleted_at is null and r.deleted_at is null
    order by i.created_at desc, i.id desc
    limit 1
  ), false)
$$;

create function open_renewal_request(of_patient text) returns uuid stable language sql as $$
  select id from prescription_renewal_request r
  where patient_uid = of_patient and deleted_at is null and prescription_renewal_request_not_completed(r)
  order by created_at desc, id
  limit 1
$$;

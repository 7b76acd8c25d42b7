-- Automatic renewal. A job plans the order of the next renewal (local/services/automaticRenewals.ts); until somebody has
-- confirmed it, it follows what the family chooses for renewal. What was changed on the order itself stays. Begin to read at
-- `missing_medication`, which says what such an order holds, and `follow_choices`, which brings orders into line with that.

-- The first renewal that was chosen: a new interval begins later and makes no new one.
alter table patient add column first_renewal_date date;
alter table "order"
  -- The renewal that the order was made for. Empty once renewal was switched off: the next one takes the order over.
  add column renewal_of date,
  -- The day of arrival that was planned: another one is the patient's choice.
  add column renewal_arrival date,
  -- Deleted by renewal itself, since nothing was left in it: nobody has refused that renewal.
  add column is_withdrawn boolean not null default false;
-- Somebody has put it into its order, or taken it out, by hand: renewal leaves it there, or out.
alter table order_line_item add column is_chosen boolean not null default false;

create function derive_line_choice() returns trigger language plpgsql as $$
begin
  if tg_op = 'INSERT' or (old.deleted_at is null) <> (new.deleted_at is null) then
    new.is_chosen := not is_renewing();
  end if;
  return new;
end
$$;
create trigger derive_choice before insert or update of deleted_at on order_line_item
  for each row execute function derive_line_choice();

-- Whether it is renewal that writes (`follow_choices`).
create function is_renewing() returns boolean stable language sql as $$
  select coalesce(current_setting('orpix.is_renewing', true), '') = 'on'
$$;

create function describe_renewal() returns trigger language plpgsql as $$
begin
  new.renewal_of := coalesce(
    new.renewal_of, (select patient_next_renewal_date(p) from patient p where uid = new.patient_uid), new.planned_arrival_date
  );
  new.renewal_arrival := new.planned_arrival_date;
  return new;
end
$$;
create trigger describe_renewal before insert on "order" for each row
  when (new.renewal_schedule is not null) execute function describe_renewal();

-- What is planned --------------------------------------------------------------------------------------------------

create function find_patient(sought text) returns patient stable language sql as $$
  select p from patient p where uid = sought
$$;

create function is_gone(p patient) returns boolean immutable language sql as $$
  select p.dropped or p.deleted_at is not null
$$;

-- Whose medication may be in somebody's orders. Who is deleted together with the owner's account stays in them.
create function counts_for(taker patient, owner text) returns boolean stable language sql as $$
  select taker.uid = owner
    or (taker.uid = any (family(owner)) and not is_gone(taker))
    or coalesce(taker.deleted_at = (select deleted_at from patient where uid = owner), false)
$$;

-- Nobody has confirmed it, and its lines may still change.
create function is_unconfirmed(o "order") returns boolean stable language sql as $$
  select o.status = 'PENDING' and o.deleted_at is null and not is_live_shipment_of(o.id)
    and not exists (select from order_confirmation where order_id = o.id)
$$;

-- The medication that comes by itself to somebody and to the people whom they look after. Who joins a family keeps the order
-- that was planned before, whatever schedule the family has.
create function renewed_medication(owner text) returns setof medication stable language sql as $$
  select m.*
  from patient p, unnest(family(owner)) member join patient taker on taker.uid = member join medication m on m.patient_uid = member
  where p.uid = owner and (p.renewal_schedule is not null or owner_of(owner) is not null)
    and m.auto_renew and m.deleted_at is null and counts_for(taker, owner) and not is_ceased(m.id)
$$;

-- So close together nobody needs a medication twice.
create function is_around(day date, arrival date) returns boolean immutable language sql as $$
  select abs(day - arrival) <= 10
$$;

-- Whether another order than `planned` brings it, around the same day or for the same renewal. Of two that nobody has confirmed
-- the one for the later renewal gives way, but for what was chosen by hand.
create function arrives_anyway(of_medication int, planned "order") returns boolean stable language sql as $$
  select exists (
    select from order_line_item l join "order" o on o.id = l.order_id
    where l.medication_id = of_medication and l.deleted_at is null and o.deleted_at is null and not is_cancelled(o.status)
      and o.id is distinct from planned.id
      and (
        is_around(o.planned_arrival_date, planned.planned_arrival_date)
        or (o.patient_uid, o.renewal_of) = (planned.patient_uid, planned.renewal_of)
      )
      and (
        l.is_chosen or o.renewal_of is null or o.patient_uid <> planned.patient_uid or not is_unconfirmed(o)
        or (o.renewal_of, o.id) < (planned.renewal_of, coalesce(planned.id, o.id + 1))
      )
  )
$$;

-- Taken out of an order for the same renewal by hand, or cancelled with one.
create function is_refused(of_medication int, planned "order") returns boolean stable language sql as $$
  select exists (
    select from order_line_item l join "order" o on o.id = l.order_id
    where l.medication_id = of_medication and o.patient_uid = planned.patient_uid and o.renewal_of = planned.renewal_of
      and case when l.deleted_at is null then o.deleted_at is not null or is_cancelled(o.status) else l.is_chosen end
  )
$$;

-- What renewal puts into its order.
create function missing_medication(planned "order") returns setof medication stable language sql as $$
  select m.* from renewed_medication(planned.patient_uid) m where not arrives_anyway(m.id, planned) and not is_refused(m.id, planned)
$$;

-- A default place that was put away counts as none.
create function default_place(p patient) returns table (delivery_type text, address_id int, locker_id uuid)
stable language sql as $$
  select
    kind,
    (select id from address where id = p.default_address_id and deleted_at is null and kind <> 'PICK_UP'),
    (select id from locker where id = p.default_locker_id and deleted_at is null and kind = 'PICK_UP')
  from coalesce(p.default_delivery_type, 'STANDARD') kind
$$;

create function carrier_to(to_address int, to_locker uuid) returns text stable language sql as $$
  select carrier from config_shipment_rate where code = coalesce(
    (select default_shipment_rate_code from address where id = to_address),
    (select default_shipment_rate_code from locker where id = to_locker)
  )
$$;

-- Two days before the first renewal, else on its day. On a day without delivery it comes earlier, or as soon as it can.
create function renewal_arrival(p patient, due date, to_address int, to_locker uuid) returns date
stable language plpgsql as $$
declare
  today date := pharmacy_day();
  wanted date := due - case when due = p.first_renewal_date then 2 else 0 end;
  carrier text := carrier_to(to_address, to_locker);
begin
  return coalesce(
    (select day from generate_series(wanted, today, interval '-1 day') day where is_delivery_day(carrier, day::date) limit 1),
    (select day from generate_series(today, today + 14, interval '1 day') day where is_delivery_day(carrier, day::date) limit 1)
  );
end
$$;

create function renewal_arrival(p patient, due date) returns date stable language sql as $$
  select renewal_arrival(p, due, address_id, locker_id) from default_place(p)
$$;

-- The order for a renewal as it would be made.
create function draft_renewal(p patient, due date) returns "order" stable language plpgsql as $$
declare
  planned "order";
begin
  planned.patient_uid := p.uid;
  planned.renewal_of := due;
  planned.planned_arrival_date := renewal_arrival(p, due);
  return planned;
end
$$;

-- The renewal that comes up for somebody's family within three weeks and needs an order: the first, or one more, for what is
-- missing since that was confirmed. It is asked of thousands at once: planned anew for each of them it takes three times as long.
create function find_renewal_to_plan(p patient) returns date
stable language plpgsql set plan_cache_mode to force_generic_plan as $$
declare
  due date := patient_next_renewal_date(p);
  planned "order";
begin
  if due is null or due > pharmacy_day() + 21 or is_gone(p) or owner_of(p.uid) is not null
    or exists (select from "order" o where patient_uid = p.uid and renewal_of = due and is_unconfirmed(o))
  then
    return null;
  end if;
  planned := draft_renewal(p, due);
  return case when exists (select from missing_medication(planned)) then due end;
end
$$;

create function plan_renewal(owner text, due date) returns void language plpgsql as $$
declare
  p patient := find_patient(owner);
  arrival date := renewal_arrival(p, due);
  -- What was left of the order when renewal was switched off.
  left_over int := (
    select id from "order" o
    where patient_uid = owner and renewal_schedule is not null and renewal_of is null and is_unconfirmed(o)
      and planned_arrival_date >= pharmacy_day() and is_around(planned_arrival_date, arrival)
    order by planned_arrival_date
    limit 1
  );
begin
  if left_over is not null then
    perform move_planned_order(left_over, p, due);
  else
    insert into "order" (patient_uid, renewal_schedule, renewal_of, planned_arrival_date, delivery_type, address_id, locker_id)
    select owner, p.renewal_schedule, due, arrival, place.* from default_place(p) place;
  end if;
  perform follow_choices(owner);
end
$$;

-- What follows -----------------------------------------------------------------------------------------------------

-- The orders of `owner` that nobody has confirmed lose what isn't wanted any more, or comes with another order, and the planned
-- ones get what is missing.
create function follow_choices(owner text) returns void language plpgsql set orpix.is_renewing to 'on' as $$
declare
  planned "order";
  wanted int[] := array(select id from renewed_medication(owner));
  has_plan boolean := exists (select from patient p where uid = owner and not is_gone(p) and owner_of(uid) is null);
  has_forgotten boolean := forget_refusals(owner, wanted);
  has_lost boolean;
begin
  for planned in select * from "order" o where patient_uid = owner and is_unconfirmed(o) order by renewal_of, id loop
    has_lost := take_out_unwanted(planned, wanted) or has_forgotten;
    if has_plan and planned.renewal_schedule is not null then
      has_lost := take_out_double(planned) or has_lost;
      -- One for a renewal that was switched off, or has passed, gets nothing new.
      if planned.renewal_of is not null and pharmacy_day() <= greatest(planned.renewal_of, planned.planned_arrival_date) then
        perform put_in_missing(planned);
      end if;
    end if;
    if has_lost and planned.renewal_schedule is not null and is_blank(planned) then
      update "order" set deleted_at = now(), is_withdrawn = true where id = planned.id;
    end if;
  end loop;
  perform tell_staff_of_held_lines(find_patient(owner));

  if exists (select from patient where uid = owner and renewal_schedule is null and owner_of(owner) is null) then
    perform forget_renewals(owner);
  end if;
end
$$;

-- What was taken out of a renewal's order by hand comes again once it is put on renewal anew.
create function forget_refusals(owner text, wanted int[]) returns boolean language plpgsql as $$
begin
  update order_line_item l set is_chosen = false
  from "order" o
  where o.patient_uid = owner and o.renewal_of is not null and l.order_id = o.id
    and l.deleted_at is not null and l.is_chosen and l.medication_id <> all (wanted);
  return found;
end
$$;

-- The medication of people who no longer count for it, and from a renewal what is renewed no longer.
create function take_out_unwanted(planned "order", wanted int[]) returns boolean language plpgsql as $$
begin
  update order_line_item l set deleted_at = now()
  from medication m join patient taker on taker.uid = m.patient_uid
  where l.order_id = planned.id and m.id = l.medication_id and l.deleted_at is null
    and (
      not counts_for(taker, planned.patient_uid)
      or planned.renewal_of is not null and m.id <> all (wanted) and (m.auto_renew or not l.is_chosen)
    );
  return found;
end
$$;

create function take_out_double(planned "order") returns boolean language plpgsql as $$
begin
  update order_line_item set deleted_at = now()
  where order_id = planned.id and deleted_at is null and not is_chosen and arrives_anyway(medication_id, planned);
  return found;
end
$$;

create function put_in_missing(planned "order") returns void language sql as $$
  insert into order_line_item (order_id, medication_id, product_id, packaging, schedule, requested_quantity)
  select planned.id, id, drug_id, packaging, schedule, requested_quantity from missing_medication(planned)
  on conflict (order_id, medication_id) do update set deleted_at = null where order_line_item.deleted_at is not null
$$;

-- The orders stay as they are. Who switches renewal on again begins anew, also where an order was cancelled.
create function forget_renewals(owner text) returns void language sql as $$
  update "order" set renewal_of = null where patient_uid = owner and renewal_of is not null
$$;

create function is_blank(o "order") returns boolean stable language sql as $$
  select coalesce(o.patient_note, '') = ''
    and not exists (select from order_line_item where order_id = o.id and deleted_at is null)
    and not exists (select from order_note join note on id = note_id where order_id = o.id and deleted_at is null)
    and not exists (select from invoice where order_id = o.id)
$$;

-- At the end of a transaction, for each family of which it has changed something, and again until nothing changes any more: a
-- step in `follow_choices` that always writes would never end.
create schema later;
create table later.following (uid text primary key);

create function follow_later(person text) returns void language sql as $$
  insert into later.following select distinct uid from unnest(array[person, owner_of(person)]) uid where uid is not null
  on conflict do nothing
$$;

create function follow_now() returns trigger language plpgsql as $$
begin
  delete from later.following where uid = new.uid;
  perform follow_choices(new.uid);
  return null;
end
$$;
create constraint trigger follow after insert on later.following
  deferrable initially deferred for each row execute function follow_now();

create function after_renewed_medication_change() returns trigger language plpgsql as $$
begin
  perform follow_later(new.patient_uid);
  return null;
end
$$;
create trigger follow after update of auto_renew, deleted_at on medication for each row
  when ((old.auto_renew, old.deleted_at) is distinct from (new.auto_renew, new.deleted_at))
  execute function after_renewed_medication_change();
create trigger follow_new after insert on medication for each row
  when (new.auto_renew) execute function after_renewed_medication_change();

-- What another order no longer brings comes with the planned one; what was cancelled and is restored has followed nothing.
create function after_order_change() returns trigger language plpgsql as $$
begin
  perform follow_later(new.patient_uid);
  return null;
end
$$;
create trigger follow after update of status, deleted_at, planned_arrival_date on "order" for each row
  when (
    (is_cancelled(old.status), old.deleted_at, old.planned_arrival_date)
      is distinct from (is_cancelled(new.status), new.deleted_at, new.planned_arrival_date)
  )
  execute function after_order_change();

-- Taken out while it isn't on renewal, it may come once it is again (`forget_refusals`).
create function after_line_choice() returns trigger language plpgsql as $$
begin
  perform follow_later(patient_of_order(new.order_id)), follow_later(patient_uid)
  from medication where id = new.medication_id and (auto_renew or new.deleted_at is not null) and not is_renewing();
  return null;
end
$$;
create trigger follow after insert or update of deleted_at on order_line_item
  for each row execute function after_line_choice();

-- A doctor who changes the dosage stops one prescription and writes another.
create function after_prescription_change() returns trigger language plpgsql as $$
begin
  perform follow_later(patient_uid) from medication where id = new.medication_id and auto_renew;
  return null;
end
$$;
create trigger follow after insert on prescription for each row execute function after_prescription_change();
create trigger follow_change after update of ceased_at, deleted_at, expiration_date on prescription for each row
  when ((old.ceased_at, old.deleted_at, old.expiration_date) is distinct from (new.ceased_at, new.deleted_at, new.expiration_date))
  execute function after_prescription_change();

create function after_packaging_change() returns trigger language plpgsql as $$
begin
  update order_line_item l set packaging = new.packaging, schedule = new.schedule
  from "order" o
  where l.medication_id = new.id and o.id = l.order_id and is_unconfirmed(o)
    and (l.packaging, l.schedule::text) is not distinct from (old.packaging, old.schedule::text);
  return null;
end
$$;
create trigger pack_lines after update of packaging, schedule on medication for each row
  when ((old.packaging, old.schedule::text) is distinct from (new.packaging, new.schedule::text))
  execute function after_packaging_change();

create function goes_to_default(o "order", p patient) returns boolean immutable language sql as $$
  select o.delivery_type = coalesce(p.default_delivery_type, 'STANDARD') and case
    when o.delivery_type = 'PICK_UP' then o.locker_id is null or o.locker_id = p.default_locker_id
    else o.address_id is null or o.address_id = p.default_address_id
  end
$$;

create function after_default_place_change() returns trigger language plpgsql as $$
declare
  planned "order";
begin
  for planned in
    select * from "order" o
    where patient_uid = new.uid and renewal_schedule is not null and is_unconfirmed(o) and goes_to_default(o, old)
  loop
    update "order" set (delivery_type, address_id, locker_id) = (select * from default_place(new)) where id = planned.id;
    -- Another carrier may bring nothing on the day that was planned.
    if planned.renewal_of >= pharmacy_day() then
      perform move_planned_order(planned.id, new, planned.renewal_of);
    end if;
  end loop;
  return null;
end
$$;
create trigger move_orders after update of default_delivery_type, default_address_id, default_locker_id on patient for each row
  when (
    (old.default_delivery_type, old.default_address_id, old.default_locker_id)
      is distinct from (new.default_delivery_type, new.default_address_id, new.default_locker_id)
  )
  execute function after_default_place_change();

-- To another renewal day, or another day of arrival for the same. A day that the patient has chosen stays, for another renewal
-- if it still suits.
create function move_planned_order(order_id int, p patient, due date) returns void language sql as $$
  update "order" set
    renewal_schedule = p.renewal_schedule,
    renewal_of = due,
    renewal_arrival = case when stays then renewal_arrival else arrival end,
    planned_arrival_date = case when stays then planned_arrival_date else arrival end
  from (
    select arrival, planned_arrival_date <> renewal_arrival and (renewal_of = due or is_around(planned_arrival_date, arrival)) as stays
    from "order" o, renewal_arrival(p, due, address_id, locker_id) arrival where o.id = order_id
  ) planned
  where id = order_id
$$;

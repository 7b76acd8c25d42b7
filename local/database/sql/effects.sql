-- Rows that appear because of other rows.

create function add_account(uid text) returns void language sql as $$
  insert into account (uid) values (uid) on conflict do nothing
$$;

create function after_person_added() returns trigger language plpgsql as $$
begin
  perform add_account(new.uid);
  return null;
end
$$;
create trigger add_account after insert on patient for each row execute function after_person_added();
create trigger add_account after insert on admin for each row execute function after_person_added();

-- An address that came nested in its new patient was inserted before there was one.
create function after_patient_added() returns trigger language plpgsql as $$
begin
  update address set patient_uid = new.uid where id = new.default_address_id and patient_uid is null;
  return null;
end
$$;
create trigger own_default_address after insert on patient for each row execute function after_patient_added();

-- Staff call a pharmacy's number: it comes from the places service (local/services/placeRecords.ts) or from themselves.
create function forget_sent_number() returns trigger language plpgsql as $$
begin
  if not exists (select from admin where uid = current_setting('orpix.uid', true) and deleted_at is null) then
    new.phone_number := null;
    new.google_place_data := new.google_place_data - '{formatted_phone_number,international_phone_number}'::text[];
  end if;
  return new;
end
$$;
create trigger forget_number before insert on clinic for each row
  when (current_setting('orpix.uid', true) <> '') execute function forget_sent_number();
create trigger forget_number before insert on pharmacy for each row
  when (current_setting('orpix.uid', true) <> '') execute function forget_sent_number();

-- A business referral comes without an account: local/services/referrals.ts finds or makes one.
create function after_lead_added() returns trigger language plpgsql as $$
begin
  perform add_account(new.lead_uid);
  return null;
end
$$;
create trigger add_account after insert on acquired_patient for each row
  when (new.lead_uid is not null) execute function after_lead_added();

-- Who was a client before the referral came has no link to wait for: they can sign in, or not yet, as before.
create function derive_known_lead() returns trigger language plpgsql as $$
begin
  new.has_credentials := coalesce((lead_of(new.patient_uid)).has_credentials, true);
  return new;
end
$$;
create trigger derive before update of patient_uid on acquired_patient for each row
  when (old.patient_uid is null and new.patient_uid is not null and new.lead_uid is null)
  execute function derive_known_lead();

create function after_lead_became_patient() returns trigger language plpgsql as $$
begin
  perform refresh_patient_status(array[old.patient_uid, new.patient_uid]);
  insert into patient_follow_up_program (patient_uid, follow_up_program)
  select new.patient_uid, value from config_follow_up_program where value = new.program and new.patient_uid is not null
  on conflict do nothing;
  return null;
end
$$;
create trigger follow_patient after insert or update of patient_uid on acquired_patient
  for each row execute function after_lead_became_patient();

create function after_consultation_added() returns trigger language plpgsql as $$
begin
  insert into patient_care (form_consultation_id)
  select new.id from config_consultation_program where id = new.program_id and program = 'RX_RENEWAL'
  on conflict do nothing;
  return null;
end
$$;
create trigger open_patient_care after insert on form_consultation for each row execute function after_consultation_added();

-- How a renewal ends for its patient, once the pharmacy's care has come to an end.
create function get_outcome(care patient_care) returns text immutable language sql as $$
  select case
    when care.prescription_status = 'ISSUED' then 'ISSUED'
    when care.consultation_status = 'DROP' then 'NOT_APPLICABLE'
    when care.consultation_status = 'DONE' and care.prescription_status = 'NOT_APPLICABLE' then 'NOT_APPLICABLE'
  end
$$;

create function after_care_changed() returns trigger language plpgsql as $$
begin
  if get_outcome(new) is distinct from get_outcome(old) then
    update form_consultation set prescription_status = get_outcome(new)
    where id = new.form_consultation_id and cancelled_at is null;
  end if;
  return null;
end
$$;
create trigger end_consultation after insert or update on patient_care for each row execute function after_care_changed();

-- Staff read in the file of the person who takes it what a patient wants changed. A request that comes again adds no row.
create function after_modification_request() returns trigger language plpgsql as $$
declare
  taker patient := find_patient((select patient_uid from medication where id = new.medication_id));
  asker patient := find_patient(current_setting('orpix.uid', true));
begin
  with made as (
    insert into note (pinned_at, note) values (
      now(),
      left(
        concat_ws(
          E'\n',
          format(
            'Request by %s: %s, %s, %s.', full_name(case when asker.uid is null then taker else asker end),
            medication_name(new.medication_id), lower(replace(new.reason, '_', ' ')), lower(replace(new.application, '_', ' '))
          ),
          new.details
        ),
        10000
      )
    )
    returning id
  )
  insert into patient_note (account_uid, note_id, type) select taker.uid, id, 'NOTE' from made;
  return null;
end
$$;
create trigger tell_staff after insert on medication_modification_request
  for each row execute function after_modification_request();

create function after_shipment_status() returns trigger language plpgsql as $$
begin
  insert into shipment_status_update (shipment_id, status) values (new.id, new.status);
  return null;
end
$$;
create trigger record_status after update of status on shipment for each row
  when (old.status <> new.status) execute function after_shipment_status();
create trigger record_first_status after insert on shipment for each row
  when (new.status <> 'PENDING') execute function after_shipment_status();

-- Who has closed the account while orders are under way can be reached about them until the last one is over.
alter table patient
  add column is_reachable_until_delivery boolean not null default false,
  add column has_card_until_paid boolean not null default false;
create index on patient (uid) where is_reachable_until_delivery or has_card_until_paid;

-- The file that has everything of this one now, which goes with the account (local/functions).
alter table patient add column merged_into text;

create function is_under_way(o "order") returns boolean stable language sql as $$
  select o.deleted_at is null and o.status in ('CONFIRMED', 'PREPARED') and not exists (
    select from shipment s where s.order_id = o.id and s.deleted_at is null and not s.lost and s.status = 'DELIVERED'
  )
$$;

create function awaits_order(person text) returns boolean stable language sql as $$
  select exists (
    select from "order" o
    where is_under_way(o)
      and (
        o.patient_uid = person
        or exists (
          select from order_line_item l join medication m on m.id = l.medication_id
          where l.order_id = o.id and l.deleted_at is null and m.patient_uid = person
        )
      )
  )
$$;

create function awaits_order(a address) returns boolean stable language sql as $$
  select exists (
    select from "order" o join patient p on p.uid = o.patient_uid
    where p.uid = a.patient_uid and coalesce(o.address_id, p.default_address_id) = a.id
      and o.delivery_type is distinct from 'PICK_UP' and is_under_way(o)
  )
$$;

-- The card that staff would charge (domain/payment/findCardToCharge).
create function is_card_awaited(owner text, token text, is_default boolean) returns boolean
stable language sql as $$
  select exists (
    select from "order" o
    where o.patient_uid = owner
      and (
        is_under_way(o)
        or o.deleted_at is null and not is_cancelled(o.status)
          and exists (select from invoice i where i.order_id = o.id and i.deleted_at is null and invoice_balance(i) > 0)
      )
      and coalesce(o.paysafe_card_payment_token = token, is_default)
  )
$$;

create function forget_closed_accounts() returns void language plpgsql as $$
begin
  if not exists (select from patient where is_reachable_until_delivery or has_card_until_paid) then
    return;
  end if;

  update address a
  set deleted_at = coalesce(a.deleted_at, now()), contact_name = null, phone_number = null, instructions = null, note = null
  from patient p
  where p.uid = a.patient_uid and p.is_reachable_until_delivery and not awaits_order(a)
    and (a.deleted_at is null or num_nonnulls(a.contact_name, a.phone_number, a.instructions, a.note) > 0);
  update patient
  set
    is_reachable_until_delivery = false, first_name = null, last_name = null, phone_number = null,
    default_address_id = null
  where is_reachable_until_delivery and not awaits_order(uid);

  if to_regclass('payment.card') is not null then
    delete from payment.card c using patient p
    where p.has_card_until_paid and c.profile_id = p.paysafe_profile_id
      and not is_card_awaited(p.uid, 'card.' || c.id, c.is_default);
    update patient set has_card_until_paid = false, paysafe_profile_id = null
    where has_card_until_paid and not exists (select from payment.card where profile_id = paysafe_profile_id);
  end if;
end
$$;

create function after_order_ended() returns trigger language plpgsql as $$
begin
  perform forget_closed_accounts();
  return null;
end
$$;
create trigger forget_closed_accounts after update of status, deleted_at on "order"
  for each statement execute function after_order_ended();
create trigger forget_closed_accounts after insert or update of status, lost, deleted_at on shipment
  for each statement execute function after_order_ended();
create trigger forget_closed_accounts after update of status, deleted_at on invoice
  for each statement execute function after_order_ended();

-- Columns that the database works out. Each is right by the end of the statement that caused the change.
--
-- A BEFORE INSERT trigger changes nothing but its row: an upsert runs it for rows that it then does not insert.

create function is_caller(uid text) returns boolean stable language sql as $$
  select uid = current_setting('orpix.uid', true)
$$;

-- Patients ---------------------------------------------------------------------------------------------------------

create function status_of(p patient) returns text stable language sql as $$
  select case
    when p.dropped then 'DROP'
    when p.deleted_at is not null then 'DELETED'
    when owner_of(p.uid) is not null then 'DEPENDENT'
    when p.onboarded and (p.signed_up or p.status_mode = 'AUTO') then 'COMPLETE'
    when p.onboarded then 'REGISTRATION'
    when exists (select from acquired_patient where patient_uid = p.uid) then 'PROSPECT'
    else 'ONBOARDING'
  end
$$;

create function derive_patient() returns trigger language plpgsql as $$
begin
  -- Leads' details hold nulls, which mean "not said".
  new.preferred_language := coalesce(new.preferred_language, 'fr');
  new.marketing_data := coalesce(new.marketing_data, '{}');
  new.referral_sources := coalesce(new.referral_sources, '[]');
  new.communication_preferences := '{"methods": [], "periods": []}'
    || coalesce(jsonb_strip_nulls(nullif(new.communication_preferences, 'null')), '{}');

  if tg_op = 'INSERT' then
    if is_caller(new.uid) and current_setting('orpix.verified_email', true) <> '' then
      new.signed_up := true;
    end if;
    new.first_renewal_date := new.auto_renew_start_date;
  elsif old.renewal_schedule <> new.renewal_schedule and old.auto_renew_start_date = new.auto_renew_start_date then
    -- A new interval starts after the next renewal.
    new.auto_renew_start_date := patient_next_renewal_date(old);
  elsif old.auto_renew_start_date is distinct from new.auto_renew_start_date then
    new.first_renewal_date := new.auto_renew_start_date;
  end if;

  new.status := status_of(new);
  return new;
end
$$;
create trigger derive before insert or update on patient for each row execute function derive_patient();

-- Somebody may have opened the link of a client who can't sign in yet at an address that was wrong: with the address end the
-- links sent there (local/functions/signUpLinks.ts) and the sessions that they have opened.
create function end_links() returns trigger language plpgsql as $$
declare
  -- Counts as long as the file has none.
  told text := (select coalesce(payload ->> 'email', '') from acquired_patient where lead_uid = new.uid);
begin
  if told is not null and lower(trim(coalesce(old.email, told))) <> lower(trim(coalesce(new.email, told))) then
    new.auth_tokens_invalidated_at := now();
  end if;
  return new;
end
$$;
create trigger end_links before insert or update of email on patient for each row
  when (not new.signed_up and new.deleted_at is null and is_caller(new.uid) is not true) execute function end_links();

-- A relative may have written somebody else's address into the file of a dependent who never signed up. It keeps nobody out:
-- the owner of the address gets it by confirming it, and makes a file without it before.
create function has_only_typed(p patient, address text) returns boolean stable language sql as $$
  select lower(trim(p.email)) = lower(trim(address)) and not p.signed_up and owner_of(p.uid) is not null
$$;

create function leave_typed_email() returns trigger language plpgsql as $$
begin
  if exists (select from patient p where p.uid <> new.uid and has_only_typed(p, new.email)) then
    new.email := null;
  end if;
  return new;
end
$$;
create trigger leave_typed_email before insert or update of email on patient for each row
  when (new.email is not null and is_caller(new.uid)) execute function leave_typed_email();

-- Whoever wrote the address into their own file has yet to show that it is theirs: no link has gone there.
alter table patient add column typed_own_email boolean;
create function note_email_author() returns trigger language plpgsql as $$
begin
  new.typed_own_email := new.email is not null and is_caller(new.uid);
  return new;
end
$$;
create trigger note_email_author before insert or update of email on patient for each row execute function note_email_author();

-- The file takes the address that a client has shown to be theirs, unless another file has it. A dependent who never signed up
-- gives it up.
create function keep_confirmed_email(owner text, address text) returns void language sql as $$
  with freed as (
    update patient p set email = null
    where uid <> owner and has_only_typed(p, address) and exists (select from patient where uid = owner) returning uid
  ), told as (
    insert into note (note, pinned_at)
    select format('%s is no longer the address of this file: it is somebody else''s, who has confirmed it.', address), now()
    from freed returning id
  )
  insert into patient_note (account_uid, note_id, type) select freed.uid, told.id, 'NOTE' from freed, told;

  update patient set signed_up = true,
    email = case when exists (select from patient where lower(email) = address and uid <> owner) then email else address end
  where uid = owner;
$$;

-- Who signs up with Google has confirmed it before there is a file.
create function take_verified_email() returns trigger language plpgsql as $$
declare
  address text := current_setting('orpix.verified_email', true);
begin
  if exists (select from patient p where p.uid <> new.uid and has_only_typed(p, address)) then
    perform keep_confirmed_email(new.uid, address);
  end if;
  return null;
end
$$;
create trigger take_verified_email after insert on patient for each row
  when (new.email is null and is_caller(new.uid)) execute function take_verified_email();

create function refresh_patient_status(uids text[]) returns void language sql as $$
  update patient p set status = status where uid = any (uids) and status <> status_of(p)
$$;

-- What somebody answers about their own file holds at once. An introduction call says "yes" for every dependent, and asks for
-- the access itself (`has_given_access_to_group_owner`).
create function after_own_consent() returns trigger language plpgsql as $$
begin
  update patient_group_dependent d
  set has_given_access_to_group_owner = (new.updated_fields ->> 'has_consented_for_close_person_access')::boolean
  from patient p
  where d.dependent_uid = new.patient_uid and p.uid = d.dependent_uid and not is_child(p.birthday);
  return null;
end
$$;
create trigger open_file after insert on consent for each row
  when (
    current_setting('orpix.role', true) = 'patient' and is_caller(new.patient_uid)
    and jsonb_typeof(new.updated_fields -> 'has_consented_for_close_person_access') = 'boolean'
  )
  execute function after_own_consent();

-- A screen lists dependents by their own schedule, so each one with a medication on automatic renewal has the owner's.
create function copy_renewal_schedule(owner text) returns void language sql as $$
  update patient dependent
  set
    renewal_schedule = case when renews then o.renewal_schedule end,
    auto_renew_start_date = case when renews then o.auto_renew_start_date end
  from
    patient o,
    lateral (
      select uid, exists (select from medication m where m.patient_uid = uid and m.auto_renew and m.deleted_at is null) renews
      from unnest(family(o.uid)) uid
      where uid <> o.uid
    ) member
  where o.uid = owner and dependent.uid = member.uid
    and (dependent.renewal_schedule, dependent.auto_renew_start_date)
      is distinct from (case when renews then o.renewal_schedule end, case when renews then o.auto_renew_start_date end)
$$;

create function after_schedule_change() returns trigger language plpgsql as $$
declare
  former date := patient_next_renewal_date(old);
  due date := patient_next_renewal_date(new);
begin
  perform copy_renewal_schedule(new.uid), follow_later(new.uid);
  perform move_planned_order(id, new, due) from "order" o
  where patient_uid = new.uid and renewal_of = former and former <> due and is_unconfirmed(o) and owner_of(new.uid) is null;
  return null;
end
$$;
create trigger copy_schedule after update of renewal_schedule, auto_renew_start_date on patient for each row
  when ((old.renewal_schedule, old.auto_renew_start_date) is distinct from (new.renewal_schedule, new.auto_renew_start_date))
  execute function after_schedule_change();

create function after_auto_renew_change() returns trigger language plpgsql as $$
begin
  perform copy_renewal_schedule(owner_of(new.patient_uid));
  return null;
end
$$;
create trigger copy_schedule after insert or update of auto_renew, deleted_at on medication
  for each row execute function after_auto_renew_change();

create function after_insurance_added() returns trigger language plpgsql as $$
begin
  update patient set has_insurance = true where uid = new.patient_uid and has_insurance is distinct from true;
  return null;
end
$$;
create trigger mark_patient after insert on public_insurance for each row execute function after_insurance_added();
create trigger mark_patient after insert on patient_private_insurance for each row execute function after_insurance_added();

-- A photo that comes with a card is of the person on it, who may not be the sender.
create function after_card_sent() returns trigger language plpgsql as $$
begin
  update upload set patient_uid = new.patient_uid
  where id = new.upload_id and created_at = now() and patient_uid is distinct from new.patient_uid;
  return null;
end
$$;
create trigger own_photo after insert on public_insurance for each row execute function after_card_sent();
create trigger own_photo after insert on identity_verification for each row execute function after_card_sent();

-- People covered change by ending all links and making new ones: who stays keeps the status that staff gave.
create function derive_private_insurance_status() returns trigger language plpgsql as $$
begin
  if current_setting('orpix.role', true) = 'patient' then
    new.status := coalesce(
      (
        select status from patient_private_insurance
        where private_insurance_id = new.private_insurance_id and patient_uid = new.patient_uid and deleted_at = now()
        limit 1
      ),
      'PENDING'
    );
  end if;
  return new;
end
$$;
create trigger derive before insert on patient_private_insurance
  for each row execute function derive_private_insurance_status();

-- Who deletes a policy ends it for their own family: whoever else is covered keeps it.
create function end_private_insurance() returns trigger language plpgsql as $$
declare
  own text[] := family(current_setting('orpix.uid', true));
begin
  if exists (
    select from patient_private_insurance
    where private_insurance_id = new.id and deleted_at is null and patient_uid <> all (own)
  ) then
    update patient_private_insurance set deleted_at = new.deleted_at
    where private_insurance_id = new.id and deleted_at is null and patient_uid = any (own);
    new.deleted_at := null;
  end if;
  return new;
end
$$;
create trigger end_for_family before update of deleted_at on private_insurance for each row
  when (current_setting('orpix.role', true) = 'patient' and old.deleted_at is null and new.deleted_at is not null)
  execute function end_private_insurance();

-- The number that the pharmacy's system has confirmed (local/services/insuranceNumbers.ts): another one on record counts
-- as merely typed.
alter table patient add column confirmed_insurance_number text;

-- Addresses and lockers --------------------------------------------------------------------------------------------

create function shipment_rate_of(postal_code text) returns text stable language sql as $$
  select coalesce(
    (
      select rate from config_region_shipment_rate
      where deleted_at is null and starts_with(upper(regexp_replace(postal_code, '\s', '', 'g')), region_code)
      order by length(region_code) desc, priority
      limit 1
    ),
    'CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE'
  )
$$;

create function derive_shipment_rate() returns trigger language plpgsql as $$
begin
  if new.default_shipment_rate_code is null or tg_op = 'UPDATE' and old.postcode is distinct from new.postcode then
    new.default_shipment_rate_code := shipment_rate_of(new.postcode);
  end if;
  return new;
end
$$;
create trigger derive before insert or update on address for each row execute function derive_shipment_rate();
create trigger derive before insert or update on locker for each row execute function derive_shipment_rate();

-- A changed address is a new row, and staff insist on the carrier for the place.
create function keep_carrier() returns trigger language plpgsql as $$
begin
  new.preferred_carrier := (
    select preferred_carrier from address
    where patient_uid = new.patient_uid and id <> new.id
      and unspaced(address_line1) = unspaced(new.address_line1) and unspaced(postcode) = unspaced(new.postcode)
    order by created_at desc, id desc
    limit 1
  );
  return new;
end
$$;
create trigger keep_carrier before insert on address for each row
  when (current_setting('orpix.role', true) = 'patient') execute function keep_carrier();

-- Orders -----------------------------------------------------------------------------------------------------------

-- Staff work from the greatest score down: early arrivals first, then what must stay cold, then who waited before.
create function score_of(o "order") returns float8 stable language sql as $$
  select coalesce(date '2100-01-01' - o.planned_arrival_date, 0)
    + case when order_has_refrigerated_drugs(o) then 0.5 else 0 end
    + least(
      (select count(*) from shipment s join "order" x on x.id = s.order_id where x.patient_uid = o.patient_uid and s.lost),
      4
    ) * 0.1
$$;

create function derive_order() returns trigger language plpgsql as $$
begin
  new.score := score_of(new);
  return new;
end
$$;
create trigger derive before insert or update on "order" for each row execute function derive_order();

create function after_line_change() returns trigger language plpgsql as $$
begin
  update "order" o set score = score where id in (old.order_id, new.order_id) and score is distinct from score_of(o);
  return null;
end
$$;
create trigger score_order after insert or update or delete on order_line_item
  for each row execute function after_line_change();

-- Invoices ---------------------------------------------------------------------------------------------------------

create function settled_status(status text, balance int) returns text immutable language sql as $$
  select case
    when balance = 0 then 'PAID'
    when balance < 0 then 'OVERPAID'
    when status in ('PAID', 'OVERPAID') then 'PENDING'
    else status
  end
$$;

-- When staff last said anew what an invoice that was made by hand comes to. Payments renew `updated_at` as well.
alter table invoice add column edited_at timestamptz;

create function derive_invoice() returns trigger language plpgsql as $$
begin
  if tg_op = 'UPDATE' and (new.amount, new.total_rx_amount, new.document_url)
    is distinct from (old.amount, old.total_rx_amount, old.document_url)
  then
    new.edited_at := now();
  end if;
  new.status := settled_status(new.status, invoice_balance(new));
  return new;
end
$$;
create trigger derive before insert or update on invoice for each row execute function derive_invoice();

create function settle_invoices(ids int[]) returns void language sql as $$
  update invoice i set status = status where id = any (ids) and status <> settled_status(status, invoice_balance(i))
$$;

create function after_sum_change() returns trigger language plpgsql as $$
begin
  perform settle_invoices(array[old.invoice_id, new.invoice_id]);
  return null;
end
$$;
create trigger settle after insert or update or delete on invoice_adjustment for each row execute function after_sum_change();
create trigger settle after insert or update or delete on credit_note for each row execute function after_sum_change();
create trigger settle after insert or update or delete on transaction for each row execute function after_sum_change();

-- An order has one invoice at a time. What was paid for the ones before counts for it from its first moment on: nobody is
-- asked to pay again.
create function take_over_payments() returns trigger language plpgsql as $$
declare
  former int[] := array(select id from invoice where order_id = new.order_id and id <> new.id);
begin
  update transaction set invoice_id = new.id where invoice_id = any (former);
  update credit_note set invoice_id = new.id where invoice_id = any (former);
  return null;
end
$$;
create trigger take_over_payments after insert on invoice for each row
  when (new.deleted_at is null) execute function take_over_payments();

-- A declined payment marks the invoice until one succeeds.
create function after_payment_outcome() returns trigger language plpgsql as $$
begin
  if new.transaction_status = 'COMPLETED' then
    update invoice set status = 'PENDING' where id = new.invoice_id and status = 'PAYMENT_ERROR';
  else
    update invoice set status = 'PAYMENT_ERROR' where id = new.invoice_id and status <> 'PAYMENT_ERROR';
  end if;
  return null;
end
$$;
create trigger mark_invoice after insert or update of transaction_status on transaction for each row
  when (new.transaction_status in ('COMPLETED', 'ERROR')) execute function after_payment_outcome();

-- What is given back of a settled bill isn't owed again, but a part payment is. It is decided here, once: a bill that
-- changes afterwards changes by its difference alone.
create function forgive_refund() returns trigger language plpgsql as $$
declare
  balance int := (
    select invoice_balance(i) from invoice i join transaction t on t.invoice_id = i.id where t.id = new.transaction_id
  );
begin
  new.forgiven := case when balance > 0 then 0 else greatest(new.amount + balance, 0) end;
  return new;
end
$$;
create trigger forgive before insert on refund for each row
  when (new.status = 'COMPLETED') execute function forgive_refund();
create trigger forgive_later before update on refund for each row
  when (new.status = 'COMPLETED' and old.status <> 'COMPLETED') execute function forgive_refund();

create function after_refund_change() returns trigger language plpgsql as $$
begin
  perform settle_invoices(array(select invoice_id from transaction where id in (old.transaction_id, new.transaction_id)));
  return null;
end
$$;
create trigger settle after insert or update or delete on refund for each row execute function after_refund_change();

-- What a service cost when it was billed, to notice later changes.
alter table invoice_line_item add column billed jsonb;

create function billed_values(s service) returns jsonb stable language sql as $$
  select jsonb_build_array(s.price, s.charged, s.quantity)
$$;

create function remember_billed_values() returns trigger language plpgsql as $$
begin
  new.billed := (select billed_values(s) from service s where s.id = new.service_id);
  return new;
end
$$;
create trigger remember_billed_values before insert on invoice_line_item
  for each row execute function remember_billed_values();

-- When a line came into its order, or back.
alter table order_line_item add column joined_at timestamptz;

create function derive_line() returns trigger language plpgsql as $$
begin
  if tg_op = 'INSERT' then
    new.joined_at := new.created_at;
  elsif old.deleted_at is not null and new.deleted_at is null then
    new.joined_at := now();
  end if;
  return new;
end
$$;
create trigger derive before insert or update on order_line_item for each row execute function derive_line();

-- Whether an order is billed for something else than it should be. What staff left off an invoice stays off.
create function is_outdated(i invoice) returns boolean stable language sql as $$
  select exists (
    select from invoice_line_item l join service s on s.id = l.service_id
    where l.invoice_id = i.id and (s.deleted_at is not null or billed_values(s) <> l.billed)
  )
  or not exists (
    select from shipment where id = order_current_shipment(i.order_id) and status = 'DELIVERED' and not lost
  )
  and (
    exists (
      select from invoice_line_item b join order_line_item l on l.id = b.order_line_item_id
      where b.invoice_id = i.id and l.deleted_at is not null
    )
    or exists (
      select
      from invoice_line_item b
      join invoice_line_item other on other.service_id = b.service_id
      join invoice newer on newer.id = other.invoice_id
      join "order" o on o.id = newer.order_id
      where b.invoice_id = i.id and newer.order_id <> i.order_id and newer.created_at > i.created_at
        and newer.deleted_at is null and o.deleted_at is null and not is_cancelled(o.status)
    )
    -- One that was made by hand is for all that was in the order by then, however late that is filled.
    or exists (
      select from order_fill f join order_line_item l on l.id = f.order_line_item_id
      where f.order_id = i.order_id and not f.is_billed and f.quantity > 0
        and case i.type
          when 'MANUAL' then l.joined_at > greatest(i.created_at, i.edited_at)
          else greatest(f.created_at at time zone 'UTC', l.joined_at) > i.created_at
        end
    )
  )
$$;

-- Other records ----------------------------------------------------------------------------------------------------

create function derive_price_quote() returns trigger language plpgsql as $$
begin
  -- A lead has an account and is no patient yet.
  new.patient_uid := (select uid from patient where uid = new.patient_uid);
  new.email := btrim(new.email, E' \t\r\n');
  new.path := coalesce(new.path, format('/%s/%s', new.id, replace(gen_random_uuid()::text, '-', '')));
  return new;
end
$$;
create trigger derive before insert on price_quote for each row execute function derive_price_quote();

-- The booking widget tells only that a call was booked; the booking service knows its name, and its time from the event's
-- address.
create function fetch_booking_event() returns trigger language plpgsql as $$
declare
  starting timestamptz := substring(replace(new.uri, '%3A', ':') from '/events/(\d{4}-\d\d-\d\dT[\d:.]+Z)/');
begin
  if starting is not null and not coalesce(new.data ? 'resource', false) then
    new.data := jsonb_build_object('resource', jsonb_build_object(
      'name', 'Appel de la pharmacie',
      'start_time', to_jsonb(starting),
      'end_time', to_jsonb(starting + interval '15 minutes')
    ));
  end if;
  return new;
end
$$;
create trigger fetch_event before insert on booking_event for each row execute function fetch_booking_event();

-- What a pharmacist decides is news to the patient; that the consultation waits or is ready for it is none.
create function is_decision(prescription_status text) returns boolean immutable language sql as $$
  select coalesce(prescription_status not in ('AWAITING_INFORMATION', 'READY_FOR_ANALYSIS'), false)
$$;

create function publish_decision() returns trigger language plpgsql as $$
begin
  new.notification_last_updated_at := now();
  return new;
end
$$;
create trigger publish_decision before update of prescription_status on form_consultation for each row
  when (
    new.prescription_status is distinct from old.prescription_status
    and (is_decision(old.prescription_status) or is_decision(new.prescription_status))
    -- A renewal that ends with the care for it is none.
    and pg_trigger_depth() = 0
  )
  execute function publish_decision();

create function note_first_call() returns trigger language plpgsql as $$
begin
  new.first_call_attempted_at := now();
  return new;
end
$$;
create trigger note_first_call before insert or update of contact_status on form_consultation for each row
  when (new.contact_status in ('FIRST_ATTEMPT', 'DONE') and new.first_call_attempted_at is null)
  execute function note_first_call();

-- `updated_at` is the time of the last write, whatever a client sends.
create function renew_updated_at() returns trigger language plpgsql as $$
begin
  new.updated_at := now();
  return new;
end
$$;

do $$
declare
  named text;
begin
  for named in
    select c.table_name from information_schema.columns c join pg_tables t on t.tablename = c.table_name
    where c.table_schema = 'public' and t.schemaname = 'public' and c.column_name = 'updated_at'
  loop
    execute format('create trigger renew_updated_at before update on %I for each row execute function renew_updated_at()', named);
  end loop;
end
$$;

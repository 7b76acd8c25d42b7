-- Changes that are refused whoever asks. Screens test the same on data that may be old.

create function refuse(reason text) returns void language plpgsql as $$
begin
  raise exception '%', reason using errcode = 'check_violation';
end
$$;

create function is_live_shipment_of(of_order int) returns boolean stable language sql as $$
  select exists (select from shipment where order_id = of_order and deleted_at is null and not lost)
$$;

-- The money of a payment that nobody has decided on may be taken already. After a day it counts as forgotten, and the bill can
-- be paid again.
create function is_under_way(t transaction) returns boolean stable language sql as $$
  select t.transaction_status is null and t.created_at > now() - interval '1 day'
$$;

-- What another payment may take.
create function payable_of(i invoice) returns int stable language sql as $$
  select invoice_balance(i) - coalesce(sum(amount), 0)::int from transaction t where invoice_id = i.id and is_under_way(t)
$$;

-- A payment that has begun is completed whatever is due by then: what is too much can be refunded.
create function limit_payment() returns trigger language plpgsql as $$
declare
  counted int := case
    when tg_op = 'UPDATE' and coalesce(old.transaction_status, 'COMPLETED') = 'COMPLETED' then old.amount else 0
  end;
begin
  if coalesce(new.transaction_status, 'COMPLETED') = 'COMPLETED' and new.amount > counted
    and new.amount - counted > (select payable_of(i) from invoice i where i.id = new.invoice_id)
  then
    perform refuse('A payment is at most the balance of its invoice');
  end if;
  return new;
end
$$;
create trigger limit_amount before insert or update of transaction_status, amount on transaction
  for each row execute function limit_payment();
alter table transaction add constraint payment_is_above_zero check (amount > 0);

create function limit_refund() returns trigger language plpgsql as $$
begin
  if new.status = 'COMPLETED' and new.amount > (
    select sum(amount) - coalesce((select sum(amount) from refund where transaction_id = new.transaction_id and status = 'COMPLETED' and id <> new.id), 0)
    from transaction where id = new.transaction_id and transaction_status = 'COMPLETED'
  ) is distinct from false then
    perform refuse('A refund is at most what was paid and not refunded');
  end if;
  if exists (
    select from refund where transaction_id = new.transaction_id and lower(btrim(external_id)) = lower(btrim(new.external_id)) and id <> new.id
  ) then
    perform refuse('This refund was noted already');
  end if;
  return new;
end
$$;
create trigger limit_amount before insert or update on refund for each row execute function limit_refund();
alter table refund add constraint refund_is_above_zero check (amount > 0);

create function limit_order() returns trigger language plpgsql as $$
begin
  if old.deleted_at is null and new.deleted_at is not null then
    if exists (
      select from invoice i join transaction t on t.invoice_id = i.id
      where i.order_id = new.id and (
        is_under_way(t) or t.transaction_status = 'COMPLETED' and coalesce(transaction_refunded_amount(t), 0) < t.amount
      )
    ) then
      perform refuse('An order with a payment cannot be deleted');
    end if;
    if is_live_shipment_of(new.id) then
      perform refuse('An order with a shipment cannot be deleted');
    end if;
  end if;
  if (old.address_id, old.locker_id, old.delivery_type) is distinct from (new.address_id, new.locker_id, new.delivery_type)
    and is_live_shipment_of(new.id)
  then
    perform refuse('The delivery of an order cannot change once it has a shipment');
  end if;
  if new.planned_arrival_date is distinct from old.planned_arrival_date and new.planned_arrival_date < pharmacy_day()
    and current_setting('orpix.role', true) = 'patient'
  then
    perform refuse('An order cannot arrive on a day that is past');
  end if;
  return new;
end
$$;
create trigger limit_changes before insert or update on "order" for each row execute function limit_order();

-- A patient who has left orders nothing any more; staff may still do it for them.
create function limit_departed() returns trigger language plpgsql as $$
begin
  if exists (select from patient where uid = new.patient_uid and (dropped or deleted_at is not null)) then
    perform refuse('Who has left the pharmacy makes and confirms no order');
  end if;
  return new;
end
$$;
create trigger limit_new_order before insert on "order" for each row
  when (current_setting('orpix.role', true) = 'patient') execute function limit_departed();
create trigger limit_own_confirmation before update of status on "order" for each row
  when (current_setting('orpix.role', true) = 'patient' and old.status <> new.status and not is_cancelled(new.status))
  execute function limit_departed();

create function limit_progress() returns trigger language plpgsql as $$
begin
  perform refuse('A cancelled order must be restored before it goes on');
  return null;
end
$$;
create trigger limit_progress before update of status on "order" for each row
  when (is_cancelled(old.status) and not is_cancelled(new.status) and new.cancelled_at is not null)
  execute function limit_progress();

-- Staff may confirm on a screen that doesn't know yet that the patient has just cancelled.
create function limit_confirmation() returns trigger language plpgsql as $$
begin
  if exists (
    select from "order"
    where id = new.order_id
      and (deleted_at <= new.confirmed_at or is_cancelled(status) and coalesce(cancelled_at <= new.confirmed_at, true))
  ) then
    perform refuse('A cancelled or deleted order cannot be confirmed');
  end if;
  return new;
end
$$;
create trigger limit_confirmation before insert on order_confirmation
  for each row execute function limit_confirmation();

-- What was put away takes nothing new; what points there already may stay until it is confirmed. At the end of the
-- transaction: an address is replaced, and its orders moved, in one.
create function refuse_put_away(of_address int, of_locker uuid) returns void language plpgsql as $$
begin
  if exists (select from address where id = of_address and deleted_at is not null) then
    perform refuse('Nothing can be sent to an address that was put away');
  elsif exists (select from locker where id = of_locker and deleted_at is not null) then
    perform refuse('Nothing can be sent to a locker that was taken away');
  end if;
end
$$;

create function limit_order_place() returns trigger language plpgsql as $$
declare
  o "order";
begin
  select * into o from "order" where id = new.id;
  perform refuse_put_away(
    case when o.address_id is distinct from old.address_id then o.address_id end,
    case when o.locker_id is distinct from old.locker_id then o.locker_id end
  );
  return null;
end
$$;
create constraint trigger limit_place after insert or update of address_id, locker_id on "order"
  deferrable initially deferred for each row execute function limit_order_place();

create function limit_default_place() returns trigger language plpgsql as $$
declare
  p patient;
begin
  select * into p from patient where uid = new.uid;
  perform refuse_put_away(
    case when p.default_address_id is distinct from old.default_address_id then p.default_address_id end,
    case when p.default_locker_id is distinct from old.default_locker_id then p.default_locker_id end
  );
  return null;
end
$$;
create constraint trigger limit_place after insert or update of default_address_id, default_locker_id on patient
  deferrable initially deferred for each row execute function limit_default_place();

create function limit_confirmed_place() returns trigger language plpgsql as $$
begin
  perform refuse_put_away(
    case when o.delivery_type is distinct from 'PICK_UP' then coalesce(o.address_id, p.default_address_id) end,
    case when o.delivery_type = 'PICK_UP' then o.locker_id end
  )
  from "order" o join patient p on p.uid = o.patient_uid where o.id = new.order_id;
  return null;
end
$$;
create constraint trigger limit_place after insert on order_confirmation
  deferrable initially deferred for each row execute function limit_confirmed_place();

create function limit_line() returns trigger language plpgsql as $$
begin
  if is_live_shipment_of(coalesce(new.order_id, old.order_id)) then
    perform refuse('The lines of an order cannot change once it has a shipment');
  end if;
  if new.deleted_at is null and current_setting('orpix.role', true) = 'patient' and not exists (
    select from medication m join patient taker on taker.uid = m.patient_uid
    where m.id = new.medication_id and counts_for(taker, patient_of_order(new.order_id))
  ) then
    perform refuse('Nothing is ordered for somebody who has left the family or the pharmacy');
  end if;
  return coalesce(new, old);
end
$$;
create trigger limit_changes before insert or delete on order_line_item for each row execute function limit_line();
create trigger limit_removal before update on order_line_item for each row
  when ((old.deleted_at is null) <> (new.deleted_at is null)) execute function limit_line();

create function limit_shipment() returns trigger language plpgsql as $$
declare
  is_gone boolean := (
    -- Who makes a shipment has set the status just before, so the time of cancelling counts too.
    select deleted_at is not null or cancelled_at is not null or is_cancelled(status)
    from "order" where id = new.order_id
  );
begin
  if tg_op = 'INSERT' then
    if is_gone then
      perform refuse('A cancelled or deleted order gets no shipment');
    end if;
    if is_live_shipment_of(new.order_id) then
      perform refuse('An order has one shipment at a time');
    end if;
    if exists (
      select from "order" o join locker l on l.id = o.locker_id
      where o.id = new.order_id and o.delivery_type = 'PICK_UP' and l.deleted_at is not null
    ) then
      perform refuse('Nothing can be sent to a locker that was taken away');
    end if;
  elsif is_gone and old.label_printed_at is distinct from new.label_printed_at then
    perform refuse('A cancelled or deleted order gets no label');
  elsif old.deleted_at is null and new.deleted_at is not null and new.manifest_id is not null then
    perform refuse('A shipment on a manifest cannot be deleted');
  end if;
  return new;
end
$$;
create trigger limit_changes before insert or update on shipment for each row execute function limit_shipment();

-- At the end of the transaction: an amended invoice is inserted before the old one ends.
create function limit_live_invoices() returns trigger language plpgsql as $$
begin
  if (select count(*) from invoice where order_id = new.order_id and deleted_at is null) > 1 then
    perform refuse('An order has one invoice at a time');
  end if;
  return null;
end
$$;
create constraint trigger limit_live after insert or update of order_id, deleted_at on invoice
  deferrable initially deferred for each row execute function limit_live_invoices();

-- Of two orders that were billed for the same, since one was cancelled meanwhile and restored, the one that was billed last
-- can go on with it.
create function limit_billed_service() returns trigger language plpgsql as $$
declare
  of_order int := (select order_id from invoice where id = new.invoice_id);
begin
  if exists (
    select from invoice_line_item b join invoice i on i.id = b.invoice_id join "order" o on o.id = i.order_id
    where b.service_id = new.service_id and i.order_id <> of_order and i.deleted_at is null
      and o.deleted_at is null and not is_cancelled(o.status)
      and not exists (
        select from invoice_line_item l join invoice own on own.id = l.invoice_id
        where l.service_id = new.service_id and own.order_id = of_order and own.id <> new.invoice_id
          and own.created_at > i.created_at
      )
  ) then
    perform refuse('Another order was billed for the same service');
  end if;
  return new;
end
$$;
create trigger limit_service before insert on invoice_line_item
  for each row execute function limit_billed_service();

create function limit_live_adjustments() returns trigger language plpgsql as $$
begin
  if (select count(*) from invoice_adjustment where invoice_id = new.invoice_id and deleted_at is null) > 1 then
    perform refuse('An invoice has one adjustment at a time');
  end if;
  return null;
end
$$;
create constraint trigger limit_live after insert or update of invoice_id, deleted_at on invoice_adjustment
  deferrable initially deferred for each row execute function limit_live_adjustments();

-- Days that a calendar can show, and texts that a page can: a date may also be "infinity" or "0044-03-15 BC".
do $$
declare
  written record;
  is_name boolean;
  -- Also by leads and visitors. What other systems send may be longer.
  written_by_patients constant text[] := array[
    'patient', 'acquired_patient', 'attribution', 'program_enrollment', 'address', 'clinic', 'pharmacy', 'consent',
    'public_insurance', 'medication', 'order_line_item', 'price_quote'
  ];
begin
  for written in
    select c.table_name, c.column_name, c.data_type
    from information_schema.columns c join pg_tables t on (t.schemaname, t.tablename) = (c.table_schema, c.table_name)
    where t.schemaname = 'public' and t.tablename !~ '^(config_|drug)'
  loop
    if written.data_type ~ '^(date|timestamp)' then
      execute format(
        'alter table %I add constraint %I check (%I >= %L::%s and %3$I < %6$L::%5$s)',
        written.table_name, written.column_name || '_is_on_calendar', written.column_name, '1900-01-01', written.data_type, '2201-01-01'
      );
    elsif written.data_type = 'text' and written.column_name !~ '(url|uri|path|filename|long)$' then
      -- The name on a quote is a drug's, as the catalogue has it.
      is_name := written.column_name ~ '(name|name_en|name_fr|company)$' and written.table_name <> 'price_quote_line_item';
      execute format(
        'alter table %I add constraint %I check (length(%I) <= %s)',
        written.table_name, written.column_name || '_is_short_enough', written.column_name, case when is_name then 200 else 10000 end
      );
    elsif written.data_type ~ '^json' and written.table_name = any (written_by_patients) then
      execute format(
        'alter table %I add constraint %I check (length(%I::text) <= 100000)',
        written.table_name, written.column_name || '_is_short_enough', written.column_name
      );
    end if;
  end loop;
end
$$;

-- A job reckons with the code, so it must be one.
alter table patient add constraint renewal_schedule_is_known
  foreign key (renewal_schedule) references config_renewal_schedule_code (value);

-- Lists that pages go through, whoever wrote them.
create function is_list_of_texts(list jsonb) returns boolean immutable language sql as $$
  select jsonb_typeof(list) = 'array' and not jsonb_path_exists(list, '$[*] ? (@.type() != "string")')
$$;
alter table patient
  add constraint communication_preferences_are_lists check (
    is_list_of_texts(communication_preferences -> 'methods') and is_list_of_texts(communication_preferences -> 'periods')
  ),
  add constraint referral_sources_are_a_list check (jsonb_typeof(referral_sources) = 'array'),
  add constraint preferred_language_is_spoken check (preferred_language in ('en', 'fr'));

create function is_intake_schedule(schedule json) returns boolean immutable language sql as $$
  select schedule::text = 'null'
    or is_list_of_texts(schedule::jsonb) and schedule::jsonb <@ '["BREAKFAST", "LUNCH", "DINNER", "EVENING"]'
$$;
alter table medication add constraint schedule_is_known check (is_intake_schedule(schedule));
alter table order_line_item add constraint schedule_is_known check (is_intake_schedule(schedule));

-- What staff read of a request for prices: drugs of the catalogue or in the visitor's own words.
create function is_quote_list(items jsonb) returns boolean immutable language sql as $$
  select jsonb_typeof(items) = 'array' and not exists (
    select from jsonb_array_elements(case jsonb_typeof(items) when 'array' then items else '[]' end) item
    where (
      jsonb_typeof(item #> '{drug,label}') = 'string'
      and jsonb_typeof(item -> 'quantity_per_month') = 'string'
      and jsonb_typeof(item #> '{drug,value}') in ('string', 'object')
      and not jsonb_path_exists(item, '$.drug.value.* ? (@.type() == "object" || @.type() == "array")')
    ) is not true
  )
$$;
alter table price_quote add constraint quote_items_are_readable check (is_quote_list(quote_items));

-- Who asks for a price gets an e-mail there: a line break would add headers to it.
alter table price_quote add constraint price_quote_email_is_one_word check (email !~ '\s');

alter table notification add constraint notification_has_both_texts
  check (coalesce(text ->> 'en', '') <> '' and coalesce(text ->> 'fr', '') <> '');

-- Tells which tables each finished transaction has changed, and whose pages may show it, for the live queries.

create function patient_of_order(order_id int) returns text stable language sql as $$
  select patient_uid from "order" where id = order_id
$$;

create function patient_of_invoice(invoice_id int) returns text stable language sql as $$
  select patient_of_order(order_id) from invoice where id = invoice_id
$$;

-- Whoever may see something of a person, and be it a name: the owner of the group, and who was billed for the person.
create function readers_of(person text) returns setof text stable language sql as $$
  select person
  union
  select g.owner_uid
  from patient_group g join patient_group_dependent d on d.patient_group_id = g.id
  where d.dependent_uid = person and g.deleted_at is null
  union
  select patient_of_invoice(l.invoice_id)
  from prescription p join service s on s.prescription_id = p.id join invoice_line_item l on l.service_id = s.id
  where p.patient_uid = person
$$;

-- Whose the row `r` is, in the tables that patients' open pages follow and that change all day. A row that is nobody's
-- concerns all who read its table, and so does every row of a table that isn't here.
do $$
declare
  owner_by_table constant jsonb := jsonb_build_object(
    'patient', 'select r.uid',
    'account', 'select r.uid',
    'otp_request', 'select r.account_uid',
    'identity_verification', 'select r.patient_uid',
    'public_insurance', 'select r.patient_uid',
    'prescription', 'select r.patient_uid',
    'service', 'select patient_uid from prescription where id = r.prescription_id',
    'order', 'select r.patient_uid',
    'order_line_item', 'select patient_of_order(r.order_id)',
    'shipment', 'select patient_of_order(r.order_id)',
    'invoice', 'select patient_of_order(r.order_id)',
    'invoice_line_item', 'select patient_of_invoice(r.invoice_id)',
    'invoice_adjustment', 'select patient_of_invoice(r.invoice_id)',
    'credit_note', 'select patient_of_invoice(r.invoice_id)',
    'transaction', 'select patient_of_invoice(r.invoice_id)',
    'refund', 'select patient_of_invoice(invoice_id) from transaction where id = r.transaction_id',
    -- An order keeps the medication and the address of somebody who has left the family since.
    'medication', 'select r.patient_uid union
      select patient_of_order(order_id) from order_line_item where medication_id = r.id',
    'address', 'select r.patient_uid union select patient_uid from "order" where address_id = r.id'
  );
  named text;
  event text;
begin
  for named in select tablename from pg_tables where schemaname = 'public' loop
    execute format(
      $function$
        create function %I() returns trigger language plpgsql as $body$
        begin
          if exists (select from changed_rows) then
            perform pg_notify('changed', json_build_array(tg_table_name, (%s))::text);
          end if;
          return null;
        end
        $body$
      $function$,
      'tell_change_of_' || named,
      coalesce(
        -- So many at once are nobody's daily work, and more than fit into a message.
        'select case when count(*) <= 50 and bool_and(reader is not null) then array_agg(distinct reader) end
        from (select * from changed_rows limit 51) r
        left join lateral (' || (owner_by_table ->> named) || ') owner (uid) on true
        left join lateral readers_of(owner.uid) reader on true',
        'null'
      )
    );
    -- What was somebody else's before concerns both.
    foreach event in array array['insert new', 'update new', 'update old', 'delete old'] loop
      execute format(
        'create trigger %I after %s on %I referencing %s table as changed_rows for each statement execute function %I()',
        'tell_' || replace(event, ' ', '_'), split_part(event, ' ', 1), named, split_part(event, ' ', 2), 'tell_change_of_' || named
      );
    end loop;
  end loop;
end
$$;

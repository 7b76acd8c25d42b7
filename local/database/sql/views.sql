-- Every patient, and every lead that is no patient yet.
create view patient_and_acquired_patient as
  select
    uid, id, created_at, deleted_at, first_name, last_name, email, phone_number, birthday, health_insurance_number,
    pms_external_id, intro_call_note, introduction_call_completed_at, status, status_v2, origin, program, channel,
    payload, lead_uid, has_credentials
  from person where patient_of_lead is null;

create view form_consultation_and_follow_up as
  select
    'FORM_CONSULTATION' as type, c.id, c.seq_id, c.account_uid, c.asynchronous, c.booking_event_id, c.contact_status,
    c.created_at, c.first_call_attempted_at, c.form_completed_at, c.form_id, c.note, c.prescription_status,
    c.program_id, null as status, c.updated_at, c.form_fill_url as url
  from form_consultation c
  union all
  select
    'FOLLOW_UP', f.id, f.seq_id, f.account_uid, null, null, f.contact_status,
    f.created_at, null, coalesce(f.answered_at, f.completed_at), null, f.note, null,
    (select id from config_consultation_program where program = f.program order by id limit 1),
    f.status, f.updated_at, f.url
  from follow_up f;

-- The fills that count for each live line of a confirmed order: services made since then that were billed on it, or that
-- nobody was billed for and that were made before the next order that held the same medication was confirmed. The preview of
-- an invoice begins with the same ones (src/backoffice/orders/invoices/chooseServices.ts).
create view order_fill as
  select
    l.order_id, l.id as order_line_item_id, s.id as service_id, s.created_at, s.verified_at, s.quantity,
    billed.is_here is not null as is_billed
  from order_line_item l
  join order_confirmation c on c.order_id = l.order_id
  join prescription p on p.medication_id = l.medication_id
  join service s on s.prescription_id = p.id
  cross join lateral (
    select bool_or(i.order_id = l.order_id) as is_here
    from invoice_line_item b join invoice i on i.id = b.invoice_id
    where b.service_id = s.id and i.deleted_at is null
  ) billed
  where l.deleted_at is null and s.deleted_at is null and s.created_at >= c.confirmed_at at time zone 'UTC'
    and coalesce(
      billed.is_here,
      not exists (
        select
        from order_line_item next
        join order_confirmation n on n.order_id = next.order_id
        join "order" o on o.id = next.order_id
        where next.medication_id = l.medication_id
          and (n.confirmed_at, n.order_id) > (c.confirmed_at, c.order_id)
          and n.confirmed_at at time zone 'UTC' <= s.created_at
          -- What ended afterwards keeps its fills: the order before has its own.
          and coalesce(least(next.deleted_at, o.deleted_at, o.cancelled_at) at time zone 'UTC' > s.created_at, true)
      )
    );

create view order_line_fill as
  select
    l.order_id,
    l.id as order_line_item_id,
    min(f.created_at) at time zone 'UTC' as first_filled_at,
    bool_and(f.verified_at is not null) as is_verified,
    max(f.verified_at) as last_verified_at
  from order_line_item l
  join order_confirmation c on c.order_id = l.order_id
  left join order_fill f on f.order_line_item_id = l.id
  where l.deleted_at is null
  group by l.order_id, l.id;

create index order_planned_arrival_date_index on "order" (planned_arrival_date, id);
-- The records of invoices are long, and most readers want to know only whether there is one.
create index live_invoice_index on invoice (id) where deleted_at is null;
-- All services are looked through for those that no invoice has: so it holds whatever their list asks of a service.
create index live_service_index on service (created_at) include (id, prescription_id, drug_id, quantity, price)
  where deleted_at is null and quantity <> 0;

-- The columns are subqueries or joins on a key, so that a list that leaves one out does not pay for it.
create view orders_dashboard as
  select
    o.id, o.patient_uid, o.status, o.created_at, o.deleted_at, o.cancelled_at, o.cancelled_by_account_uid,
    o.planned_arrival_date, o.delivery_type, o.locker_id, o.flag, o.score,
    order_has_refrigerated_drugs(o) as has_refrigerated_drugs,
    c.confirmed_at, c.confirmed_via,
    kept.renewed_at, kept.verified_at,
    i.id as invoice_id, i.type as invoice_type, i.status as invoice_status, i.amount as invoice_amount,
    i.total_rx_amount as invoice_total_rx_amount, invoice_paid(i) as invoice_paid_amount,
    i.outdated as invoice_outdated,
    s.id as shipment_id, s.status as shipment_status, s.lost as shipment_is_lost,
    s.label_printed_at as shipment_label_printed_at, s.shipping_date,
    coalesce(
      s.provider,
      o.planned_shipment_provider,
      case
        when o.delivery_type = 'PICK_UP' then null
        when own.id is not null then own.preferred_carrier
        else home.preferred_carrier
      end,
      rate.carrier
    ) as carrier,
    rate.delay as shipping_delay, rate.delay_type as shipping_delay_type,
    p.first_name is not null and p.phone_number is not null
      and case when o.delivery_type = 'PICK_UP' then l.id is not null else coalesce(own.id, home.id) is not null end
      as is_profile_complete,
    p.communication_preferences -> 'methods' = '["phone"]' as is_phone_only
  from "order" o
  join patient p on p.uid = o.patient_uid
  left join order_confirmation c on c.order_id = o.id
  left join order_summary kept on kept.order_id = o.id
  left join invoice i on i.id = kept.invoice_id
  left join shipment s on s.id = kept.shipment_id
  -- Until an order is confirmed, a place that was put away is none.
  left join address own on own.id = o.address_id and (own.deleted_at is null or c.order_id is not null)
  left join address home on home.id = p.default_address_id and (home.deleted_at is null or c.order_id is not null)
  left join locker l on l.id = o.locker_id and (l.deleted_at is null or c.order_id is not null)
  left join config_shipment_rate rate on rate.code = coalesce(
    s.shipment_rate_code,
    o.planned_shipment_rate_code,
    case
      when o.delivery_type = 'PICK_UP' then l.default_shipment_rate_code
      else coalesce(own.default_shipment_rate_code, home.default_shipment_rate_code)
    end
  );

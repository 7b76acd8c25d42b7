-- Computed fields: the function of field `f` of table `t` is named `t_f` and takes the row.

-- A renewal all of whose orders were cancelled, or deleted by staff, is passed over. Relatives go by the owner's orders.
create function patient_next_renewal_date(p patient) returns date stable language plpgsql as $$
declare
  due date := next_renewal_date(p.auto_renew_start_date, p.renewal_schedule, pharmacy_day());
  owner text := case when due is not null then coalesce(owner_of(p.uid), p.uid) end;
begin
  while (
    select bool_and(deleted_at is not null or is_cancelled(status))
    from "order" where patient_uid = owner and renewal_of = due and not is_withdrawn
  ) loop
    due := next_renewal_date(p.auto_renew_start_date, p.renewal_schedule, due + 1);
  end loop;
  return due;
end
$$;

-- The newest lead that became the patient.
create function lead_of(patient text) returns acquired_patient stable language sql as $$
  select a from acquired_patient a where a.patient_uid = patient order by a.created_at desc, a.id desc limit 1
$$;

create function patient_origin(p patient) returns text stable language sql as $$
  select coalesce((select source from attribution where account_uid = p.uid), (lead_of(p.uid)).origin)
$$;

create function patient_status_v2(p patient) returns text stable language sql as $$
  select status_v2 from person where uid = p.uid
$$;

create function status_v2_of(p patient) returns text stable language sql as $$
  select case
    when p.dropped then 'DROP'
    when p.deleted_at is not null then 'DELETED'
    when owner_of(p.uid) is not null then 'DEPENDENT'
    when exists (
      select from "order" o join invoice i on i.order_id = o.id
      where o.patient_uid = p.uid and o.deleted_at is null and i.deleted_at is null
    ) then 'ACTIVE_CLIENT'
    when exists (select from prescription where patient_uid = p.uid and deleted_at is null) then 'PHARMACY_PROSPECT'
    else 'PROSPECT'
  end
$$;

create function address_is_default(a address) returns boolean stable language sql as $$
  select exists (select from patient where uid = a.patient_uid and default_address_id = a.id)
$$;

create function public_insurance_health_insurance_number_inconsistent(i public_insurance) returns boolean
stable language sql as $$
  select coalesce(
    (select p.health_insurance_number <> i.health_insurance_number from patient p where p.uid = i.patient_uid),
    false
  )
$$;

create function form_consultation_has_latest_notification_been_seen(c form_consultation) returns boolean
stable language sql as $$
  select c.notification_last_updated_at is null
    or coalesce(c.notification_last_seen_at >= c.notification_last_updated_at, false)
$$;

create function form_consultation_latest_survey_result(c form_consultation) returns survey_result
stable language sql as $$
  select s
  from consultation_survey_result link join survey_result s on s.id = link.survey_result_id
  where link.consultation_id = c.id
  order by s.created_at desc
  limit 1
$$;

create function medication_is_non_prescription_drug(m medication) returns boolean stable language sql as $$
  select exists (select from drug where id = m.drug_id and legal_status_qc = 'OTC')
$$;

create function prescription_renewal_request_not_completed(r prescription_renewal_request) returns boolean
stable language sql as $$
  select exists (
    select from prescription_renewal_request_item
    where prescription_renewal_request_id = r.id and deleted_at is null and status in ('NOT_SENT', 'IN_PROGRESS')
  )
$$;

create function is_cancelled(status text) returns boolean immutable language sql as $$
  select status in ('ADMIN_CANCELLED', 'CLIENT_CANCELLED')
$$;

create function order_current_invoice(of_order int) returns int stable language sql as $$
  select id from invoice where order_id = of_order and deleted_at is null order by created_at desc, id desc limit 1
$$;

create function order_current_shipment(of_order int) returns int stable language sql as $$
  select max(id) from shipment where order_id = of_order and deleted_at is null
$$;

create function order_invoice_status(o "order") returns text stable language sql as $$
  select status from invoice where id = order_current_invoice(o.id)
$$;

create function order_shipment_status(o "order") returns text stable language sql as $$
  select status from shipment where id = order_current_shipment(o.id)
$$;

-- A medication is filled with its own drug or one of the same generic group.
create function can_fill(product int, of_medication int) returns boolean stable language sql as $$
  select exists (
    select from medication m join drug filled on filled.id = product left join drug own on own.id = m.drug_id
    where m.id = of_medication
      and (filled.id = own.id or filled.drug_equivalence_id in (m.drug_equivalence_id, own.drug_equivalence_id))
  )
$$;

-- The drugs of an order's live lines: what was chosen when ordering, else the medication's.
create view order_drug as
  select l.order_id, d.*
  from order_line_item l
  join medication m on m.id = l.medication_id
  join drug d on d.id = coalesce(l.product_id, m.drug_id)
  where l.deleted_at is null;

create function order_has_refrigerated_drugs(o "order") returns boolean stable language sql as $$
  select exists (
    select from order_drug d join drug_properties p on p.drug_number = d.number
    where d.order_id = o.id and p.drug_property = 'REFRIGERATED'
  )
$$;

create function order_has_narcotic_drugs(o "order") returns boolean stable language sql as $$
  select exists (select from order_drug d where d.order_id = o.id and d.legal_status_qc = 'NARCOTIC')
$$;

create function invoice_adjustment_amount(i invoice) returns int stable language sql as $$
  select coalesce(sum(amount), 0)::int from invoice_adjustment where invoice_id = i.id and deleted_at is null
$$;

create function invoice_paid(i invoice) returns int stable language sql as $$
  select coalesce(sum(amount), 0)::int from transaction where invoice_id = i.id and transaction_status = 'COMPLETED'
$$;

create function invoice_refunded_amount(i invoice) returns int stable language sql as $$
  select coalesce(sum(r.amount), 0)::int
  from transaction t join refund r on r.transaction_id = t.id
  where t.invoice_id = i.id and r.status = 'COMPLETED'
$$;

-- As much of a refund as isn't owed again.
alter table refund add column forgiven int not null default 0;

-- What was given back before the bill was lowered for it isn't refundable once more: too much is paid only where the pharmacy
-- has kept more than is due.
create function invoice_balance(i invoice) returns int stable language sql as $$
  select greatest(missing - forgiven, least(missing, 0))
  from (
    select
      i.amount + invoice_adjustment_amount(i)
        - (select coalesce(sum(amount), 0)::int from credit_note where invoice_id = i.id and deleted_at is null)
        - invoice_paid(i) + invoice_refunded_amount(i) as missing,
      (
        select coalesce(sum(r.forgiven), 0)::int
        from transaction t join refund r on r.transaction_id = t.id
        where t.invoice_id = i.id and r.status = 'COMPLETED'
      ) as forgiven
  ) sums
$$;

create function transaction_refunded_amount(t transaction) returns int stable language sql as $$
  select sum(amount)::int from refund where transaction_id = t.id and status = 'COMPLETED'
$$;

create function shipment_tracking_url(s shipment) returns text stable language sql as $$
  select replace(tracking_url, '{{tracking_number}}', nullif(s.tracking_number, 'N/A'))
  from config_shipment_provider_settings
  where provider = s.provider
$$;

create function locker_reservation_status(r locker_reservation) returns text stable language sql as $$
  select case
    when r.deleted_at is not null then 'DELETED'
    when r.cancelled_at is not null then 'CANCELLED'
    when r.picked_up_at is not null then 'PICKED_UP'
    when r.reservation_ended_at is not null then 'RESERVATION_ENDED'
    when r.reminded_at is not null then 'REMINDER_SENT'
    when r.deposited_at is not null then 'DEPOSITED'
    when r.deposit_expires_at < now() then 'EXPIRED'
    else 'RESERVED'
  end
$$;

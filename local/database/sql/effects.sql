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

-- A business referral comes without an account: local/services/referrals.ts finds or makes one.
create function after_lead_added() returns trigger language plpgsql as $$
begin
  perform add_account(new.lead_uid);
  return null;
end
$$;
create trigger add_account after insert on acquired_patient for each row
  when (new.lead_uid is not null) execute function after_lead_added();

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

-- Who belongs to whom. The rules of reading and writing (local/graphql/rights) stand on these.

create function family(owner text) returns text[] stable language sql as $$
  select array(
    select owner
    union
    select d.dependent_uid
    from patient_group g join patient_group_dependent d on d.patient_group_id = g.id
    where g.owner_uid = owner and g.deleted_at is null
  )
$$;

-- An adult dependent's file is closed to the owner until the dependent opens it.
create function open_family(owner text) returns text[] stable language sql as $$
  select array(
    select owner
    union
    select d.dependent_uid
    from patient_group g join patient_group_dependent d on d.patient_group_id = g.id
    where g.owner_uid = owner and g.deleted_at is null and d.has_given_access_to_group_owner
  )
$$;

-- Until then whoever looks after somebody reads their file. Who has no birthday on file counts as older.
create function is_child(birthday date) returns boolean stable language sql as $$
  select coalesce(birthday + interval '14 years' > pharmacy_day(), false)
$$;

create function owner_of(dependent text) returns text stable language sql as $$
  select g.owner_uid
  from patient_group g join patient_group_dependent d on d.patient_group_id = g.id
  where d.dependent_uid = dependent and g.deleted_at is null
  order by d.entered_at desc
  limit 1
$$;

-- Saved cards are kept by the payment service, which makes its table with the first one.
create function owns_card(owner text, token text) returns boolean stable language plpgsql as $$
begin
  if to_regclass('payment.card') is null then
    return false;
  end if;
  return exists (
    select from patient p join payment.card c on c.profile_id = p.paysafe_profile_id
    where p.uid = owner and 'card.' || c.id = token
  );
end
$$;

-- A stored file belongs to the people whom its records are about, wherever it lies. As long as there is none, it is the
-- sender's.
create function is_on_record(path text) returns boolean stable language sql as $$
  select exists (select from upload where path in (front_image_url, back_image_url))
    or exists (select from invoice where document_url = path)
    or exists (select from fax where filename = path)
$$;

create function may_read_file(reader text, path text) returns boolean stable language sql as $$
  select exists (select from upload where path in (front_image_url, back_image_url) and patient_uid = any (family(reader)))
    or exists (
      select from invoice i join "order" o on o.id = i.order_id
      where i.document_url = path and o.patient_uid = reader and i.deleted_at is null
    )
$$;

-- What is on record already is named again by whom it is about, who may exchange one of two photos that somebody else has
-- sent. Whoever sent a photo for somebody who has left the family since doesn't get it back by that.
create function may_name_file(person text, path text, but_for int default null) returns boolean stable language sql as $$
  select path is null or coalesce(
    bool_or(patient_uid = any (family(person))),
    starts_with(path, person || '/') and path not like '%/../%'
  )
  from upload where path in (front_image_url, back_image_url) and id is distinct from but_for
$$;

-- Joining and leaving ----------------------------------------------------------------------------------------------

-- What somebody has of the family to which they belong now, if any.
create function settle_in_family(person text) returns void language plpgsql as $$
begin
  perform refresh_patient_status(array[person]);
  perform copy_renewal_schedule(owner), follow_later(owner) from owner_of(person) owner;
end
$$;

-- The family that is left comes first: leaving it takes the renewal schedule away, and the next one brings its own.
create function after_membership_change() returns trigger language plpgsql as $$
begin
  if (old.patient_group_id, old.dependent_uid) is distinct from (new.patient_group_id, new.dependent_uid) then
    perform leave_family(old.dependent_uid, owner_uid) from patient_group
    where id = old.patient_group_id and deleted_at is null;
    perform settle_in_family(uid) from unnest(array[old.dependent_uid, new.dependent_uid]) uid;
  end if;
  return null;
end
$$;
create trigger change_family after insert or update or delete on patient_group_dependent
  for each row execute function after_membership_change();

-- The whole family ends, or comes back.
create function after_family_change() returns trigger language plpgsql as $$
begin
  perform leave_family(dependent_uid, new.owner_uid) from patient_group_dependent
  where patient_group_id = new.id and new.deleted_at is not null;
  perform settle_in_family(dependent_uid) from patient_group_dependent where patient_group_id = new.id;
  return null;
end
$$;
create trigger change_family after update of deleted_at on patient_group for each row
  when ((old.deleted_at is null) <> (new.deleted_at is null)) execute function after_family_change();

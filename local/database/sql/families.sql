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

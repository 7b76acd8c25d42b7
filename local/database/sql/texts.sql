-- Texts as searches compare them.

create function plain(words text) returns text immutable language sql as $$
  select translate(lower(words), 'àâäáãåçéèêëíìîïñóòôöõúùûüýÿ', 'aaaaaaceeeeiiiinooooouuuuyy')
$$;

create function unspaced(words text) returns text immutable language sql as $$
  select lower(regexp_replace(words, '\s', '', 'g'))
$$;

create function digits(words text) returns text immutable language sql as $$
  select regexp_replace(words, '\D', '', 'g')
$$;

create function readable_date(words text) returns date immutable language plpgsql as $$
begin
  return words::date;
exception when others then
  return null;
end
$$;

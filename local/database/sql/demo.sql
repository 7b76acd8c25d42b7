-- When the demo pharmacy was made. Its records show every stage, and keep it: outside services answer to what is newer.
create schema demo;
create table demo.made (at timestamptz not null default clock_timestamp());

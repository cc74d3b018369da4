/** What records hold of others, so that no list has to look for it. It stays right whoever writes, and however many at once. */
export const kept = [
  // The number of live moments stays right whoever writes them, and however many write at once. A journal that has got
  // a new one stands first among those changed last.
  `create or replace function count_moments() returns trigger language plpgsql as $$
   declare change int := (case when tg_op <> 'DELETE' and new."_deleted" is not true then 1 else 0 end)
     - (case when tg_op <> 'INSERT' and old."_deleted" is not true then 1 else 0 end);
   begin
     if change <> 0 then
       update "NarevoStorybook" set "numberActiveMoments" = coalesce("numberActiveMoments", 0) + change,
         "modified" = case when tg_op = 'INSERT' then greatest("modified", new."updatedAt") else "modified" end
       where "id" = case when tg_op = 'DELETE' then old."storybookId" else new."storybookId" end;
     end if;
     return null;
   end $$`,
  // Counted at the end of each write: until then, others write into the same journal.
  `drop trigger if exists count_moments on "NarevoMoment"`,
  `create constraint trigger count_moments after insert or delete or update of "_deleted" on "NarevoMoment"
   deferrable initially deferred for each row execute function count_moments()`,

  // A book holds what was in its journal when it was made. Where the journal goes, its book goes with it.
  `create or replace function outdate_book() returns trigger language plpgsql as $$
   begin
     if old."_deleted" is not true and (tg_op = 'DELETE' or new."_deleted") then
       -- Asked of the book as it is once nobody else writes it: it may have been made just now.
       update "NarevoUserEbook" b set "outdated" = b."outdated" is true or (b."ebookPath" <> '' and b."modified" >= old."createdAt")
       from "NarevoStorybook" j where j."id" = old."storybookId" and b."storybookId" = j."id";
     end if;
     return null;
   end $$`,
  `drop trigger if exists outdate_book on "NarevoMoment"`,
  `create constraint trigger outdate_book after delete or update of "_deleted" on "NarevoMoment"
   deferrable initially deferred for each row execute function outdate_book()`,

  // A journal's earliest photo. A new moment has none yet, unless its account comes back.
  `create or replace function first_photo(journal text) returns text stable language sql as $$
     select p."filename" from "NarevoMoment" m join "MomentMedia" p on p."momentId" = m."id"
     where m."storybookId" = journal and m."_deleted" is not true and p."_deleted" is not true
       and p."mediatype" = 'image' and p."filename" <> ''
     order by m."date", m."id", p."created" limit 1
   $$`,
  `create or replace function keep_first_photo() returns trigger language plpgsql as $$
   declare journal text; photo text; changed jsonb := to_jsonb(case when tg_op = 'DELETE' then old else new end);
   begin
     if tg_table_name = 'NarevoMoment' then
       if tg_op = 'INSERT' and not exists (select 1 from "MomentMedia" where "momentId" = changed->>'id') then return null; end if;
       journal := changed->>'storybookId';
     else
       select "storybookId" into journal from "NarevoMoment" where "id" = changed->>'momentId';
     end if;
     -- Whoever comes second looks again once the first is done.
     perform 1 from "NarevoStorybook" where "id" = journal for no key update;
     photo := first_photo(journal);
     update "NarevoStorybook" set "firstPhoto" = photo where "id" = journal and "firstPhoto" is distinct from photo;
     return null;
   end $$`,
  ...[
    ['NarevoMoment', '"_deleted", "date"'],
    ['MomentMedia', '"_deleted", "filename", "mediatype"'],
  ].flatMap(([table, fields]) => [
    `drop trigger if exists keep_first_photo on "${table}"`,
    `create trigger keep_first_photo after insert or delete or update of ${fields} on "${table}"
     for each row execute function keep_first_photo()`,
  ]),

  // Each medium, and each message with a file, knows how large its picture is. A video shows its still first.
  `create or replace function measure_medium() returns trigger language plpgsql as $$
   begin
     select f."width", f."height" into new."width", new."height" from "MediaFile" f
       where f."name" in (new."filename", split_part(new."filename", '.', 1) || '_2.jpeg') and f."width" > 0
       order by f."name" = new."filename" desc limit 1;
     return new;
   end $$`,
  ...['MomentMedia', 'NarevoChannelMessage'].flatMap((table) => [
    `drop trigger if exists measure_medium on "${table}"`,
    `create trigger measure_medium before insert or update of "filename" on "${table}"
     for each row execute function measure_medium()`,
  ]),
];

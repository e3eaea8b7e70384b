/*
 * Checks the game's tables against each other: the places that `getWay` and `bookJump` send
 * players to must give what they promise, and the goods players may own must come from somewhere.
 * Goods ids are gathered from table columns, server code and activity tables into sets, and boxes
 * are opened to what they hold. `contents` has to be filled before `PLACES` is built, since
 * `given` unpacks as the module loads. What has no source goes to `expectGaps`, which fails on new
 * gaps and on exceptions no longer needed.
 */
import { it } from 'vitest';
import { rowsOf } from '../../localserver/tables';
import { poolRows as offered } from '../../localserver/game/activities/heroRecruit';
import { YIELD } from '../../localserver/game/answers/city/gemMine';
import { GOLD, GOLD_CHEST } from '../../localserver/game/goods';
import { FRAGMENT, Offer } from '../../src/script/ref/goodsTypes';
import type { Goods, GoodsList } from '../../src/script/ref/rows/goods';
import type { Hero, SkillBook } from '../../src/script/ref/rows/heroes';
import type { OrnamentType } from '../../src/script/ref/rows/ornaments';
import type { GetWay } from '../../src/script/ref/rows/screens';
import type { BaseBuildingType } from '../../src/script/ref/rows/town';
import { readTables } from '../../tools/tables/read';
import { expectGaps } from './gaps';
import type { Uses } from './Sources';

const tables = await readTables();

/** Amounts of goods by their ids, as tables write them. */
const WRITTEN = /(?:^|, )(\d+): /g;

function goodsIn(value: unknown): number[] {
  if (typeof value === 'number') return [value];
  // Only the ids before the colons count: "500109: 3, 12: 50" gives 500109 and 12.
  if (typeof value === 'string') return [...value.matchAll(WRITTEN)].map(([, id]) => Number(id));
  if (typeof value !== 'object' || !value) return [];
  // An object with `refId` is one good, and its amount is ignored; in other objects and lists
  // every bare number counts as an id.
  return 'refId' in value ? [(value as Goods).refId] : Object.values(value).flatMap(goodsIn);
}

/** All goods in a column, such as "shopLeague.goods". */
function goodsOf(name: string): number[] {
  const [table = '', column = ''] = name.split('.');
  const { columns, rows } = tables.get(table)!;
  // Without this check the index would be -1, and a misspelled column would just give no goods.
  if (!columns.includes(column)) throw new Error(`There is no column ${name}`);
  return rows.flatMap((row) => goodsIn(row[columns.indexOf(column)]));
}

/** What boxes, parcels and masks hold, by their ids. */
const contents = new Map<number, number[]>();
/**
 * Adds to what the box already holds, as one box may come up in several rows and tables.
 */
const fill = (box: number, goods: readonly number[]): unknown => contents.set(box, [...(contents.get(box) ?? []), ...goods]);
for (const { refId, treasure } of rowsOf<{ treasure: number; refId: number }>('itemTreasurePro')) fill(treasure, [refId]);
for (const { fixedReward, id } of rowsOf<{ id: number; fixedReward: unknown }>('itemTreasure')) fill(id, goodsIn(fixedReward));
for (const { effect, id, optionalBox } of rowsOf<{ id: number; effect: unknown; optionalBox: unknown }>('itemDaoJu'))
  fill(id, goodsIn([effect, optionalBox]));
// An hour of the player's own
fill(GOLD_CHEST, [GOLD]);

function unpacked(goods: readonly number[]): ReadonlySet<number> {
  // A set's loop also visits what is added during it, and nothing twice, so boxes within boxes are
  // opened and two that hold each other don't loop forever.
  const all = new Set(goods);
  // It grows meanwhile
  for (const each of all) for (const inside of contents.get(each) ?? []) all.add(inside);
  return all;
}

const given = (...columns: readonly string[]): ReadonlySet<number> => unpacked(columns.flatMap(goodsOf));

function drawn(...types: readonly number[]): ReadonlySet<number> {
  // Leads from types to pools and from pools to goods: `id` in `drawcardPool` is matched with the
  // pool, and several rows can share it. Unlike in `given`, boxes stay closed.
  const draws = rowsOf<{ type: number; pool: number }>('drawcard').filter(({ type }) => types.includes(type));
  const pools = new Set(draws.map(({ pool }) => pool));
  return new Set(
    rowsOf<{ id: number; goodsId: number }>('drawcardPool').flatMap((row) => (pools.has(row.id) ? [row.goodsId] : [])),
  );
}

/** What players get where rows of `getWay` and `bookJump` lead, by the keys of `goto`. Whoever names another place adds it here. */
const PLACES: Readonly<Record<string, ReadonlySet<number>>> = {
  propShop: given('shopDiamond.goods'),
  lianmengshangdian: given('shopLeague.goods'),
  junxianshangdian: given('shopCaptain.goods'),
  shilianchang: given('trailTier1.reward', 'trailTier2.reward', 'trailTier3.reward', 'trailTier4.reward'),
  tongtianta: given('towerShop.goods', 'towerDegreeDesc.loot'),
  shidaipianzhang: given('timeChapter.reward', 'timeTaskChange.rewards'),
  yeguai: given('jungleNpc.dropGoods'),
  jushou: given('primitiveMonsterFormation.dropGoods'),
  leidaditu: given('majorCityTypeNew.rewards', 'majorCityTypeNew.aidRewards'),
  yingxiongliebiao: given('bookRare.resolve'),
  baoshikuangchang: new Set([
    ...goodsOf('soldierCompoment.id'),
    ...goodsOf('itemDifferentCompose.composeBaseGoods'),
    ...YIELD.map(({ refId }) => refId),
  ]),
  skillExchan: new Set(goodsOf('bookBox.id')),
  zhaomu: drawn(1, 2),
  jingyingzhaomu: drawn(3),
  jinengzhaomu: drawn(4),
  zhaomuLimit: new Set(offered.map(({ goodsId }) => goodsId)),
};
/** Whole or in fragments. */
const has = (place: string, goods: number): boolean =>
  !!PLACES[place] && (PLACES[place].has(goods) || PLACES[place].has(goods + FRAGMENT));

const TALENT_BOOK = 504_029;
const RESOURCES = [12, 13, 14];
const heroes = rowsOf<Hero>('hero');

/** What a row of `getWay` promises by its key. */
function promised({ key, param }: GetWay): readonly number[] {
  // `heroGetType_3` promises every hero whose `getType` is 3; only a single digit matches.
  const [, kind] = /^heroGetType_(\d)$/.exec(key) ?? [];
  if (kind) return heroes.filter(({ getType }) => getType === Number(kind)).map(({ id }) => id);
  // `param.refId` goes before the key: without it, 'heroTalentBook' means 504029 and a key such as
  // '500109' is itself the id.
  return key === 'property' ? RESOURCES : [param?.refId ?? (key === 'heroTalentBook' ? TALENT_BOOK : Number(key))];
}

it('leads to places that give what is looked for', () => {
  const gaps: Uses = new Map();
  for (const way of rowsOf<GetWay>('getWay')) {
    const { clickType, key, name = '', param } = way;
    if (!clickType || !param) continue;
    // All that is promised must be there, and a `param.key` unknown to `PLACES` gives none of it.
    const lacking = promised(way).filter((goods) => !has(param.key, goods));
    if (lacking.length) gaps.set(`${key} ${param.key}`, [name, ...lacking.map(String)]);
  }
  for (const { id, key, name } of rowsOf<{ key: string; id: string; name: string }>('bookJump')) {
    // 'exclusive' asks for books with a hero, other keys for those without. Here a single book
    // found is enough.
    const books = rowsOf<SkillBook>('skillBook').filter(({ heroRefId }) => !!heroRefId === (key === 'exclusive'));
    if (!books.some((book) => has(id, book.id))) gaps.set(`${key} ${id}`, [name]);
  }
  expectGaps(gaps);
});

// ---- All that can be had ----

/** Columns whose goods players pay or need, and those that only name goods. */
const NOT_GIVEN = /consume|price|condition|^(id|key|type|param|hero|order|treasure|range|need)$|base|belones|show/i;
/** Tables that tell about goods. */
const ABOUT =
  /^(getWay|skill|soldierComp|hero|castle|rechargeBargainRecommend|ornament|bookBox|leagueRobot|tech|maintenance|soldierStore|worldBigType|item|drawcard|mL$)/;
/**
 * Named one by one because `ABOUT` drops every table that starts with `item` or `ornament`, and
 * these with them.
 */
const MADE = [
  'itemCompose.composeRefId',
  'itemCompose.resolveRefId',
  'itemDifferentCompose.composeBaseGoods',
  'ornamentFragmentConvert.convert',
];

/** Numbers of goods as code writes them, and all that activities bring in tables of their own. */
const code = import.meta.glob<string>(
  ['../../localserver/game/**/*.ts', '../../localserver/center/**/*.ts', '!../../localserver/**/*.test.ts'],
  {
    eager: true,
    query: '?raw',
    import: 'default',
  },
);
/**
 * Takes only the export `tables` of each module; those without it give undefined, hence the `??
 * {}` below.
 */
const activityTables = import.meta.glob<object | undefined>(
  ['../../localserver/game/**/*.ts', '!../../localserver/game/**/*.test.ts'],
  {
    eager: true,
    import: 'tables',
  },
);
/**
 * Takes 504_029 and 1_504_029, but neither 12 nor 504029 without its underscore. It searches plain
 * text, so a number in a comment counts too.
 */
const NUMBER = /\b(?:\d_)?\d{3}_\d{3}\b/g;

interface Thing {
  readonly id: number;
  readonly name: string;
  readonly type?: number;
  readonly defaultType?: number;
  readonly condition?: readonly object[];
  readonly effect?: GoodsList;
}

it('lets players get all goods of the bag, all decorations, looks and heroes', () => {
  const face = rowsOf<OrnamentType>('ornamentType').find(({ key }) => key === 'headPhoto')!.type;
  const rewards = [...tables].flatMap(([table, { columns }]) =>
    ABOUT.test(table) ? [] : columns.filter((column) => !NOT_GIVEN.test(column)).map((column) => `${table}.${column}`),
  );
  const known = unpacked([
    ...[...rewards, ...MADE].flatMap(goodsOf),
    ...Object.values(code).flatMap((text) => (text.match(NUMBER) ?? []).map((number) => Number(number.replaceAll('_', '')))),
    ...Object.values(activityTables).flatMap((each) => Object.values(each ?? {}).flatMap(numbersIn)),
    ...Object.values(PLACES).flatMap((goods) => [...goods]),
  ]);
  /** Built for gold, or found with keys. */
  const built = new Set([
    ...rowsOf<BaseBuildingType>('baseBuildingType').flatMap((kind) =>
      kind.buildListShowType === Offer.decoration ? [kind.id] : [],
    ),
    ...goodsOf('storeBuilding.id'),
  ]);
  /** Those that everybody has, may choose or earns. */
  const isFree: Readonly<Record<string, (thing: Thing) => boolean>> = {
    // Free are ornaments with `defaultType` 1, of the type of `headPhoto`, or with at least one
    // condition; an empty list of conditions doesn't count.
    ornament: ({ condition, defaultType, type }) => defaultType === 1 || type === face || !!condition?.length,
    itemBuilding: ({ effect }) => built.has(effect![0]!.refId),
  };
  const gaps: Uses = new Map();
  // A thing counts as had when its own id or its fragment's is known. Tables without an entry in
  // `isFree` have no free things.
  for (const table of ['itemDaoJu', 'itemProp', 'itemBuilding', 'ornament', 'hero', 'sundries'])
    for (const thing of rowsOf<Thing>(table))
      if (!known.has(thing.id) && !known.has(thing.id + FRAGMENT) && !isFree[table]?.(thing))
        gaps.set(`${table}.${thing.id}`, [thing.name]);
  // Each of these must remain a gap: once a source for it turns up, `expectGaps` reports it as
  // closed.
  expectGaps(gaps, {
    'only their numbers are shown': ['itemDaoJu.503208', 'itemDaoJu.504031', 'itemDaoJu.504032'],
    'the picture on the month card': ['itemDaoJu.500109'],
  });
});

/**
 * Stands below the test that uses it, which works because the test runs after the module has
 * loaded; code at the top level above couldn't call it.
 */
const numbersIn = (value: unknown): number[] =>
  typeof value === 'number' ? [value] : typeof value === 'object' && value ? Object.values(value).flatMap(numbersIn) : [];

import type { Table } from './written';

/** Where goods are found by their ids, which lie between the first two numbers. */
const GOODS: readonly (readonly [above: number, below: number, ...tables: string[]])[] = [
  [0, 100_000, 'playerProperty'],
  [100_000, 200_000, 'baseBuildingType'],
  [200_000, 300_000, 'soldier'],
  [300_000, 400_000, 'tech'],
  [500_000, 600_000, 'itemDaoJu', 'itemSoldier', 'itemBuilding', 'item3', 'itemProp'],
  [800_000, 900_000, 'soldierCompoment'],
  [1_000_000, 1_100_000, 'ornament', 'ornament2'],
  [1_200_000, 1_300_000, 'hero'],
  [1_400_000, 1_500_000, 'skillBook'],
  [1_700_000, 1_800_000, 'sundries'],
  [1_800_000, 1_900_000, 'leagueProperty'],
  [1_900_000, 2_000_000, 'itemDaoJu', 'itemSoldier', 'itemBuilding', 'item3', 'itemProp'],
  [2_000_000, 2_100_000, 'heroEquip'],
];
/** A link to whatever has such an id. */
const ANY_GOODS = 'goods';
/** A fragment's id is that of its whole and so much more. */
const FRAGMENT = 100_000;
const FRAGMENTS = /^1[135]\d{5}$/;

/** Places that hold goods, whatever the table. */
const IS_GOODS = /(^|\.)refId$/;

const PUBLIC = 'res/public/';
const IS_FILE = /^[^:]+\.(png|jpe?g|webp|mp3|wav|json|atlas|sk)$/;

/** Finds what rows name but isn't there: rows of other tables, goods, and files, whose names are those below `res/public`. */
export function brokenLinks(tables: ReadonlyMap<string, Table>, files: ReadonlySet<string>): string[] {
  const columns = new Map<string, ReadonlySet<string>>();
  const has = (link: string, id: string): boolean => {
    const [name, column] = link.split('.') as [string, string?];
    let ids = columns.get(link);
    if (!ids) {
      const table = tables.get(name);
      const at = column === undefined ? 0 : (table?.columns.indexOf(column) ?? 0);
      if (at < 0) throw new Error(`${name}.json has no column "${column}"`);
      columns.set(link, (ids = new Set(table?.rows.map((row) => String(row[at])))));
    }
    return ids.has(id);
  };
  const isGoods = (id: number): boolean => {
    const whole = FRAGMENTS.test(String(id)) ? id - FRAGMENT : id;
    const [, , ...places] = GOODS.find(([above, below]) => above < whole && whole < below) ?? [0, 0];
    return places.some((name) => has(name, String(whole)));
  };

  const isFine = (place: string, value: unknown, link: string | undefined): boolean => {
    if (link === ANY_GOODS) return isGoods(Number(value));
    if (link) return has(link, String(value));
    if (typeof value === 'string' && IS_FILE.test(value)) return files.has(value.replace(PUBLIC, ''));
    return !IS_GOODS.test(place) || isGoods(Number(value));
  };

  const faults: string[] = [];
  for (const [name, table] of tables) {
    const links = new Map(Object.entries(table.links));
    for (const row of table.rows)
      for (const [place, value] of leaves(table.columns, row))
        if (!isFine(place, value, links.get(place)))
          faults.push(`${name}.json, row ${String(row[0])}: there is no ${String(value)}, its "${place}"`);
  }
  return [...new Set(faults)];
}

/** The values of a row with their places, such as "consume.refId"; lists have the place of what they hold. Nothing and 0 name nothing. */
function* leaves(columns: readonly string[], row: readonly unknown[]): Iterable<[place: string, value: unknown]> {
  for (const [i, value] of row.entries()) yield* leavesOf(columns[i]!, value);
}

function* leavesOf(place: string, value: unknown): Iterable<[place: string, value: unknown]> {
  if (Array.isArray(value)) for (const each of value) yield* leavesOf(place, each);
  else if (typeof value === 'object' && value)
    for (const [field, each] of Object.entries(value)) yield* leavesOf(`${place}.${field}`, each);
  else if (value) yield [place, value];
}

/*
 * Fills the veteran's bag from the reference tables, which are read once when the module loads.
 */
import type { Item } from '../../src/script/ref/rows/goods';
import type { SkillBook } from '../../src/script/ref/rows/heroes';
import { rowsOf } from '../tables';
import type { Equip } from '../veteran';

const items = ['itemDaoJu', 'itemSoldier', 'itemBuilding', 'item3']
  .flatMap((table) => rowsOf<Item>(table))
  .filter(({ type }) => type !== 'baozang');
const props = rowsOf<Item>('itemProp');
const books = rowsOf<SkillBook>('skillBook');

/** Some of every item but relics, and books for all soldiers. */
export const equip: Equip = ({ store }) => {
  // Amounts vary with the place in the list and shrink with quality: at i = 5 and quality 3 it is
  // 1 + 5 * 4 = 21.
  for (const [i, { id: refId, quality }] of items.entries())
    store.put('CmdItem', { refId, number: 1 + ((i * 7) % 30) * (7 - quality) }, refId);
  for (const [i, { id: refId }] of props.entries()) store.put('CmdProp', { id: i + 1, refId }, i + 1);
  // Books that name a hero are left out. Lower levels are more plentiful: five of level 1.
  for (const { id: refId, level, heroRefId } of books)
    if (!heroRefId) store.put('CmdBook', { refId, number: 6 - level, showWord: 0 }, refId);
};

import { FRAGMENT } from '../../src/script/ref/goodsTypes';
import type { HeroEquip } from '../../src/script/ref/rows/equipment';
import { powerOf } from '../game/equipment';
import { heroes, putHero, UNREFINED } from '../game/heroes';
import { rowsOf } from '../tables';
import type { Store } from '../game/Store';
import type { Equip } from '../veteran';

/** Steps from one star to the next, and the highest step, from which on heroes have talents. */
const STAR = 5;
const HIGHEST = 5 * STAR;
/** Levels without a star, and more for each. */
const LEVELS = 20;
const MORE_LEVELS = 8;

/** Heroes whom he hasn't found yet, with his fragments of them: the first is ready to be recruited. */
const MISSING = new Map([
  [1_200_030, 24],
  [1_200_024, 31],
  [1_200_027, 6],
  [1_200_029, 0],
]);

/** Books in the free places of his best heroes: support, then one for each type of soldiers. */
const BOOKS = [1_414_103, 1_411_103, 1_412_103, 1_413_103];

const pieces = rowsOf<HeroEquip>('heroEquip');
/** Who wears all of a suite, by the suite. */
const WEARERS = new Map([
  [3, 1_200_009],
  [2, 1_200_001],
]);
const BEST = 5;
/** What refining has brought these. */
const LINES = [13, 25, 34, 42, 51];

/** Those of all kinds and ages. */
function recruit(store: Store): void {
  let step = HIGHEST;
  for (const { id } of [...heroes.values()].sort((a, b) => b.quality - a.quality)) {
    const fragments = MISSING.get(id) ?? (step % 2 ? 40 : 3);
    if (fragments) store.put('CmdFragment', { refId: id + FRAGMENT, number: fragments }, id + FRAGMENT);
    if (MISSING.has(id)) continue;
    const books = [heroes.get(id)!.book, ...(step > HIGHEST - STAR ? BOOKS : [])];
    const talents = step === HIGHEST ? [1, 2, 3, 4] : [];
    putHero(store, id, {
      starRefId: step,
      level: LEVELS + Math.floor(step / STAR) * MORE_LEVELS - (step % STAR),
      tlCmdHeroSkill: books.map((itemRefId, i) => ({ site: i + 1, itemRefId })),
      tlCmdHeroTalent: talents.map((refId) => ({ refId, addValue: refId * 250, refreshTimes: 0, refreshRefId: 0 })),
    });
    step = Math.max(0, step - 1);
  }
}

/** Heroes, and equipment for more of them. */
export const equip: Equip = ({ store }) => {
  recruit(store);
  for (const [i, { id: refId, quality, suite, type }] of pieces.entries()) {
    const heroId = (quality === BEST && WEARERS.get(suite)) || 0;
    const level = heroId ? 20 - type : quality;
    const cmdEquipRefine = heroId ? { ...UNREFINED, cur: LINES } : UNREFINED;
    const piece = { id: i + 1, refId, level, levelUpAddPro: 0, heroId, cmdEquipRefine };
    store.put('CmdEquip', { ...piece, fightPower: powerOf(piece) }, i + 1);
  }
  for (const hero of WEARERS.values()) putHero(store, hero);
};

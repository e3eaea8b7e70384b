/*
 * Checks that what heroes know and wear reaches the soldiers they lead. One test compares the
 * percentages on each hero's card with the attributes that `captain` works out, another dresses
 * one hero better and better and expects more power each time, and the last looks at help meant
 * for one type of soldiers. The first two write to the store of a player who has entered the game;
 * the last needs only a bare hero.
 */
import { expect, it } from 'vitest';
import { enterGame, settled } from '../../../tests/kit/game';
import type { CmdEquip } from '../../../src/netProto/messages';
import { Game } from '../../../src/script/Game';
import { heroes, putHero, UNREFINED } from '../heroes';
import { ARMOUR, ATTACK, CRIT, DODGE, LIFE, MARCH_SPEED, captain, captainsNamed } from './captains';
import type { Captain } from './captains';
import { addedTo, powerWith } from './fighters';
import { foe } from './foes';
import { recruitsFrom } from './forces';
import { powerOf } from './troops';

const BRANNOC = 1_200_001;
const ARMSMAN = 200_005;
/**
 * Ids before any breakthrough. The steps below add 1 for one breakthrough, and 4 for the pieces of
 * the suite.
 */
const [SWORD, PLATE, CAPE, HELMET] = [2_000_101, 2_000_201, 2_000_301, 2_000_401] as const;
const [FOR_LAND, FOR_MACHINES, FOR_ALL] = [1_411_201, 1_412_201, 1_414_201] as const;
/** Talents: for machines, and for all. */
const [OILY_HANDS, FIERCE_HEART] = [10, 4];
/**
 * Knows and wears nothing, so any gain over him comes from the one book or talent that a test
 * adds.
 */
const bare = { refId: BRANNOC, level: 20, starRefId: 0, tlCmdHeroAttribute: [], tlCmdHeroSkill: [], tlCmdHeroTalent: [] };

const [GATHERS_GOLD, GATHERS_FOOD, CARRIES_GOLD] = [1012, 1013, 1015];

/** What cards promise, and the attributes of an army that it means. */
const PROMISES: readonly (readonly [words: RegExp, attribute: number])[] = [
  [/hits? ([\d.]+)% harder/, ATTACK],
  [/ ([\d.]+)% more life/, LIFE],
  [/ ([\d.]+)% less damage/, ARMOUR],
  [/ ([\d.]+)% more critical hits/, CRIT],
  [/dodges? ([\d.]+)% more hits/, DODGE],
  [/march(?:es)? ([\d.]+)% faster/, MARCH_SPEED],
  [/gathers gold ([\d.]+)% faster/, GATHERS_GOLD],
  [/gathers food ([\d.]+)% faster/, GATHERS_FOOD],
  [/carries ([\d.]+)% more gold/, CARRIES_GOLD],
];

it('has every hero do for his army what his card says', async () => {
  const { player } = await enterGame();
  player.change(() => [...heroes.keys()].forEach((id) => putHero(player.store, id, { level: 20 })));
  await settled();
  for (const { book, id } of heroes.values()) {
    const card = Game.RefMgr.RefGoods.getSkillDesc(Game.RefMgr.RefSkillBook.getData(book)!);
    const promised = PROMISES.flatMap(([words, attribute]) => {
      const percent = words.exec(card)?.[1];
      return percent ? [[attribute, Number(percent)]] : [];
    });
    const hero = player.store.get('CmdHero', String(id))!;
    // The same hero with and without his skills: whatever else he brings is in both and cancels
    // out.
    const [taught, untaught] = [captain(hero), captain({ ...hero, tlCmdHeroSkill: [] })];
    // Cards speak of percent, `helps` of thousandths. A gain of 125 thousandths becomes 12.5, and
    // fractions of a thousandth are cut off, as the card has one digit at most to compare.
    // Attributes without a gain are left out, since the card doesn't name them.
    const changed = [...taught.helps.keys()].flatMap((attribute) => {
      const thousandths = addedTo([taught], attribute) - addedTo([untaught], attribute);
      return thousandths ? [[attribute, Math.floor(thousandths) / 10]] : [];
    });
    // The card stands on both sides only so that a failure shows whose it is. Maps are compared
    // whatever the order of their entries.
    expect([card, new Map(changed as [number, number][])]).toEqual([card, new Map(promised as [number, number][])]);
  }
});

it('has the forge change fights: each work on what a hero wears makes his army stronger', async () => {
  const { player } = await enterGame();
  const { store } = player;
  putHero(store, BRANNOC, { level: 20 });
  const sites = new Map([[1, recruitsFrom([{ refId: ARMSMAN, number: 10 }])]]);
  // Reads the hero and his equipment from the store at each call, so it sees what the current step
  // has put on him.
  const power = (): number => powerOf({ player: foe('', 1, ''), waves: [{ sites, captains: captainsNamed(store, [BRANNOC]) }] });
  const plain = { levelUpAddPro: 0, heroId: BRANNOC, cmdEquipRefine: UNREFINED };
  // Ordered from weakest to strongest, which the check on `powers` relies on: a new step has to go
  // where its power belongs.
  const steps: readonly Partial<CmdEquip>[][] = [
    [],
    [{ refId: SWORD }],
    // A breakthrough, enhancing and refining
    [{ refId: SWORD + 1 }],
    [{ refId: SWORD + 1, level: 4 }],
    [{ refId: SWORD + 1, level: 5 }],
    [{ refId: SWORD + 1, level: 5, cmdEquipRefine: { ...UNREFINED, cur: [13] } }],
    // Three pieces of a suite, and all four
    [SWORD, PLATE, CAPE].map((refId) => ({ refId: refId + 4, level: 5 })),
    [SWORD, PLATE, CAPE, HELMET].map((refId) => ({ refId: refId + 4, level: 5 })),
  ];
  const powers = steps.map((worn) => {
    // Takes off what the step before has left, or pieces would add up.
    for (const { id } of store.rows('CmdEquip')) store.remove('CmdEquip', { id }, id);
    // A piece's own fields come last and win over the defaults, such as its refinement over
    // `UNREFINED`.
    for (const [i, piece] of worn.entries()) store.put('CmdEquip', { id: i + 1, level: 0, ...plain, ...piece }, i + 1);
    return power();
  });
  // Passes only if each power is higher than the one before: [5, 5, 6] would be held against [5,
  // 6], and [6, 5] against [5, 6].
  expect(powers).toEqual([...new Set(powers)].sort((a, b) => a - b));
  // The suite brings more than its last piece
  expect(powers.at(-1)! / powers.at(-2)!).toBeGreaterThan(1.15);
});

it('lets books and talents for one type of soldiers help no others', () => {
  const book = (itemRefId: number) => captain({ ...bare, tlCmdHeroSkill: [{ site: 3, itemRefId }] });
  const talent = (refId: number) =>
    captain({ ...bare, tlCmdHeroTalent: [{ refId, addValue: 1000, refreshTimes: 0, refreshRefId: 0 }] });
  const helped = [book(FOR_LAND), book(FOR_MACHINES), book(FOR_ALL), talent(OILY_HANDS), talent(FIERCE_HEART)];
  // How many times stronger a soldier is under this hero than under the bare one; 1 means no help
  // at all.
  const gain = (hero: Captain, soldier: number): number => powerWith(soldier, [hero]) / powerWith(soldier, [captain(bare)]);
  // Rows follow `helped`; the columns are a soldier on foot and a machine. Gains of up to 1% don't
  // count as help.
  expect(helped.map((hero) => [200_005, 201_005].map((soldier) => gain(hero, soldier) > 1.01))).toEqual([
    [true, false],
    [false, true],
    [true, true],
    [false, true],
    [true, true],
  ]);
});

import { CmdHeroStateEnum } from '../../src/netProto/CmdInterface';
import type { CmdEquipRefine, CmdHero } from '../../src/netProto/messages';
import type { Hero, HeroAttribute, HeroQuality } from '../../src/script/ref/rows/heroes';
import { rowsOf } from '../tables';
import type { Store } from './Store';

const POWER = 'fightPower';

/** Of a piece of equipment that was never refined. */
export const UNREFINED: CmdEquipRefine = { cur: [], refine: [], tlLockId: [], lockColor: 0 };

export const heroes = new Map(rowsOf<Hero>('hero').map((hero) => [hero.id, hero]));
const qualities = new Map(rowsOf<HeroQuality>('heroQuality').map((row) => [row.quality, row]));
const attributes = rowsOf<HeroAttribute>('heroAttribute');

/** Gives a player a hero, or changes one that he has. */
export function putHero(store: Store, id: number, hero: Partial<CmdHero> = {}): void {
  const { quality, book } = heroes.get(id)!;
  const { level, ...known } = {
    refId: id,
    quality,
    level: 1,
    starRefId: 0,
    cmdHeroStateEnum: CmdHeroStateEnum.HeroState_idle,
    tlCmdHeroSkill: [{ site: 1, itemRefId: book }],
    ...store.get('CmdHero', String(id)),
    ...hero,
  };
  store.put('CmdHero', { ...known, level, tlCmdHeroAttribute: attributesAt(id, level) }, id);
}

/** What a hero is worth at a level, and the power that comes of it. */
export function attributesAt(id: number, level: number): CmdHero['tlCmdHeroAttribute'] {
  const hero = heroes.get(id) as unknown as Readonly<Record<string, number>>;
  const growth = qualities.get(hero.quality!)!;
  const values = attributes
    .filter(({ key }) => key !== POWER)
    .map((row) => ({ ...row, value: hero[row.key]! + Number(growth[`${row.key}Growth`]) * level }));
  const power = values.reduce((sum, { value, fightPower }) => sum + value * fightPower, 0);
  const { id: powerId } = attributes.find(({ key }) => key === POWER)!;
  return [...values, { id: powerId, value: power }].map((each) => ({ attributeRefId: each.id, value: each.value }));
}

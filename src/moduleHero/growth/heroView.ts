import type { CmdHero } from '../../netProto/messages';
import { turn, write } from '../../script/controller/common/rows/children';
import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/showGoods';
import type { HeroStarConsume } from '../../script/ref/rows/heroes';
import type { Component } from '../../uikit';

export const fragmentsOf = (hero: number): number => Game.ModelMgr.ModelItem.getBookFragment(hero + FRAGMENT)?.number ?? 0;

/** Experience for the next level; those who can't rise any more show what the last one took. */
export function expStep({ level, quality }: Pick<CmdHero, 'level' | 'quality'>): number {
  const { RefHeroLevel } = Game.RefMgr;
  const row = RefHeroLevel.getData({ level: level + 1, quality }, false) ?? RefHeroLevel.getData({ level, quality }, false);
  return row?.exp ?? 0;
}

export function showStars(view: Component, step: Pick<HeroStarConsume, 'starNumber'> | undefined): void {
  turn(view.tm('组件_星级') as Component | undefined, '星级', String(step?.starNumber ?? 0));
}

/** Writes attributes into the texts that have their keys, with some ending, as names. */
export function showValues(view: Component, attributes: CmdHero['tlCmdHeroAttribute'], ending = ''): void {
  for (const { attributeRefId, value } of attributes) {
    const key = Game.RefMgr.RefHeroAttribute.getData(attributeRefId)?.key;
    if (key) write(view, key + ending, value);
  }
}

import type { CmdSimpleHeroInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';

type Hero = Pick<CmdSimpleHeroInfo, 'refId' | 'level' | 'starRefId' | 'quality'>;
/** So many soldiers of a kind. */
interface Soldiers {
  readonly soldierRefId: number;
  readonly num: number;
}

/** Who fights on one side, as lists have them: heroes first. */
export type Fighter = Hero | Soldiers;

export function renderFighter(_index: number, item: ViewAt<'ui://expedition/组件_远征行动_阵容_项'>, fighter: Fighter): void {
  const isHero = 'starRefId' in fighter;
  item.tmc('类型').selectedPage = isHero ? '英雄' : '士兵';
  if (!isHero) return item.tm('组件_通用_物品').updateByRefId(fighter.soldierRefId, fighter.num);
  const star = Game.ModelMgr.ModelHero.getRefHeroStarConsumeByCmdHero(fighter)?.starNumber;
  item.tm('组件_通用_英雄').updateByRefId(fighter.refId, fighter.level, star);
}

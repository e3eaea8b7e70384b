import { only } from '../../framework/base/only';
import type { WorldItem } from '../controller/worldCommon/WorldItem';
import { Game } from '../Game';
import { levelsFor, levelWithin } from '../ref/monsterLevels';
import { ModelImpl } from './ModelImpl';

/** The levels of monsters that the player can fight, and of fields, which rise with him as they do. No hooks reach it. */
export class ModelJungleAttackLevel extends ModelImpl {
  static override readonly __cname: string = 'ModelJungleAttackLevel';

  static get instance(): ModelJungleAttackLevel {
    return only(ModelJungleAttackLevel);
  }

  getPlayerRange(): [low: number, own: number, high: number] {
    const { RefJungleConfig, RefJungleNpc } = Game.RefMgr;
    const own = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 1;
    const below = RefJungleConfig.setting('attackNpcSubLevel') ?? 0;
    const above = RefJungleConfig.setting('attackNpcAddLevel') ?? 0;
    const [low, high] = levelsFor(own, { below, above, highest: RefJungleNpc.getMaxLevel() });
    return [low, own, high];
  }

  /** What a beast is for him, which follows his level as far as its step goes. */
  levelOfStep([lowest, highest]: readonly [number, number]): number {
    return Math.min(highest, Math.max(lowest, Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 1));
  }

  /** What a monster or field is for this player. */
  getCurJungleLevel(item: WorldItem): number {
    const [low, , high] = this.getPlayerRange();
    return levelWithin([low, high], item.getCmdWorldPoint().level);
  }
}

import { only } from '../../framework/base/only';
import type { WorldItem } from '../controller/worldCommon/WorldItem';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';

/** The levels of monsters that the player can fight. No hooks reach it. */
export class ModelJungleAttackLevel extends ModelImpl {
  static override readonly __cname: string = 'ModelJungleAttackLevel';

  static get instance(): ModelJungleAttackLevel {
    return only(ModelJungleAttackLevel);
  }

  getPlayerRange(): [low: number, own: number, high: number] {
    const { RefJungleConfig, RefJungleNpc } = Game.RefMgr;
    const own = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 1;
    const high = Math.min(own + (RefJungleConfig.getData('attackNpcAddLevel')?.value ?? 0), RefJungleNpc.getMaxLevel());
    const low = Math.max(1, own - (RefJungleConfig.getData('attackNpcSubLevel')?.value ?? 0));
    return [Math.min(low, high), own, high];
  }

  /** What the monster is for this player: levels outside his begin anew at the other end. */
  getCurJungleLevel(monster: WorldItem): number {
    const [low, , high] = this.getPlayerRange();
    const levels = high - low + 1;
    const above = (monster.getCmdWorldPoint().level - low) % levels;
    return low + (above < 0 ? above + levels : above);
  }
}

/*
 * Tells from the cached CmdRankActivity rows whether the activity of a rank is running and when it
 * ends. The checks with a rank in their name pass one type on to the common check, and nothing is
 * stored here, so the answers follow the cache.
 */
import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { CmdRankType } from '../../netProto/CmdInterface';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';

/** Ranks in which the players of a new server compete for a time. */
export class ModelRank extends ModelImpl {
  static override readonly __cname: string = 'ModelRank';

  static get instance(): ModelRank {
    return only(ModelRank);
  }

  checkIsOpenByCmdRankType(type: CmdRankType): boolean {
    // Turns a null from the cache into undefined, and leaves the judgement of a missing row to
    // ModelActivity.
    return Game.ModelMgr.ModelActivity.isActivityOpenByTime(GameCacheMgr.instance.get('CmdRankActivity', type) ?? undefined);
  }

  chekRankLevelIsOpen(): boolean {
    return this.checkIsOpenByCmdRankType(CmdRankType.player_level);
  }

  chekRankHeroIsOpen(): boolean {
    return this.checkIsOpenByCmdRankType(CmdRankType.hero_fight_power);
  }

  chekRankSoldierCompomentIsOpen(): boolean {
    return this.checkIsOpenByCmdRankType(CmdRankType.soldier_compoment);
  }

  getEndTimeByCmdRankType(type: CmdRankType): number {
    // 0 when there is no row for the type.
    return GameCacheMgr.instance.get('CmdRankActivity', type)?.endTime ?? 0;
  }
}

export const model = ModelRank;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelRank: ModelRank;
  }
}

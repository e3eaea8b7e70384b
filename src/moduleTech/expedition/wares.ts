import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { Ware } from '../../script/controller/common/medals/showWare';
import { Game } from '../../script/Game';
import type { ExpeditionCheckpoint } from '../../script/ref/rows/contests';

const HONOUR = 1_700_001;

export interface ExpeditionWare extends Ware {
  readonly id: number;
  readonly order: number;
  readonly isLimited: boolean;
  /** The checkpoint that must be passed first. */
  readonly lock: ExpeditionCheckpoint | undefined;
}

export const honour = (): number => GameCacheMgr.instance.get('CmdSundries', HONOUR)?.number ?? 0;

/** All that the expedition's shop has. */
export function wares(): ExpeditionWare[] {
  const { ModelExpedition } = Game.ModelMgr;
  const { RefExpeditionCheckpoint, RefExpeditionShop } = Game.RefMgr;
  const passed = ModelExpedition.getIndex({ id: ModelExpedition.getRefIdPass() ?? 0 });
  return RefExpeditionShop.getTlRef().map(({ data }) => {
    const needed = RefExpeditionCheckpoint.getData(data.expeditionCheckpointId, false);
    const isLimited = data.limitNumber > 0;
    const limitNumber = isLimited ? data.limitNumber : Infinity;
    return { ...data, limitNumber, isLimited, lock: ModelExpedition.getIndex(needed) > passed ? needed : undefined };
  });
}

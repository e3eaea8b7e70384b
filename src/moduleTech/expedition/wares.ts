import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { Ware } from '../../script/controller/common/medals/showWare';
import { Game } from '../../script/Game';
import type { ExpeditionCheckpoint } from '../../script/ref/rows/contests';
import { sortBy } from '../../script/utils/sortBy';

export interface ExpeditionWare extends Ware {
  readonly id: number;
  readonly order: number;
  readonly isLimited: boolean;
  /** The checkpoint that must be passed first. */
  readonly lock: ExpeditionCheckpoint | undefined;
}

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

/** What the player has of that for which the first of them is sold, and so all. */
export function honour(): number {
  const rows = Game.RefMgr.RefExpeditionShop.getTlRef().map(({ data }) => data);
  const [first] = sortBy(rows, ({ order }) => [order]);
  return (first && GameCacheMgr.instance.get('CmdSundries', first.priceType)?.number) ?? 0;
}

import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import type { SpeedUpType } from '../../../model/ModelSpeedUp';
import type { SpeedUp } from './SpeedUpPopup';

/** Seconds in all, and how many are left. */
export interface Timer {
  readonly total: number;
  readonly left: number;
}

interface Several {
  /** As they stand now. */
  readonly timers: () => readonly Timer[];
  readonly type: SpeedUpType;
  readonly tlItemId: readonly number[];
  /** Sends the request, with the items if the player uses some. Answers nothing if it has failed. */
  readonly send: (items?: { readonly itemRefId: number; readonly num: number }) => Promise<unknown>;
}

/** Offers to end several things sooner, each at its own price. */
export function speedUpAll({ timers, type, tlItemId, send }: Several): void {
  const { CtrlUI } = Game.CtrlMgr;
  const sum = (of: (timer: Timer) => number): number => timers().reduce((before, timer) => before + of(timer), 0);
  const allTime = sum(({ total }) => total);
  const what: SpeedUp = {
    allTime,
    passTime: () => allTime - sum(({ left }) => left),
    tlItemId,
    getConsumeCallback: () => sum(({ left }) => Game.ModelMgr.ModelSpeedUp.calcSpeedUpCostDiamond(left, type)),
    async requestSpeedUpCallback(_useItem, itemRefId, num) {
      if (!(await send(itemRefId && num ? { itemRefId, num } : undefined))) return;
      Game.showTip(FW.G_W('加速成功'));
      CtrlUI.hidePanelSpeedUpByItemBase();
      CtrlUI.hidePanelSpeedUpByDiamondBase();
    },
  };
  const isOwned = tlItemId.some((id) => Game.ModelMgr.ModelItem.getItemCountById(id) > 0);
  if (isOwned) void CtrlUI.showPanelSpeedUpByItemBase(what);
  else void CtrlUI.showPanelSpeedUpByDiamondBase(what);
}

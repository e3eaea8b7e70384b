import type { CmdHeroTalent } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { ViewGoodsItem } from '../../script/view/goods/ViewGoodsItem';
import type { Component } from '../../uikit';
import { fragmentsOf } from './heroView';

/** What tries have made of a talent. */
export interface TalentGrowth {
  // Before and after
  readonly cmdHeroTalent0: CmdHeroTalent;
  readonly cmdHeroTalent1: CmdHeroTalent;
  readonly times: number;
  /** What each try has brought. */
  readonly tlAddValue: readonly number[];
  /** Fragments that as many tries take, and their number. */
  readonly cost: number;
  readonly refId: number;
  readonly heroId: number;
}

/** With what a window is opened that has its opener go on. */
export interface Continued<P, A extends unknown[] = []> {
  readonly param: P;
  readonly callbackCaller: object;
  readonly callback: (param: P, ...more: A) => unknown;
}

export const gainOf = ({ cmdHeroTalent0, cmdHeroTalent1 }: TalentGrowth): string =>
  Game.ModelMgr.ModelHero.getStrTalentValue(cmdHeroTalent1.addValue - cmdHeroTalent0.addValue);

/** Lets the player try once more, with what he has left. */
export function offerAgain(panel: AppGamePanelUsePool, { callback, callbackCaller, param }: Continued<TalentGrowth>): void {
  const com: Component = panel.com;
  const { cost, heroId, refId } = param;
  const button = com.tm('按钮_领悟') as Component;
  (com.tm('组件_碎片') as ViewGoodsItem).updateByRefId(refId);
  com.tm('文本_拥有')!.text = fragmentsOf(heroId);
  Game.CtrlMgr.CtrlCommon.loadBtnFragment(button, refId, cost);
  button.setClick(panel, async () => {
    if (panel.isDestroyed()) return;
    await panel.closePanel();
    callback.call(callbackCaller, param);
  });
}

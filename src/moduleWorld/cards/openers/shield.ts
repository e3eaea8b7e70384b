import type { BaseImpl } from '../../../framework/base/BaseImpl';
import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { opens } from '../../../framework/gsm/opens';
import { bigTypeOf } from '../../../script/controller/worldCommon/WorldItem';
import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { serverNow } from '../../../script/utils/serverCalendar';
import { PanelWorldBarrier } from '../shield/PanelWorldBarrier';

export const openers = {
  /** For the player's own city. One shield replaces the other, and nobody hides behind one while his army attacks. */
  showPanelWorldBarrier(city: WorldItem): void {
    const seconds = (city.getCmdWorldPlayerExtend()?.barrierEndTime ?? 0) - serverNow();
    const cityType = Game.RefMgr.RefWorldTypeKey.getData('player')?.id;
    if (seconds > 0)
      void Game.CtrlMgr.CtrlTip.showPanelTip({
        tip: FW.G_W('当前护盾剩余{0},是否确认使用道具或钻石替换!', TimeUtil.timeSec2HMSStr2(seconds)),
        rightCallback: openers.showPanelWorldBarrier2,
      });
    else if (Game.ModelMgr.ModelMarch.getMyCmdMarch()?.values.some(({ toType }) => toType === cityType))
      Game.showTip(FW.G_W('请先撤回城外部队，再使用护盾'));
    else void openers.showPanelWorldBarrier2();
  },

  /** Lets the player put a shield over his city. */
  showPanelWorldBarrier2: opens(PanelWorldBarrier),

  /**
   * Goes on once the player has agreed to lose his shield, if marching to things of this type ends it, unless the caller has
   * closed meanwhile. `index` is 0 for what he usually does there, and 1 for what is hostile.
   */
  checkMyBarrierRelieveShowTip<T extends BaseImpl | null = null>(
    worldType: number,
    goOn: (this: T) => unknown,
    caller = null as T,
    tip = FW.G_W('攻击敌军后，护盾效果将会消失，确定要发起攻击吗？'),
    index = 0,
  ): void {
    const endsShield = !!bigTypeOf(worldType)?.barrierMarchCanel[index] && Game.ModelMgr.ModelPlayer.checkMyHaveBarrier();
    const march = (): unknown => !caller?.isDestroyed() && goOn.call(caller);
    if (endsShield) void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, rightCallback: march });
    else march();
  },
};

type Shield = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Shield {}
}

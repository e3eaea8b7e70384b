import type { CmdCharmSend } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';

/** Tells of a large gift that somebody has given. */
export class PanelCharmSendShow extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCharmSendShow';
  override isAddBackTouch = false;

  getPoolUrl() {
    return 'ui://activityCharm/组件_人气之星_赠送表现' as const;
  }

  init({ cmdGoodsList, receiveCmdBasePlayer: to, sendCmdBasePlayer: from }: CmdCharmSend): void {
    const { com } = this;
    const [gift] = cmdGoodsList.tlCmdGoods;
    const shown = com.tm('礼物');
    if (gift) shown.tm('组件_通用_物品').updateByRefId(gift.refId);
    shown.tm('文本_数量').fill({ num: gift?.number ?? 0 });
    Game.CtrlMgr.CtrlCommon.loadPlayer(com.tm('组件_玩家1'), from, true);
    Game.CtrlMgr.CtrlCommon.loadPlayer(com.tm('组件_玩家2'), to, true);
    const tick = com.tm('按钮_透明').tmc('勾选');
    tick.isOn = false;
    com.tm('按钮_透明').setClick(null, () => (tick.isOn = !tick.isOn));
    com.tm('按钮_关闭').setClick(null, () => this.closePanel());
    com.getTransition('t0').play();
  }

  override release(): void {
    const isOff = this.com.tm('按钮_透明').tmc('勾选').isOn;
    Game.CtrlMgr.CtrlActivityCharm?.setIsNoShowPanelSendShow(isOff);
  }
}

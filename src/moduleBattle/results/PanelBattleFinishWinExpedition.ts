import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { BattleParam } from '../battle/Battle';
import { offerFights } from './expedition';
import { ResultPanel } from './ResultPanel';

/** An expedition has come to its next stop, or to a new map. */
export class PanelBattleFinishWinExpedition extends ResultPanel {
  static override readonly __cname: string = 'PanelBattleFinishWinExpedition';

  getPoolUrl() {
    return 'ui://battleFinish/gcom_battle_win_远征' as const;
  }

  protected show(param: BattleParam): void {
    const { com } = this;
    const { isNewMap, strColl = '', strCollNew = '', strName = '', tlCmdGoods, tlCmdGoods2 = [] } = param;
    offerFights(this, [com.tm('按钮_挑战'), com.tm('按钮_重播')], param);
    com.tmc('通关').isOn = !!isNewMap;
    com.tmc('额外').isOn = !!tlCmdGoods2.length;
    com.tm('文本_名字').text = FW.G_W('到达{0}', strName);
    com.tm('文本_收益').text = strColl;
    com.tm('文本_新收益').text = strCollNew;
    const { CtrlCommon } = Game.CtrlMgr;
    com.tm('list_额外').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(tlCmdGoods2);
    this.showSpoils(tlCmdGoods);
  }
}

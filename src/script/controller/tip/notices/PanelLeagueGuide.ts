import { FW } from '../../../../framework/FW';
import { GameUI } from '../../../../framework/gsm/GameUI';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { Goods } from '../../../ref/rows/goods';

/** Part of the HUD over which it lies. */
const HOST = 'UIMainBottomMainCity';
const ADVISER = 'heads/adviser.png';
/** The player has been led to his first league. */
const DONE = 2;

/** Leads a player without a league to his first one, with a gift. */
export class PanelLeagueGuide extends GameUI {
  static override readonly __cname: string = 'PanelLeagueGuide';

  getComUrl() {
    return 'ui://common/组件_联盟引导' as const;
  }

  init(): void {
    const host = FW.GameUIMgr.getGameUIByClassName(HOST)?.com;
    // Such as on the world map
    if (!host) return void this.closePanel();
    const { com } = this;
    com.setSize(host.width, host.height);
    com.toCenterParent(host);
    com.tm('文本_描述').text = FW.G_W('您的盟友赠送您一份礼物');
    com.tm('组件_通用_头像').updateHead(ADVISER);
    const gifts = Game.RefMgr.RefLeagueConfig.setting('firstLeagueTipsBonus');
    com.tm('list').initVirtualList(this, this.showGift)(gifts);
    for (const name of ['卡片', '按钮_加入'] as const) com.tm(name).setClick(this, this.joinLeagueFirst);
  }

  /** The HUD may have taken it along already. */
  override removeThisViewCom(): void {
    this.destroyViewCom();
  }

  async closePanel(): Promise<void> {
    await FW.GameUIMgr.removeGameUI(PanelLeagueGuide);
  }

  private showGift(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { refId, number }: Goods): void {
    cell.updateByRefId(refId, number);
  }

  private async joinLeagueFirst(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueFirstTipsGetReqMsg', {}, this);
    if (!answer) return;
    if (!answer.isJoinLeagueSuccess) {
      Game.showTip(FW.G_W('当前无符合条件的联盟，您可尝试创建一个联盟'));
      await (await Game.CtrlMgr.getCtrlLeague())?.showPanelEnterLeague();
      return;
    }
    Game.ModelMgr.ModelPlayer.firstLeagueHelpState = DONE;
    await (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeague();
    const gifts = answer.cmdGoodsList?.tlCmdGoods ?? [];
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(gifts, { tip2: FW.G_W('首次创建或加入联盟奖励！') });
  }
}

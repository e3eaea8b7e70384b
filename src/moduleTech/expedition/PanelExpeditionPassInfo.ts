import type { CmdRankExpedition, CmdSoldierCompomentSite } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { renderFighter } from './lineUp';
import type { Fighter } from './lineUp';

/** With whom somebody has passed his last checkpoint. */
export class PanelExpeditionPassInfo extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionPassInfo';

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_通关阵容' as const;
  }

  init(player: CmdRankExpedition): void {
    const { com } = this;
    Game.CtrlMgr.CtrlCommon.loadPlayer(com, { ...player, gender: 1 });
    com.tm('文本_联盟').text = '';
    com.tmc('自己').isOn = isSelf(player.id);
    com.tm('按钮_查看').setClick(this, () => void Game.CtrlMgr.CtrlPlayerInfo.showPanel(player.id));
    com.tm('按钮_属性').removeClick();
    void this.ask(player.id);
  }

  private async ask(checkPlayerId: bigint): Promise<void> {
    const { com } = this;
    const showFighters = com.tm('list').initVirtualList(this, renderFighter);
    const showParts = com.tm('list_部件').initVirtualList(this, this.renderPart);
    showFighters([]);
    com.tmc('部件').isOn = false;
    const answer = await Game.AppNetwork.send('CmdExpeditionRankPlayerReqMsg', { checkPlayerId }, this);
    if (!answer) return;
    const { tlCmdExpeditionBattlePlayerFormation, tlCmdSimpleHeroInfo, tlCmdSoldierCompomentSite } =
      answer.cmdExpeditionBattlePlayer;
    com.tm('文本_联盟').text = Game.ModelMgr.ModelLeague.getStringLeagueNameAndCodeByLeague(answer);
    showFighters([...tlCmdSimpleHeroInfo, ...tlCmdExpeditionBattlePlayerFormation] satisfies Fighter[]);
    const parts = tlCmdSoldierCompomentSite.filter(({ refId }) => refId);
    com.tmc('部件').isOn = parts.length > 0;
    showParts(parts);
    com
      .tm('按钮_属性')
      .setClick(this, () => void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionAttr(answer.cmdExpeditionBattlePlayer));
  }

  private renderPart(
    _index: number,
    item: ViewAt<'ui://expedition/组件_远征行动_部件_项'>,
    { refId }: CmdSoldierCompomentSite,
  ): void {
    item.tm('组件_通用_物品').updateByRefId(refId);
    item.tm('文本_名字').text = Game.RefMgr.RefSoldierCompoment.getData(refId)?.name ?? '';
  }
}

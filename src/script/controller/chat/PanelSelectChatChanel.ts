/*
 * Shows which room the chat opens on as one tick among three buttons, and lets the player change
 * it. Opening clears the ticks, asks the server for the stored choice and passes it to the same
 * handler that a tap uses. That handler ticks the button, sends the choice and takes the tab named
 * in the answer into ModelChat.
 */
import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { TABS } from './usualTab';

/** The player chooses the room on which the chat opens, and goes on to how he looks there. */
export class PanelSelectChatChanel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSelectChatChanel';

  getPoolUrl() {
    return 'ui://chat/组件_聊天_默认设置' as const;
  }

  /** By the numbers that the server has for the rooms. */
  private get options() {
    const { com } = this;
    return { 1: com.tm('按钮_世界'), 2: com.tm('按钮_联盟'), 3: com.tm('按钮_跨服') };
  }

  init(): void {
    const { com } = this;
    // The model is asked once, at opening; a war that begins later does not bring up the button.
    com.tmc('跨服').selectedPage = Game.ModelMgr.ModelCrossService.checkIsOpen() ? '显示' : '隐藏';
    com.tm('按钮_头像框设置').setClick(this, this.onClickOrnament, ['TabOrnamentHeadFrame']);
    com.tm('按钮_聊天气泡设置').setClick(this, this.onClickOrnament, ['TabOrnamentChatBg']);
    for (const [type, option] of Object.entries(this.options)) option.setClick(this, this.onSelectType, [Number(type)]);
    // No option has the number 0, so this clears every tick until the stored choice arrives.
    this.tick(0);
    void this.load();
  }

  private async load(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdChatSetingInfoReqMsg', {}, this);
    if (answer) await this.onSelectType(answer.type);
  }

  private async onSelectType(wanted: number): Promise<void> {
    const { ModelChat, ModelLeague } = Game.ModelMgr;
    // Returning before the tick leaves the earlier choice marked, and nothing is sent.
    if (TABS[wanted] === 'TabChatLeague' && !ModelLeague.isHaveLeague()) return Game.showTip(FW.G_W('尚未加入联盟'));
    this.tick(wanted);
    const answer = await Game.AppNetwork.send('CmdChatSetingAlterReqMsg', { type: wanted }, this);
    // A number without a tab in TABS keeps the present tab name.
    if (answer) ModelChat.selectTabName = TABS[answer.type] ?? ModelChat.selectTabName;
  }

  private tick(chosen: number): void {
    for (const [type, option] of Object.entries(this.options))
      option.tmc('勾选').selectedPage = Number(type) === chosen ? '勾选' : '不勾选';
  }

  private async onClickOrnament(tab: string): Promise<void> {
    await this.closePanel();
    await Game.CtrlMgr.CtrlPlayer.showPanelPlayerOrnament(tab);
  }
}

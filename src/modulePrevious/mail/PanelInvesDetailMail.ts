/*
 * Shows a single report of scouts, with the goods and the defenders they found. `init` binds the
 * taps and calls `show`, which unpacks the mail into `report`; sharing and the jump to the map use
 * that result later. Opening another mail while the panel exists runs `init` again as a whole. The
 * arrows return to the list of reports instead of paging, and after collecting or deleting the
 * panels are cleared before the mail box opens.
 */
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CmdEnumChatRoom } from '../../netProto/CmdInterface';
import type { CmdMail, CmdMailBattlePlayer } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { ChatShareParamType, ChatShareType } from '../../script/model/chat/shares';
import type { ViewGoodsItem } from '../../script/view/goods/ViewGoodsItem';
import type { ViewAt } from '../../uikit';
import { ownId, tabOf } from './handling';
import { MailPanel } from './MailPanel';
import { placeText, readScouts, showFace } from './scoutReport';
import type { ScoutReport } from './scoutReport';

interface Param {
  readonly info: CmdMail;
  /** Whose mail it is; 0 for the player's own. */
  readonly sharePlayerId?: bigint;
  /** There is no list to go back to. */
  readonly notShowArrow?: boolean;
}

/** What scouts have seen: what can be taken, and who defends it. */
export class PanelInvesDetailMail extends MailPanel {
  static override readonly __cname: string = 'PanelInvesDetailMail';

  /**
   * Replaced on each `show`, and undefined if the mail can't be read as a report. The taps must
   * allow for that.
   */
  private report: ScoutReport | undefined;

  getPoolUrl() {
    return 'ui://mail/组件_邮件_侦查邮件详细信息' as const;
  }

  init({ info, notShowArrow = false, sharePlayerId = 0n }: Param): void {
    const { com } = this;
    this.cmdMail = info;
    com.tm('按钮_收藏').setClick(this, this.onCollect);
    com.tm('按钮_分享').setClick(this, this.onShare);
    com.tm('按钮_删除').setClick(this, this.onDelete);
    com.tm('按钮_坐标').setClick(this, this.onClickPoint);
    // Both arrows do the same here. They replace the paging of `MailPanel`, because these mails
    // share a single row in the box and the neighbours of that row are other kinds of mail.
    for (const name of ['按钮_左翻页', '按钮_右翻页'] as const) {
      com.tm(name).setClick(this, this.onReturn);
      com.tm(name).visible = !notShowArrow;
    }
    // Off for a shared mail, whose `sharePlayerId` isn't 0n.
    com.tmc('显示按钮').isOn = !sharePlayerId;
    com.tmc('收藏').isOn = !info.collection;
    this.show();
  }

  /** It may be opened for another mail. */
  override becomeTop(opened: boolean, shown?: Param): void {
    // The whole `Param` is applied again, so owner and arrows fit the new mail too.
    if (!opened && shown) this.init(shown);
  }

  private show(): void {
    const { com } = this;
    const report = readScouts(this.cmdMail);
    // The defaults let a mail without a readable report be drawn: empty lists, no name and the
    // plain kind '侦查'. Its written content is shown all the same.
    const { defenders = [], goods = [], level, name = '', name2, place, type = '侦查' } = report ?? {};
    this.report = report;
    com.tmc('侦查邮件类型').selectedPage = type;
    com.tmc('名字2').isOn = !!name2;
    com.tm('文本_名字').text = name;
    com.tm('文本_名字2').text = name2 ?? '';
    // Only a missing level is left out, so 0 reads 'Lv. 0'. A report of having been scouted shows
    // none, even if it has one.
    com.tm('文本_等级').text = level === undefined || type === '被侦查' ? '' : `Lv. ${level}`;
    com.tm('文本_坐标').text = place ? placeText(place) : '';
    com.tm('文本_内容').text = Game.ModelMgr.ModelMultiLanguage.getLanguageContent(this.cmdMail.content);
    showFace(com.tm('组件_通用_头像'), report);
    com.tmc('掠夺').isOn = goods.length > 0;
    // The renderer belongs to `CtrlCommon`, so that is passed as its owner in place of this panel.
    com.tm('列表_可掠夺资源').initVirtualList(Game.CtrlMgr.CtrlCommon, Game.CtrlMgr.CtrlCommon.renderGoodsItem)(goods);
    com.tm('列表_防守玩家').initVirtualList(this, this.renderListDefPlayer)(defenders);
  }

  private renderListDefPlayer(
    _index: number,
    item: ViewAt<'ui://mail/组件_邮件_侦查守军'>,
    { cmdBasePlayer, fightPower, tlCmdMailBattlePlayerFormation: troops }: CmdMailBattlePlayer,
  ): void {
    item.tm('文本_名字2').text = Game.ModelMgr.ModelMultiLanguage.getLanguageContentPlayerName(cmdBasePlayer);
    item.tmc('战力').isOn = Number(fightPower) > 0;
    item.tm('文本_战斗力').text = BigNumberUtil.shotNumber(fightPower);
    // Adds up all formations: 120 and 80 give 200. The list below still shows them one by one.
    item.tm('文本_敌人数量').text = troops.reduce((sum, { number }) => sum + number, 0);
    item.tm('列表_防守阵容').initVirtualList(this, this.renderTroop)(troops);
  }

  private renderTroop(
    _index: number,
    cell: ViewGoodsItem,
    troop: { readonly soldierRefId: number; readonly number: number },
  ): void {
    // Cells are drawn from goods, so the id of the soldier is first turned into that of its goods.
    cell.updateByRefId(Game.RefMgr.RefGoods.getRefIdBySoldierId(troop.soldierRefId), troop.number);
  }

  // ---- Taps ----

  private onShare(): void {
    const { cmdMail, report } = this;
    const { player } = report ?? {};
    const { mail } = ChatShareType;
    const named = player ? Game.ModelMgr.ModelMultiLanguage.getRawPlayerName(player) : '';
    // The name of a city comes before that of a player; if neither is known, the name is empty.
    // Scouting has no winner, hence '无'.
    const about = { mailName: report?.cityName ?? named, invesType: report?.invesType, isWin: '无' } as const;
    void Game.CtrlMgr.CtrlChat.sendShareChatMessage(CmdEnumChatRoom.ChatRoom_UNION, {
      type: mail,
      icon: report?.img,
      mailId: cmdMail.id,
      playerId: ownId(),
      param: [{ shareType: mail, type: ChatShareParamType.invesMail, mailType: tabOf(cmdMail), ...about }],
    });
  }

  /** Back to all that scouts have reported. */
  private async onReturn(): Promise<void> {
    await this.closePanel();
    // The flag asks for the collected reports or for the others, whichever this mail belongs to.
    await Game.CtrlMgr.CtrlMail!.requestSpy(this.cmdMail.collection);
  }

  /** The list of reports below it has changed, too. */
  protected override async backToList(): Promise<void> {
    // Everything open is removed first, so that the old list can't reappear below. The inherited
    // method then opens the mail box on the tab of this mail.
    await FW.GamePanelMgr.removeAllGamePanel();
    await super.backToList();
  }

  private async onClickPoint(): Promise<void> {
    const { place } = this.report ?? {};
    // Checked before anything is closed: without a place the player stays where he is.
    if (!place) return;
    await FW.GamePanelMgr.removeAllGamePanel();
    await (await Game.CtrlMgr.getCtrlWorld())?.checkLoadScene(place.x, place.y);
  }
}

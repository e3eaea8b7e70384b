/*
 * Shows the player's mails in tabs, one list at a time, and offers to delete, mark as read or
 * claim those of the open tab at once. `init` wires buttons, badges and the list; after that a
 * change of tab goes through `swithToTargetTab`, which first shows the rows kept in `ModelMail`
 * and then asks the server for new ones. Answers are written to `ModelMail`, and `updateView`
 * draws from there, so the panel itself keeps no mails, just the current tab. The two actions on
 * all mails end in the same reload before they tell about rewards.
 */
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdMailType } from '../../netProto/CmdInterface';
import type { CmdMailView } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { MAIL_TYPE } from '../../script/controller/CtrlUtil';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { showBadge, waiting } from '../../script/controller/hud/badges';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';
import { excerptOf } from './words';

const { MAIL_SYSTEM, MAIL_BATTLE, MAIL_FAMILY, MAIL_COLLECTION } = MAIL_TYPE;

/**
 * The order matters: `swithToTargetTab` and `renderMail` look a row up by `TABS[tab]`, so each
 * position must equal the number of its `MAIL_TYPE`. Favourites have no badge, for which `init`
 * checks.
 */
const TABS = [
  { tab: MAIL_SYSTEM, page: '系统', button: '按钮_系统分页', badge: RedDotType.RDMailSystem },
  { tab: MAIL_BATTLE, page: '战报', button: '按钮_战报分页', badge: RedDotType.RDMailBattle },
  { tab: MAIL_FAMILY, page: '联盟', button: '按钮_联盟分页', badge: RedDotType.RDMailAlliance },
  { tab: MAIL_COLLECTION, page: '收藏', button: '按钮_收藏分页' },
] as const;

/** Pictures of kinds; all others are reports of scouts. */
const SIGNS = {
  [CmdMailType.CmdMailType_system]: '公告',
  [CmdMailType.CmdMailType_noshow_button]: '奖励',
  [CmdMailType.CmdMailType_reward]: '奖励',
  [CmdMailType.CmdMailType_alliance]: '联盟',
  [CmdMailType.CmdMailType_battle]: '战斗',
  [CmdMailType.CmdMailType_collect]: '采集',
} as const;

/** `state` of mails that the player has read. */
const READ = 1;

/**
 * Goes by the kind of mail and the flag alone, not by the goods inside. Notes with goods therefore
 * don't count, though they share the picture of rewards.
 */
const hasReward = ({ cmdMailType, takeReward }: CmdMailView): boolean =>
  cmdMailType === CmdMailType.CmdMailType_reward && !takeReward;

/** The mail box. */
export class PanelMail extends PanelFullBase {
  static override readonly __cname: string = 'PanelMail';

  private tab = MAIL_SYSTEM;
  /**
   * Hands rows to the virtual list. `init` sets it, so nothing may draw the list before that.
   */
  private showRows!: ShowRows<CmdMailView>;

  getPoolUrl() {
    return 'ui://mail/组件_邮件_主界面' as const;
  }

  init(_tab: MAIL_TYPE = MAIL_SYSTEM): void {
    const { com } = this;
    com.tm('按钮_批量删除').setClick(this, this.onDelete);
    com.tm('按钮_全部已读').setClick(this, this.onRead);
    // Rows are told apart by type, kind and id together; two mails that share just the id stay
    // separate rows.
    this.showRows = com
      .tm('列表_邮件')
      .initVirtualList(this, this.renderMail, this.clickItem)
      .keyedBy(({ cmdMailType, id, type }) => `${type} ${cmdMailType} ${id}`);
    for (const { tab, button, ...waits } of TABS) {
      com.tm(button).setClick(this, () => this.onTabClick(tab));
      // The tab without a badge gets its click and nothing more.
      if (!('badge' in waits)) continue;
      const show = (): void => showBadge(com.tm(button), waiting(waits.badge));
      Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(waits.badge, this, show);
      // The listener hears of later changes only, so the present state has to be drawn once by
      // hand.
      show();
    }
    NetSocket.msgEventProxy.addListener('CmdMailViewBroMsg', this, ({ tlcmdMailView }) => this.removeMail(tlcmdMailView));
  }

  /** Whatever was open above it has changed the list. */
  override becomeTop(_opened: boolean, tab: MAIL_TYPE = this.tab): void {
    // Without a tab the current one is loaded again; its rows then stay in place until the answer
    // comes.
    void this.swithToTargetTab(tab);
  }

  // ---- Tabs ----

  private onTabClick(tab: MAIL_TYPE): void {
    Game.ModelMgr.ModelMail.currentPage = tab;
    this.playSwithSound();
    void this.swithToTargetTab(tab);
  }

  /**
   * Also serves as a plain reload when `tab` is already the current one. Title and page are set at
   * once, while the promise ends when the server has answered and the list is drawn.
   */
  async swithToTargetTab(tab: MAIL_TYPE): Promise<void> {
    const { com } = this;
    com.tmc('分页选择').selectedPage = TABS[tab].page;
    com.tm('按钮_全部已读', 'title').text = tab === MAIL_SYSTEM ? FW.G_W('全部领取') : FW.G_W('全部已读');
    // A reload of the same tab skips this, so the player keeps his rows and his place in the list.
    if (tab !== this.tab) {
      this.tab = tab;
      // What was there the last time
      this.showRows(this.rows);
      com.tm('列表_邮件').scrollPane!.scrollTop();
      // Kept rows may be empty merely because this tab was never loaded. The sign for an empty box
      // waits until `updateView` knows the answer.
      com.tmc('空邮件').isOn = false;
    }
    await this.request(tab);
  }

  private async request(tab: MAIL_TYPE): Promise<void> {
    // The server counts its tables from one and `TABS` from zero: tab 0 asks for table 1.
    const answer = await Game.AppNetwork.send('CmdMailListReqMsg', { cmdMailTable: tab + 1 }, this);
    if (!answer) return;
    // Stored under the tab that was asked for, while `updateView` reads the current one. An answer
    // that comes after a change of tab thus can't put its mails into the wrong list.
    Game.ModelMgr.ModelMail.setTlCmdMailView(tab, answer.tlCmdMailView);
    this.updateView();
  }

  /** The league's mails have changed. */
  private removeMail(rows: readonly CmdMailView[]): void {
    // On other tabs the message is dropped without harm to the list, because opening the league's
    // tab asks for its mails anew. On the favourites' tab the league's rows are stored, but
    // `updateView` still draws the favourites.
    if (this.tab !== MAIL_FAMILY && this.tab !== MAIL_COLLECTION) return;
    Game.ModelMgr.ModelMail.setTlCmdMailView(MAIL_FAMILY, rows);
    this.updateView();
  }

  // ---- The list ----

  private get rows(): readonly CmdMailView[] {
    return Game.ModelMgr.ModelMail.getTlCmdMailView(this.tab);
  }

  private updateView(): void {
    const { com, rows } = this;
    this.showRows(rows);
    com.tmc('空邮件').isOn = !rows.length;
    com.tm('按钮_批量删除').greyed = !rows.length;
    // One unread mail or one untaken reward keeps the button lit. A read reward mail with
    // `takeReward` unset is enough; an empty list greys it.
    com.tm('按钮_全部已读').greyed = !rows.some((mail) => mail.state !== READ || hasReward(mail));
  }

  private renderMail(_index: number, item: ViewAt<'ui://mail/组件_邮件_行'>, mail: CmdMailView): void {
    const { cmdMailType, isWin, sendTime, state, title } = mail;
    const isBattle = cmdMailType === CmdMailType.CmdMailType_battle;
    item.tmc('邮件类型').selectedPage = TABS[this.tab].page;
    // The cast only quiets the type check: a kind without an entry yields undefined and falls back
    // to the scouts' picture.
    item.tmc('图标').selectedPage = SIGNS[cmdMailType as keyof typeof SIGNS] ?? '侦查';
    item.tmc('奖励').isOn = hasReward(mail) && (this.tab === MAIL_SYSTEM || this.tab === MAIL_COLLECTION);
    // `isWin` counts for battles alone; mails of other kinds get the page without a result.
    item.tmc('胜败').selectedPage = isBattle ? (isWin ? '胜' : '败') : '无';
    item.tmc('邮件状态').selectedPage = state === READ ? '已读' : '未读';
    item.tm('文本_标题').text = Game.ModelMgr.ModelMultiLanguage.getLanguageContent(title);
    item.tm('文本_摘要').text = excerptOf(mail);
    item.tm('文本_时间').text = TimeUtil.time2String3(sendTime * 1000, true);
  }

  private clickItem(_item: ViewAt<'ui://mail/组件_邮件_行'>, _index: number, mail: CmdMailView): void {
    Game.CtrlMgr.CtrlMusic.playSound('chakanyoujian');
    void Game.CtrlMgr.CtrlMail!.openRow(this.tab, mail);
  }

  // ---- All mails of the tab ----

  private onDelete(): void {
    // Tested here as well, since an empty list should lead to a tip and not to the question.
    if (!this.rows.length) return Game.showTip(FW.G_W('这里还没有邮件'));
    const tip = FW.G_W('是否删除当前所有邮件？');
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, isDouble: true, rightCallback: () => this.deleteAll(this.tab) });
  }

  /**
   * `tab` is a parameter so that the request and the reload after it mean the same tab, even if
   * `this.tab` changes during the wait.
   */
  private async deleteAll(tab: MAIL_TYPE): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdMailAllDeleteReqMsg', { cmdMailTable: tab + 1 }, this);
    if (!answer) return;
    await this.swithToTargetTab(tab);
    const { cmdGoodsList } = answer;
    // Covers both an answer without a goods list and one with an empty list; neither opens the
    // reward window.
    if (!cmdGoodsList?.tlCmdGoods.length) return;
    await Game.CtrlMgr.CtrlTip.showPanelShow({ title: FW.G_W('奖励'), tip: FW.G_W('领取邮件奖励!'), cmdGoodsList });
  }

  private async onRead(): Promise<void> {
    // Taken before the wait, for the same reason as in `deleteAll`. The request is the same for
    // all tabs; just the button's title differs.
    const { tab } = this;
    const answer = await Game.AppNetwork.send('CmdMailSignReadReqMsg', { cmdMailTable: tab + 1 }, this);
    if (!answer) return;
    await this.swithToTargetTab(tab);
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
  }
}

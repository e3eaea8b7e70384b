/*
 * Shows a single mail with its text and goods, and lets the player collect, delete or claim it.
 * `init`, `becomeTop` and `OnGet` all lead to `show`, which replaces `cmdMail` and redraws the
 * whole panel from it. The buttons then act on that shared `cmdMail`, so it must be the mail on
 * screen.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdMailType } from '../../netProto/CmdInterface';
import type { CmdMail } from '../../netProto/messages';
import { showReceived } from '../../script/controller/tip/rewards/Received';
import type { Received } from '../../script/controller/tip/rewards/Received';
import { Game } from '../../script/Game';
import type { ViewGoodsItem } from '../../script/view/goods/ViewGoodsItem';
import { MailPanel, requestFor } from './MailPanel';
import { goodsIn } from './payloads';

/** A mail of the game, often with something in it. */
export class PanelSystemMail extends MailPanel {
  static override readonly __cname: string = 'PanelSystemMail';

  getPoolUrl() {
    return 'ui://mail/组件_邮件_系统邮件' as const;
  }

  init(mail: CmdMail): void {
    const { com } = this;
    com.tm('按钮_收藏').setClick(this, this.onCollect);
    com.tm('按钮_删除').setClick(this, this.onDelete);
    com.tm('按钮_领取').setClick(this, this.OnGet);
    com.tm('list').tm('列表_道具').initVirtualList(this, this.renderGoods);
    this.show(mail);
  }

  /** It may be opened for another mail. */
  override becomeTop(opened: boolean, mail?: CmdMail): void {
    // Nothing is drawn again when `opened` is set, as `init` has just done it, or when no mail is
    // given and the old one stays.
    if (!opened && mail) this.show(mail);
  }

  /** Goods of notes are the player's already. */
  private get isToTake(): boolean {
    const { cmdGameExtend, cmdMailType } = this.cmdMail;
    // Says whether the mail holds goods to claim, not whether they are still there: `takeReward`
    // is left to the callers.
    return cmdMailType !== CmdMailType.CmdMailType_noshow_button && !!goodsIn(cmdGameExtend).length;
  }

  private show(mail: CmdMail): void {
    const { com } = this;
    const { ModelMultiLanguage } = Game.ModelMgr;
    // Must come before `isToTake` is read below, which looks at `this.cmdMail` and would otherwise
    // judge the former mail.
    this.cmdMail = mail;
    com.tm('文本_标题').text = ModelMultiLanguage.getLanguageContent(mail.title);
    com.tm('文本_时间').text = TimeUtil.time2String3(mail.sendTime * 1000);
    com.tm('list', '文本_信件正文').text = ModelMultiLanguage.getLanguageContent(mail.content);
    com.tm('list', '列表_道具').initVirtualList(this, this.renderGoods)(goodsIn(mail.cmdGameExtend));
    com.tm('list').scrollPane!.scrollTop();
    // The page name is made of two signs: whether the mail can still be collected, then whether it
    // has goods to take. An uncollected mail with goods gives '有有', a collected note '无无'.
    com.tmc('收藏_奖励').selectedPage = `${mail.collection ? '无' : '有'}${this.isToTake ? '有' : '无'}`;
    com.tmc('奖励领取状态').selectedPage = mail.takeReward ? '已领取' : '未领取';
    this.showPlace();
  }

  private renderGoods(_index: number, cell: ViewGoodsItem, goods: Received): void {
    showReceived(cell, goods);
  }

  protected override async onDelete(): Promise<void> {
    // Unclaimed goods block the deletion with a tip. Notes pass, because `isToTake` is false for
    // them.
    if (this.isToTake && !this.cmdMail.takeReward) Game.showTip(FW.G_W('领取奖励后才可删除'));
    else await super.onDelete();
  }

  private async OnGet(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdMailTakeRewardReqMsg', requestFor(this.cmdMail), this);
    if (!answer) return;
    // The answer brings the mail in its new state. It goes to the model and the panel before the
    // reward window opens, so the button's state is already right behind it.
    Game.ModelMgr.ModelMail.setTlAllCmdMail(answer.cmdMail);
    this.show(answer.cmdMail);
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }
}

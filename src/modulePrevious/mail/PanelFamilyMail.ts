/*
 * Shows one letter to a league and keeps it in step with the mails that remain. `init` binds the
 * buttons and a listener, then calls `show`, which `becomeTop` uses again for another letter.
 * Paging and collecting are inherited and work on `cmdMail`, which `show` sets.
 */
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdMail } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { MailPanel } from './MailPanel';
import { goodsIn } from './payloads';
import { letterOf } from './words';

/** What somebody has written to his whole league. */
export class PanelFamilyMail extends MailPanel {
  static override readonly __cname: string = 'PanelFamilyMail';

  getPoolUrl() {
    return 'ui://mail/组件_邮件_联盟邮件' as const;
  }

  init(mail: CmdMail): void {
    const { com } = this;
    com.tm('按钮_收藏').setClick(this, this.onCollect);
    com.tm('按钮_删除').setClick(this, this.onDelete);
    NetSocket.msgEventProxy.addListener('CmdMailViewBroMsg', this, ({ tlcmdMailView: left }) => {
      // Read when the message arrives, so the check follows whichever letter is shown by then. A
      // collected one stays open even if the message doesn't list it.
      const { collection, id } = this.cmdMail;
      if (!collection && !left.some((each) => each.id === id)) void this.closePanel();
    });
    this.show(mail);
  }

  /** It may be opened for another mail. */
  override becomeTop(opened: boolean, mail?: CmdMail): void {
    if (!opened && mail) this.show(mail);
  }

  private show(mail: CmdMail): void {
    const { com } = this;
    this.cmdMail = mail;
    com.tm('文本_标题').text = Game.ModelMgr.ModelMultiLanguage.getLanguageContent(mail.title);
    com.tm('文本_时间').text = TimeUtil.time2String3(mail.sendTime * 1000);
    com.tm('list', 'desc').text = letterOf(mail);
    com.tm('list').scrollPane!.scrollTop();
    com.tmc('收藏').isOn = !mail.collection;
    this.showPlace();
  }

  protected override async onDelete(): Promise<void> {
    const { cmdGameExtend, takeReward } = this.cmdMail;
    // Goods that haven't been taken block the deletion: 2 goods with `takeReward` unset give the
    // tip, none let it pass.
    if (!takeReward && goodsIn(cmdGameExtend).length) Game.showTip(FW.G_W('领取奖励后才可删除'));
    else await super.onDelete();
  }
}

import type { CmdMail } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { placeOf, tabOf } from './handling';
import type { Listed } from './handling';

type Paged = Pick<ViewAt<'ui://mail/组件_邮件_联盟邮件'>, 'tm' | 'tmc'>;

/** Base of panels that show what stands in a row of the mail box, and lead on to those beside it. */
export abstract class MailPanel<T extends Listed = CmdMail> extends AppGamePanelUsePool {
  static override readonly __cname: string = 'MailPanel';

  protected cmdMail!: T;

  /** It opens from the list or from another mail, which have made their sound. */
  override playOpenMusic(): void {}

  protected showPlace(): void {
    const view = this.com as Paged;
    const { count, index, pages } = placeOf(this.cmdMail);
    view.tmc('翻页类型').selectedPage = pages;
    view.tm('文本_页码').text = count ? `${index + 1}/${count}` : '';
    view.tm('按钮_左翻页').setClick(this, this.onPageLeft);
    view.tm('按钮_右翻页').setClick(this, this.onpageRight);
  }

  protected async onPageLeft(): Promise<void> {
    const { index } = await this.leave();
    await Game.CtrlMgr.CtrlMail!.showPreviousMail(tabOf(this.cmdMail), index);
  }

  protected async onpageRight(): Promise<void> {
    const { index } = await this.leave();
    await Game.CtrlMgr.CtrlMail!.showNextMail(tabOf(this.cmdMail), index);
  }

  /** The list below keeps its order until the player is back there: mails that were read would move to its end. */
  private async leave(): Promise<{ readonly index: number }> {
    const place = placeOf(this.cmdMail);
    this.isIgnoreCloseToBecomeTopOther = true;
    await this.closePanel();
    return place;
  }

  // ---- What can be done with a mail ----

  /** Keeps it among those that the player has collected. */
  protected async onCollect(): Promise<void> {
    if (!this.cmdMail.collection && (await this.ask('CmdMailCollectReqMsg'))) await this.backToList();
  }

  protected async onDelete(): Promise<void> {
    if (await this.ask('CmdMailDeleteReqMsg')) await this.backToList();
  }

  /** All reports that have one row. */
  protected async onDeleteGroup(): Promise<void> {
    const { cmdMailType } = this.cmdMail;
    const request = { cmdMailType, cmdMailTable: tabOf(this.cmdMail) + 1 };
    if (await Game.AppNetwork.send('CmdMailDeleteByTypeReqMsg', request, this)) await this.backToList();
  }

  protected ask(name: 'CmdMailCollectReqMsg' | 'CmdMailDeleteReqMsg'): Promise<object | undefined> {
    return Game.AppNetwork.send(name, requestFor(this.cmdMail), this);
  }

  protected async backToList(): Promise<void> {
    this.isIgnoreCloseToBecomeTopOther = true;
    await this.closePanel();
    await Game.CtrlMgr.CtrlMail!.showPanelMail(tabOf(this.cmdMail));
  }
}

/** How requests name a mail. */
export const requestFor = (mail: Listed) => ({
  cmdMailRead: { id: mail.id, type: mail.type },
  cmdMailTable: tabOf(mail) + 1,
});

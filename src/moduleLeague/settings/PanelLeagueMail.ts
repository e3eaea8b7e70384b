import { stage, typing } from '../../engine';
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { TextInput } from '../../uikit';
import { cutText } from './cutText';

/** A mail to all members. */
export class PanelLeagueMail extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueMail';

  private hasChanged = false;

  getPoolUrl() {
    return 'ui://league/组件_联盟_邮件' as const;
  }

  init(): void {
    const { com } = this;
    const { RefLeagueConfig } = Game.RefMgr;
    const fields = [
      [com.tm('文本_标题'), RefLeagueConfig.setting('leagueMailTitleLength')],
      [com.tm('文本_正文'), RefLeagueConfig.setting('leagueMailContentLength')],
    ] as const;
    for (const [field, most] of fields) {
      field.text = '';
      field.setOn('input', this, () => this.onWrite(field, most));
    }
    com.tm('按钮_发送').setClick(this, this.onSend);
    stage.on('press', this, this.onPress);
  }

  override release(): void {
    stage.off('press', this, this.onPress);
    for (const field of this.fields) field.removeOn('input');
  }

  private get fields(): readonly TextInput[] {
    return [this.com.tm('文本_标题'), this.com.tm('文本_正文')];
  }

  private onWrite(field: TextInput, most = Infinity): void {
    const text = field.text.trim();
    this.hasChanged = true;
    if (text.length <= most) return;
    field.text = cutText(text, most);
    if (!typing.keyboard.composing) Game.showTip(FW.G_W('已达到字数上限'));
  }

  /** The player has done with writing, at least for now. */
  private onPress(): void {
    if (!this.hasChanged) return;
    this.hasChanged = false;
    const { RefForbidWord } = Game.RefMgr;
    for (const field of this.fields) if (field.text.trim()) field.text = RefForbidWord.forbidWordStr(field.text);
  }

  private async onSend(): Promise<void> {
    for (const field of this.fields) field.text = Game.RefMgr.RefForbidWord.forbidWordStr(field.text.trim());
    const [title = '', content = ''] = this.fields.map(({ text }) => text);
    if (!title || !content) return Game.showTip(FW.G_W('请输入邮件标题及正文'));
    const answer = await Game.AppNetwork.send('CmdLeagueMailReqMsg', { title, content }, this);
    if (answer?.isSuccess) await this.closePanel();
    else if (answer) Game.showTip(FW.G_W('联盟邮件发送失败'));
  }
}

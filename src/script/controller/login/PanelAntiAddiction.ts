/*
 * Takes the player's identity number and name and has them checked. A check that succeeds and the
 * button for skipping end in the same method, which closes the panel and sets the shared flag to
 * true. A failed check sets it to false and leaves the panel open for another try.
 */
import { FW } from '../../../framework/FW';
import { AntiAddictionUtil } from '../../AntiAddictionUtil';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';

/** Asks who the player is. He may keep it to himself, and then counts as a minor. */
export class PanelAntiAddiction extends AppGamePanel {
  static override readonly __cname: string = 'PanelAntiAddiction';

  getComUrl() {
    return 'ui://serverList/组件_防沉迷' as const;
  }

  init(): void {
    const { com } = this;
    // The login waits for an answer
    this.isAddBackTouch = false;
    com.tm('组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭').visible = false;
    com.tm('按钮_确定').setClick(this, this.onSure);
    com.tm('按钮_跳过认证').setClick(this, this.finish);
  }

  private async onSure(): Promise<void> {
    const identity = this.com.tm('文本_身份证').text;
    const name = this.com.tm('文本_名字').text;
    if (!identity) return Game.showTip(FW.G_W('请输入身份证号'));
    if (!name) return Game.showTip(FW.G_W('请输入名字'));
    const failure = await AntiAddictionUtil.instance.checkUserIdentityCard(identity, name);
    // Only null means success; any other result is logged as the failure.
    if (failure === null) return this.finish();
    this.error(failure);
    AntiAddictionUtil.instance.isAntiAddictionOK = false;
  }

  private async finish(): Promise<void> {
    await this.closePanel();
    AntiAddictionUtil.instance.isAntiAddictionOK = true;
  }
}

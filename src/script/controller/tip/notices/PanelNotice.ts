/*
 * Shows one notice, notes it as read and reports its closing to the SDK. The wish for a sound
 * comes with the notice and is kept in a field, since playOpenMusic is called without the notice.
 * Until init has run, the field is false and the panel opens silently.
 */
import { FW } from '../../../../framework/FW';
import { SdkEventType } from '../../../../framework/sdk/SdkBase';
import type { ViewAt } from '../../../../uikit';
import { AppGamePanel } from '../../../base/AppGamePanel';
import { Game } from '../../../Game';
import type { Notice } from '../../../model/ModelNotice';
import { noticeMarkup } from './markup';

export interface ShownNotice extends Notice {
  readonly needOpenSound: boolean;
}

/** What the operator tells everybody. It stays above all other panels. */
export class PanelNotice extends AppGamePanel {
  static override readonly __cname: string = 'PanelNotice';
  override isSetTop = true;
  private hasSound = false;

  getComUrl() {
    return 'ui://serverList/组件_公告' as const;
  }

  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  init(notice: ShownNotice): void {
    const { com } = this;
    this.hasSound = notice.needOpenSound;
    com.tm('按钮_确定').setClick(this, this.closePanel);
    // A single row, so that a long text scrolls within the list.
    com.tm('list').initVirtualList(this, this.showText)([notice.content]);
    // Opening is enough for the notice to count as read; the button plays no part in it.
    Game.ModelMgr.ModelNotice.noteRead(notice);
  }

  /**
   * Reported on release instead of in the button's handler, so it doesn't depend on that button
   * being the way out.
   */
  override release(): void {
    Game.AppSdk.submitData(SdkEventType.close_notice);
  }

  override playOpenMusic(): void {
    if (this.hasSound) super.playOpenMusic();
  }

  /** Long texts are drawn once, since they scroll. */
  private showText(_index: number, item: ViewAt<'ui://serverList/组件_公告_内容'>, content: unknown): void {
    const text = item.tm('desc');
    text.cached = true;
    // Content that isn't a string, whatever else it may be, is replaced by a request to wait.
    text.text = typeof content === 'string' ? noticeMarkup(content) : FW.G_W('公告加载中，请稍候。');
  }
}

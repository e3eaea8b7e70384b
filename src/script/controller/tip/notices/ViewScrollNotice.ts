import { clock, stopTweens, tween } from '../../../../engine';
import type { Tween } from '../../../../engine';
import { BaseImpl } from '../../../../framework/base/BaseImpl';
import { FW } from '../../../../framework/FW';
import { GamePanelMgrEventType } from '../../../../framework/gsm/GamePanelMgr';
import type { ScrollNotice } from '../../../model/ModelScrollNotice';
import type { ViewAt } from '../../../../uikit';
import { marqueeMarkup } from './markup';

const VIEW = 'ui://commonAhead/组件_滚动公告';
/** Milliseconds for a pixel, and between two notices. */
const PACE = 10;
const PAUSE = 1000;
/** Pixels beyond both ends. */
const MARGIN = 20;
/** Pixels by which they run lower over full screens, which name the enemy above. */
const LOWERED = 100;

type News = Pick<ScrollNotice, 'id' | 'content'>;

/** Texts that run over the screen one after another. Full screens have no room for news: those wait, what is planned doesn't. */
export class ViewScrollNotice extends BaseImpl {
  static override readonly __cname: string = 'ViewScrollNotice';

  /** There from the first notice until they are cleared. */
  private com: ViewAt<typeof VIEW> | undefined;
  private queue: News[] = [];
  /** Until the next one may come. */
  private isScrolling = false;
  private run: Tween | undefined;
  private isNews = false;

  /** Planned notices go before news. */
  playNotice(notice: News): void {
    if (notice.id) this.queue.unshift(notice);
    else this.queue.push(notice);
    this.checkNotice();
  }

  clearNotice(): void {
    const { com } = this;
    clock.clearAll(this);
    FW.GamePanelMgr.eventProxy.removeCallerListener(this);
    this.queue = [];
    this.isScrolling = false;
    this.com = undefined;
    if (!com) return;
    stopTweens(com.tm('com_notice', 'desc'));
    com.visible = true;
    FW.PackageMgr.returnToPool2(com);
  }

  private checkNotice(): void {
    if (this.isScrolling || !this.queue.length) return;
    const isFull = FW.GamePanelMgr.existFullPanel();
    if (isFull && !this.queue[0]!.id) return clock.once(PAUSE, this, this.checkNotice);
    const { content, id } = this.queue.shift()!;
    this.isNews = !id;
    this.startScrollNotice(content);
  }

  private giveWay(): void {
    if (!this.com || !this.run?.running) return;
    const isFull = FW.GamePanelMgr.existFullPanel();
    this.com.visible = !this.isNews || !isFull;
    this.com.shiftY = isFull ? LOWERED : 0;
  }

  private startScrollNotice(content: string): void {
    const com = (this.com ??= this.open());
    if (!com) return;
    this.isScrolling = true;
    const text = com.tm('com_notice', 'desc');
    text.text = marqueeMarkup(content);
    const start = com.tm('com_notice').width + MARGIN;
    const end = text.textWidth + MARGIN;
    text.shiftX = start;
    this.run = tween(text, { shiftX: -end }, (start + end) * PACE, { done: () => this.completeScrolllAnimation() });
    this.giveWay();
  }

  private open(): ViewAt<typeof VIEW> | undefined {
    const com = FW.PackageMgr.getOrCreateCom2(VIEW);
    if (!com) return undefined;
    com.touchable = false;
    com.toFullCenterParent(FW.GameSceneMgr.scrollNoticeRoot);
    FW.GamePanelMgr.eventProxy.addListener(GamePanelMgrEventType.eventAdjustPanelByFull, this, this.giveWay);
    FW.adjustViewFullPhone(com);
    return com;
  }

  private completeScrolllAnimation(): void {
    this.com!.visible = false;
    clock.once(PAUSE, this, this.endScrollNotice);
  }

  private endScrollNotice(): void {
    this.isScrolling = false;
    this.checkNotice();
  }
}

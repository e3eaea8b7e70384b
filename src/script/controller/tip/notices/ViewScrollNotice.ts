import { clock, stopTweens, tween } from '../../../../engine';
import { BaseImpl } from '../../../../framework/base/BaseImpl';
import { FW } from '../../../../framework/FW';
import { GamePanelMgrEventType } from '../../../../framework/gsm/GamePanelMgr';
import { Game } from '../../../Game';
import type { ScrollNotice } from '../../../model/ModelScrollNotice';
import type { ViewAt } from '../../../../uikit';
import { HOUR, serverNow } from '../../../utils/serverCalendar';
import { marqueeMarkup } from './markup';

const VIEW = 'ui://commonAhead/组件_滚动公告';
/** Milliseconds for a pixel, and between two notices. */
const PACE = 10;
const PAUSE = 1000;
/** Seconds after which news are none any more, and in which a planned notice that was read isn't shown again. */
const STALE = 5 * 60;
const REST = 3 * HOUR;
/** Pixels beyond both ends. */
const MARGIN = 20;

interface News extends Pick<ScrollNotice, 'id' | 'content'> {
  /** Seconds. */
  readonly since: number;
}

/** A planned one that is also told at once has another id then. */
const isSame = (a: Pick<News, 'id' | 'content'>, b: Pick<News, 'id' | 'content'>): boolean =>
  !a.id === !b.id && a.content === b.content;

/** Texts that run one after another through the place that city and map have for them. They wait while a window is open. */
export class ViewScrollNotice extends BaseImpl {
  static override readonly __cname: string = 'ViewScrollNotice';

  /** There from the first notice until they are cleared. */
  private com: ViewAt<typeof VIEW> | undefined;
  private queue: News[] = [];
  private running: News | undefined;
  /** Planned ones that have been read to the end, with the time of that. */
  private read: News[] = [];

  /** Planned notices go before news. */
  playNotice({ id, content }: Pick<News, 'id' | 'content'>): void {
    const notice = { id, content, since: serverNow() };
    this.read = this.read.filter(({ since }) => serverNow() - since < REST);
    if ([...this.queue, ...this.read, ...(this.running ? [this.running] : [])].some((each) => isSame(each, notice))) return;
    if (id) this.queue.unshift(notice);
    else this.queue.push(notice);
    this.checkNotice();
  }

  clearNotice(): void {
    const { com } = this;
    clock.clearAll(this);
    FW.GamePanelMgr.eventProxy.removeCallerListener(this);
    this.queue = [];
    this.running = undefined;
    this.com = undefined;
    if (!com) return;
    stopTweens(com.tm('com_notice', 'desc'));
    com.visible = true;
    FW.PackageMgr.returnToPool2(com);
  }

  private checkNotice(): void {
    if (this.running) return;
    this.queue = this.queue.filter(({ id, since }) => id || serverNow() - since < STALE);
    if (!this.queue.length) return;
    if (hasPlace()) this.startScrollNotice(this.queue.shift()!);
    else clock.once(PAUSE, this, this.checkNotice);
  }

  /** What a window has interrupted begins anew after it. */
  private giveWay(): void {
    if (!this.running || !this.com?.visible || hasPlace()) return;
    stopTweens(this.com.tm('com_notice', 'desc'));
    this.queue.unshift(this.running);
    this.rest();
  }

  private startScrollNotice(notice: News): void {
    const com = (this.com ??= this.open());
    if (!com) return;
    this.running = notice;
    com.visible = true;
    const text = com.tm('com_notice', 'desc');
    text.text = marqueeMarkup(notice.content);
    const start = com.tm('com_notice').width + MARGIN;
    const end = text.textWidth + MARGIN;
    text.shiftX = start;
    tween(text, { shiftX: -end }, (start + end) * PACE, { done: () => this.completeScrolllAnimation() });
  }

  private open(): ViewAt<typeof VIEW> | undefined {
    const com = FW.PackageMgr.getOrCreateCom2(VIEW);
    if (!com) return undefined;
    com.touchable = false;
    com.toFullCenterParent(FW.GameSceneMgr.scrollNoticeRoot);
    FW.GamePanelMgr.eventProxy.addListener(GamePanelMgrEventType.panelChangeState, this, this.giveWay);
    FW.adjustViewFullPhone(com);
    return com;
  }

  private completeScrolllAnimation(): void {
    if (this.running!.id) this.read.push({ ...this.running!, since: serverNow() });
    this.rest();
  }

  private rest(): void {
    this.com!.visible = false;
    clock.once(PAUSE, this, this.endScrollNotice);
  }

  private endScrollNotice(): void {
    this.running = undefined;
    this.checkNotice();
  }
}

/** The dock of the builder, and what springs up for a moment, leave it free. */
const hasPlace = (): boolean =>
  (Game.onMainCity || Game.onWorld) &&
  FW.GamePanelMgr.getAllRunningGamePanel().every(({ hasBackground, isIgnorePanel }) => isIgnorePanel && !hasBackground);

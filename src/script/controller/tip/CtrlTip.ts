import { clock } from '../../../engine';
import { FW } from '../../../framework/FW';
import { NetSocket } from '../../../framework/net/NetSocket';
import { later } from '../../later';
import { CtrlImpl } from '../CtrlImpl';
import { PanelBeforeLoginTip } from './PanelBeforeLoginTip';
import type { BeforeLoginTip } from './PanelBeforeLoginTip';
import { PanelTip } from './PanelTip';
import type { TipQuestion } from './PanelTip';
import { only } from '../../../framework/base/only';

/** Milliseconds between two toasts, so that each can be seen to come, and that a toast stays. */
const TOAST_GAP = 300;
const TOAST_TIME = 1300;

/** Shows messages that come and go: toasts, boxes and notices. */
export class CtrlTip extends CtrlImpl {
  static override readonly __cname: string = 'CtrlTip';

  static get instance(): CtrlTip {
    return only(CtrlTip);
  }

  private readonly _comUrl_tips = 'ui://commonAhead/组件_通用_飘字';
  /** When the last toast was asked for, by the engine's clock. */
  private _lastTimes: number | undefined;

  onInitGame(): void {
    NetSocket.msgEventProxy.addListener('errorTips', this, this.showTipsCmdGameContent);
  }

  /** Completes when the toast has gone. */
  async showTip(text: string | undefined): Promise<void> {
    if (!text) return;
    if (typeof text !== 'string') return this.warn('showTip', text);
    if (!FW.PackageMgr.isPackageLoaded('commonAhead')) return this.log(text);
    const words = FW.getLanguageTranslateServer(text);
    await this.waitForTurn();
    const toast = FW.PackageMgr.getOrCreateCom2(this._comUrl_tips);
    if (!toast) return;
    toast.tm('text_msg').text = words;
    toast.toCenterParent(FW.GameSceneMgr.topRoot);
    toast.getTransition('t0').play();
    await FW.Task.delay(TOAST_TIME);
    FW.PackageMgr.returnToPool2(toast);
  }

  /** Words of the server, such as why it has refused a request. */
  showTipsCmdGameContent(content: { readonly content: string } | undefined): void {
    if (content) void this.showTip(content.content);
  }

  async showPanelBeforeLoginTip(param: BeforeLoginTip): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelBeforeLoginTip, param);
  }

  async showPanelTip<P>(question: TipQuestion<P>): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTip, question);
  }

  /** The operator's newest notice; without one, a toast may say so. Answers whether there was one. */
  async showPanelNotice(
    playSound: boolean,
    tipIfNone?: string,
    afterLogin = false,
    options?: { type: number },
  ): Promise<boolean> {
    const isShown = await later.notice.showPanelNotice(playSound, afterLogin, options);
    if (!isShown) void this.showTip(tipIfNone);
    return isShown;
  }

  private async waitForTurn(): Promise<void> {
    const gap = clock.now - (this._lastTimes ?? -Infinity);
    this._lastTimes = clock.now;
    if (gap < TOAST_GAP) await FW.Task.delay(TOAST_GAP - gap);
  }
}

import { clock } from '../../../engine';
import { only } from '../../../framework/base/only';
import { FWEventCenterEventType } from '../../../framework/event/FWEventCenter';
import { FW } from '../../../framework/FW';
import { NetSocket } from '../../../framework/net/NetSocket';
import { plainText } from '../../../uikit';
import { Game } from '../../Game';
import type { LifecycleHooks } from '../../utils/AppMgrImpl';
import { CtrlImpl } from '../CtrlImpl';

/** Milliseconds between two toasts, so that each can be seen to come, and that a toast stays. */
const TOAST_GAP = 300;
const TOAST_TIME = 1300;

/** What it opens. Each file of a theme exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object | undefined>(['./openers/*.ts', '!./openers/*.test.ts'], {
  eager: true,
  import: 'openers',
});
/** What these files do as the game goes on, such as listening to the server. */
const hooks = import.meta.glob<TipHooks | undefined>(['./openers/*.ts', '!./openers/*.test.ts'], {
  eager: true,
  import: 'hooks',
});

export type TipHooks = Pick<LifecycleHooks, 'onInitGame' | 'onEnterGame'>;

/** Shows messages that come and go: toasts, boxes and notices. */
export class CtrlTip extends CtrlImpl {
  static override readonly __cname: string = 'CtrlTip';

  static get instance(): CtrlTip {
    return only(CtrlTip);
  }

  private readonly _comUrl_tips = 'ui://commonAhead/组件_通用_飘字';
  /** When the last toast was asked for, by the engine's clock. */
  private _lastTimes: number | undefined;

  constructor() {
    super(openers);
  }

  onInitGame(): void {
    NetSocket.msgEventProxy.addListener('errorTips', this, this.showTipsCmdGameContent);
    FW.EventCenter.eventProxy.addListener(FWEventCenterEventType.showTips, this, this.showTip);
    for (const each of Object.values(hooks)) each?.onInitGame?.();
  }

  onEnterGame(): void {
    for (const each of Object.values(hooks)) each?.onEnterGame?.();
  }

  /** Completes when the toast has gone. Words of players and servers show as they are written. */
  async showTip(text: string | undefined, hasMarkup = false): Promise<void> {
    if (!text) return;
    if (typeof text !== 'string') return this.warn('showTip', text);
    if (!FW.PackageMgr.isPackageLoaded('commonAhead')) return this.log(text);
    const words = FW.getLanguageTranslateServer(text);
    await this.waitForTurn();
    const toast = FW.PackageMgr.getOrCreateCom2(this._comUrl_tips);
    if (!toast) return;
    toast.tm('text_msg').text = hasMarkup ? words : plainText(words);
    toast.toCenterParent(FW.GameSceneMgr.topRoot);
    toast.getTransition('t0').play();
    await FW.Task.delay(TOAST_TIME);
    FW.PackageMgr.returnToPool2(toast);
  }

  /** Words of the server, such as why it has refused a request. */
  showTipsCmdGameContent(content: { readonly content: string } | undefined): void {
    if (content) void this.showTip(Game.ModelMgr.ModelMultiLanguage.getLanguageContent(content.content));
  }

  private async waitForTurn(): Promise<void> {
    const gap = clock.now - (this._lastTimes ?? -Infinity);
    this._lastTimes = clock.now;
    if (gap < TOAST_GAP) await FW.Task.delay(TOAST_GAP - gap);
  }
}

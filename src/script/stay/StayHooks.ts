import { BaseImpl } from '../../framework/base/BaseImpl';
import { settled } from '../../framework/base/result';
import { AntiAddictionUtil } from '../AntiAddictionUtil';
import { Game } from '../Game';
import type { LifecycleHooks } from '../utils/AppMgrImpl';
import { ResMgr } from '../utils/ResMgr';
import { timed } from '../utils/timed';

/** Tells all models, and after them all controllers, how the game goes on. */
export abstract class StayHooks extends BaseImpl {
  static override readonly __cname: string = 'StayHooks';

  private _initGame = true;
  // Who has never entered has nothing to leave
  private _isRunOnEnterGame = false;
  private _isRunOnEnterInApp = false;

  async onInitGame(): Promise<void> {
    if (!this._initGame) return;
    this._initGame = false;
    await runTimed('onInitGame');
  }

  async onEnterGame(): Promise<void> {
    this._isRunOnEnterGame = true;
    await runTimed('onEnterGame');
  }

  async onExitGame(): Promise<void> {
    if (this._isRunOnEnterGame) await runTimed('onExitGame');
  }

  async onEnterInApp(): Promise<void> {
    this._isRunOnEnterInApp = true;
    await runTimed('onEnterInApp');
    ResMgr.instance.onEnterInApp();
  }

  async onExitInApp(): Promise<void> {
    if (!this._isRunOnEnterInApp) return;
    await runTimed('onExitInApp');
    ResMgr.instance.onExitInApp();
  }

  async onReconnectStart(): Promise<void> {
    await Game.ModelMgr.onReconnectStart();
    await Game.CtrlMgr.onReconnectStart();
  }

  /** One that throws must not keep the connection from being watched again. */
  async onReconnectEnd(success: boolean): Promise<void> {
    await settled(() => Game.ModelMgr.onReconnectEnd(success));
    await settled(() => Game.CtrlMgr.onReconnectEnd(success));
    if (!success) return;
    Game.playMusicOnReconnectEnd();
    await Game.ModelMgr.ModelTime.syncTimeByServer();
    AntiAddictionUtil.instance.checkAndShowPanelAntiAddictionTip();
  }

  async onReconnectEnd1(success: boolean): Promise<void> {
    await settled(() => Game.ModelMgr.onReconnectEnd1(success));
    await settled(() => Game.CtrlMgr.onReconnectEnd1(success));
  }
}

const runTimed = (hook: Exclude<keyof LifecycleHooks, `onReconnect${string}`>): Promise<void> =>
  timed(`game_${hook}`, async () => {
    await Game.ModelMgr[hook]();
    await Game.CtrlMgr[hook]();
  });

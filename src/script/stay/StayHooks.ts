/*
 * Passes the turns of a stay on to the models and then to the controllers. Each call is awaited,
 * so a controller's hook finds the models' hooks finished. Three flags on the instance choose
 * between first and repeated initialisation and hold back exits that had no entry. Reconnects go
 * to the managers directly, the other hooks through runTimed.
 */
import { BaseImpl } from '../../framework/base/BaseImpl';
import { AntiAddictionUtil } from '../AntiAddictionUtil';
import { Game } from '../Game';
import type { LifecycleHooks } from '../utils/AppMgrImpl';
import { ResMgr } from '../utils/ResMgr';
import { timed } from '../../framework/utils/timed';

/** Tells all models, and after them all controllers, how the game goes on. */
export abstract class StayHooks extends BaseImpl {
  static override readonly __cname: string = 'StayHooks';

  private _initGame = true;
  // Who has never entered has nothing to leave
  private _isRunOnEnterGame = false;
  private _isRunOnEnterInApp = false;

  async onInitGame(): Promise<void> {
    const hook = this._initGame ? 'onInitGame' : 'onInitGameAgain';
    // Lowered before the await, so a second call gets onInitGameAgain even if the first is still
    // running or has failed.
    this._initGame = false;
    await runTimed(hook);
  }

  async onEnterGame(): Promise<void> {
    // Raised before the hooks run, so an entry that breaks off halfway can still be left.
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

  async onReconnectEnd(success: boolean): Promise<void> {
    await Game.ModelMgr.onReconnectEnd(success);
    await Game.CtrlMgr.onReconnectEnd(success);
    // The hooks above hear of a failed reconnect too; what follows needs a connection that is
    // back.
    if (!success) return;
    Game.playMusicOnReconnectEnd();
    await Game.ModelMgr.ModelTime.syncTimeByServer();
    AntiAddictionUtil.instance.checkAndShowPanelAntiAddictionTip();
  }

  async onReconnectEnd1(success: boolean): Promise<void> {
    await Game.ModelMgr.onReconnectEnd1(success);
    await Game.CtrlMgr.onReconnectEnd1(success);
  }
}

/**
 * The hook's name also makes the label, such as game_onEnterGame.
 */
const runTimed = (hook: Exclude<keyof LifecycleHooks, `onReconnect${string}`> | 'onInitGameAgain'): Promise<void> =>
  timed(`game_${hook}`, async () => {
    await Game.ModelMgr[hook]();
    await Game.CtrlMgr[hook]();
  });

import { BaseImpl } from './base/BaseImpl';
import type { FWEventCenter } from './event/FWEventCenter';
import type { FairyExtends } from './fgui/FairyExtends';
import type { FairyMgr } from './fgui/FairyMgr';
import type { GamePanelMgr } from './gsm/GamePanelMgr';
import type { GameSceneMgr } from './gsm/GameSceneMgr';
import type { GameUIMgr } from './gsm/GameUIMgr';
import type { PoolMgr } from './pool/PoolMgr';
import type { Task } from './task/Task';

/**
 * Facade of the framework. Its static services work from the start; the singletons are there once the application has built
 * the one object.
 */
export class FW extends BaseImpl {
  static override readonly __cname: string = 'FW';

  static instance: FW;
  static PoolMgr: PoolMgr;
  static Task: Task;
  static FairyExtends: FairyExtends;
  static FairyMgr: FairyMgr;
  static EventCenter: FWEventCenter;
  static GameSceneMgr: GameSceneMgr;
  static GamePanelMgr: GamePanelMgr;
  static GameUIMgr: GameUIMgr;

  /** Names of classes whose updates are switched off, and "all_update" for the whole city. */
  static closeFunctionCode: string[] = [];

  /** Translation of a source text, or the text itself. Every text for the player passes through here. */
  static G_W(text: string): string {
    return text;
  }

  /** Measures how long something takes to load, under a key. */
  static setLoadTimeStart(_key: string): void {}
  static setLoadTimeEnd(_key: string): void {}
}

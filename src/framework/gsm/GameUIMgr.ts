import { FW } from '../FW';
import type { TaskQueue } from '../task/TaskQueue';
import type { ActivityClass, Given } from './classes';
import { GameActivityMgr } from './GameActivityMgr';
import type { GameUI } from './GameUI';
import { endActivity, startActivity } from './life';
import { forget, only } from '../base/only';

export type UIClass<T extends GameUI = GameUI> = ActivityClass<T, [taskQueue: TaskQueue]>;

/** The HUD, with one part of each class. */
export class GameUIMgr extends GameActivityMgr {
  static override readonly __cname: string = 'GameUIMgr';

  static get instance(): GameUIMgr {
    return only(GameUIMgr);
  }

  private readonly parts = new Map<string, GameUI>();
  /** Parts that are asked for and not there yet. */
  private readonly pending = new Map<string, Promise<GameUI | undefined>>();

  constructor() {
    super(GameActivityMgr.sortingOrderUI);
    this.gcomponent.isolated = true;
  }

  override destroy(): void {
    forget(this);
    super.destroy();
  }

  /** The part that is there or on its way, else a new one; only that gets the parameter. Nothing if it fails to start. */
  getOrAddGameUI<T extends GameUI>(uiClass: UIClass<T>, ...[param]: Given<T>): Promise<T | undefined> {
    const name = uiClass.__cname;
    let part = this.pending.get(name) as Promise<T | undefined> | undefined;
    if (!part) {
      part = this.taskQueue.queue(null, () => this.add(uiClass, param));
      this.pending.set(name, part);
    }
    return part;
  }

  getGameUI<T extends GameUI>(uiClass: UIClass<T>): T | undefined {
    return this.getGameUIByClassName(uiClass.__cname) as T | undefined;
  }

  getGameUIByClassName(className: string): GameUI | undefined {
    return this.parts.get(className);
  }

  removeGameUI<T extends GameUI>(uiClass: UIClass<T>): Promise<T | undefined> {
    return this.taskQueue.queue(this, () => this.remove(uiClass.__cname)) as Promise<T | undefined>;
  }

  removeGameUI2(part: GameUI): Promise<GameUI | undefined> {
    return this.taskQueue.queue(this, () => this.remove(part.className));
  }

  /** Queued one by one, so what runs on the queue itself must not wait for it. */
  async removeAllGameUI(): Promise<void> {
    // Parts that are still coming go, too
    await this.taskQueue.queue(null, () => {});
    for (let part; (part = this.parts.values().next().value);) await this.removeGameUI2(part);
  }

  /** Shows or hides each part; `setMgrVisible` does so with all at once and leaves theirs as it is. */
  setVisibleAll(visible: boolean): void {
    for (const part of this.parts.values()) part.setVisible(visible);
  }

  private async add<T extends GameUI>(uiClass: UIClass<T>, param: unknown): Promise<T | undefined> {
    const name = uiClass.__cname;
    let part = this.getGameUI(uiClass);
    if (!part && !this.destroyed) {
      const loading = `show_ui: ${name}`;
      FW.setLoadTimeStart(loading);
      part = await startActivity(() => {
        const made = new uiClass(this.taskQueue);
        this.gcomponent.addChild(made.container);
        return made;
      }, param);
      if (part) this.parts.set(name, part);
      FW.setLoadTimeEnd(loading);
    }
    this.pending.delete(name);
    return part;
  }

  private async remove(className: string): Promise<GameUI | undefined> {
    const part = this.parts.get(className);
    if (!part) return undefined;
    this.parts.delete(className);
    await endActivity(part);
    return part;
  }
}

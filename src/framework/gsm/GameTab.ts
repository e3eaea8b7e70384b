import { guarded } from '../../engine';
import type { Component } from '../../uikit';
import { settled } from '../base/result';
import type { TaskQueue } from '../task/TaskQueue';
import { GameActivtyWithTabMgr } from './GameActivtyWithTabMgr';
import type { TabParam } from './TabParam';

/**
 * A page of a view. It is started when it is first shown, and entered and exited with every switch. One without an address
 * may take a part of its owner's view as `com`.
 */
export abstract class GameTab extends GameActivtyWithTabMgr {
  static override readonly __cname: string = 'GameTab';

  isInit = false;
  /** It is the one shown. */
  isEnter = false;
  /** Set before the start: the tab takes care of its view itself. */
  notLoadCom = false;

  constructor(
    taskQueue: TaskQueue,
    readonly parent: GameActivtyWithTabMgr,
    readonly tabParam: TabParam,
  ) {
    super(taskQueue);
  }

  getComUrl(): string | undefined {
    return undefined;
  }

  /** Runs whenever it is switched to. */
  enter(_enterParam?: unknown, _firstTime?: boolean): void {}
  /** Runs whenever another tab is switched to, and before its end. */
  exit(_param?: unknown): void {}

  /** Awaited before `enter` and `exit`. */
  enterAsync?(enterParam?: unknown, firstTime?: boolean): Promise<unknown>;
  exitAsync?(param?: unknown): Promise<unknown>;

  override async initWrap(param?: unknown): Promise<void> {
    const url = this.notLoadCom ? undefined : this.getComUrl();
    if (url) this.com = await this.createViewCom(url);
    if (this.com) this.placeView(this.com);
    await super.initWrap(param);
    this.isInit = true;
  }

  /** Runs before `init`: the page lies over the whole view that it belongs to. */
  protected placeView(view: Component): void {
    const { container } = this;
    container.setSize(this.parent.com!.width, this.parent.com!.height);
    view.setSize(container.width, container.height);
    view.toParent(container).toCenter();
  }

  override async releaseWrap(): Promise<void> {
    this.isInit = false;
    await super.releaseWrap();
    this.removeThisViewCom();
  }

  override async enterWrap(enterParam: unknown, firstTime: boolean): Promise<void> {
    await super.enterWrap(enterParam, firstTime);
    await this.enterAsync?.(enterParam, firstTime);
    this.enter(enterParam, firstTime);
    this.isEnter = true;
    this.container.visible = true;
  }

  /** It gives way to the next tab whatever its hooks throw. */
  override async exitWrap(param?: unknown): Promise<void> {
    await settled(() => this.exitAsync?.(param));
    guarded(this.exit, this, param);
    this.isEnter = false;
    this.container.visible = false;
    await super.exitWrap();
  }

  /** Runs after its panel's. */
  becomeTop(_opened: boolean, _param?: unknown): void {}
  resignTop(): void {}

  removeThisViewCom(): void {
    if (this.getComUrl()) this.destroyViewCom();
  }
}

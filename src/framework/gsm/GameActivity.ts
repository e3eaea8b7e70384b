import { clock, guarded } from '../../engine';
import { Component } from '../../uikit';
import type { ViewAt } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { settled } from '../base/result';
import { stopListening } from '../event/listening';
import { PackageMgr } from '../packages/PackageMgr';
import type { TaskQueue } from '../task/TaskQueue';
import type { ViewOf } from './classes';

/**
 * Whatever has a life of its own on the screen: scenes, panels, tabs and parts of the HUD. Its manager puts the container
 * into a layer, starts it with `initWrap` and ends it with `releaseWrap` and `destroy`.
 *
 * Subclasses say by the types of `getComUrl` and `init` which view they have and what they are opened with:
 * `getComUrl() { return 'ui://shop1/组件_商店' as const; }` lets `com` know its children.
 */
export abstract class GameActivity extends BaseImpl {
  static override readonly __cname: string = 'GameActivity';

  /** Holds all that the activity shows, the view too once `init` has put it there. */
  readonly container = new Component();
  private view: Component | undefined;

  constructor(readonly taskQueue: TaskQueue) {
    super();
    this.container.name = this.className;
    this.container.displayObject!.label = this.className;
  }

  /** Address of its view. */
  abstract getComUrl(): string | undefined;
  /** Runs once, with the parameter it was opened with. */
  abstract init(param?: unknown): void;
  /** Runs at its end; the view is still there, but timers and `destroyed` say that it is over. */
  release(_param?: unknown): void {}

  /** Awaited before `init` and `release`. */
  initAsync?(param?: unknown): Promise<unknown>;
  releaseAsync?(param?: unknown): Promise<unknown>;

  /** Its view, there from before `init` until after `release`. */
  get com(): ViewOf<ReturnType<this['getComUrl']>> {
    return this.view as ViewOf<ReturnType<this['getComUrl']>>;
  }
  set com(com: Component | undefined) {
    this.view = com;
  }

  override destroy(): void {
    clock.clearAll(this);
    this.container.dispose();
    this.view = undefined;
    super.destroy();
  }

  async initWrap(param?: unknown): Promise<void> {
    this.log('initWrap');
    await this.initAsync?.(param);
    this.init(param);
  }

  /** A hook that throws is reported, and the rest of the release goes on. */
  async releaseWrap(param?: unknown): Promise<void> {
    this.destroying = true;
    this.destroyed = true;
    clock.clearAll(this);
    stopListening(this);
    await settled(() => this.releaseAsync?.(param));
    guarded(this.release, this, param);
  }

  setVisible(visible: boolean): void {
    this.container.visible = visible;
  }

  isVisible(): boolean {
    return this.container.visible;
  }

  /** Calls `updateLoop` every so many milliseconds. */
  startLoop(interval: number): void {
    clock.loop(interval, this, this.updateLoop);
  }

  stopLoop(): void {
    clock.clear(this, this.updateLoop);
  }

  updateLoop(): void {}

  /** Calls `updateFrameLoop` every so many frames. */
  startFrameLoop(frames = 1): void {
    clock.frameLoop(frames, this, this.updateFrameLoop);
  }

  stopFrameLoop(): void {
    clock.clear(this, this.updateFrameLoop);
  }

  /** For testers who want to see a scene at a lower frame rate. */
  startTestFrameLoop(frames: number): void {
    this.startFrameLoop(frames);
  }

  updateFrameLoop(): void {}

  /** A view from the pool, else a new one. */
  async createViewCom<A extends string>(url: A | undefined): Promise<ViewAt<A> | undefined> {
    if (!url) {
      this.error('createViewCom url null');
      return undefined;
    }
    this.log(url);
    return PackageMgr.instance.getOrCreateCom(url);
  }

  /** Gives the view back to the pool. */
  recoverViewCom(): void {
    const { view } = this;
    this.view = undefined;
    if (view) PackageMgr.instance.returnToPool2(view);
    else this.error('recoverViewCom null');
  }

  destroyViewCom(): void {
    const { view } = this;
    this.view = undefined;
    if (view) view.dispose();
    else this.error('destroyViewCom null');
  }
}

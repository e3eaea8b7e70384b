import { BaseImpl } from '../../framework/base/BaseImpl';
import type { NamedClass } from '../../framework/base/BaseImpl';
import { settled } from '../../framework/base/result';

/** What a model or controller may do as the game goes on. Whoever comes after it waits until it is done. */
export interface LifecycleHooks {
  /** Once, before the first role logs in. */
  onInitGame?(): unknown;
  /** The caches hold the role's state. */
  onEnterGame?(): unknown;
  onExitGame?(): unknown;
  /** The first scene is shown. */
  onEnterInApp?(): unknown;
  onExitInApp?(): unknown;
  onReconnectStart?(): unknown;
  /** Told whether the connection to the home server is there again. */
  onReconnectEnd?(success: boolean): unknown;
  /** The same for the cross server. */
  onReconnectEnd1?(success: boolean): unknown;
}

export type GameModule = BaseImpl & LifecycleHooks;

/** A class with one instance, which it makes when it is first asked for. */
export interface ModuleClass<M extends GameModule = GameModule> extends NamedClass {
  readonly instance: M;
}

/**
 * Keeps models or controllers, and runs each hook over all of them in the order in which they came. One that throws is
 * reported, and holds up neither the others nor the player.
 */
export class GameMgrImpl extends BaseImpl {
  static override readonly __cname: string = 'GameMgrImpl';

  readonly tlModule: GameModule[] = [];
  private readonly uninitialised = new Set<GameModule>();

  addModule(module: GameModule): void {
    this.tlModule.push(module);
  }

  onInitGame(): Promise<void> {
    return this.runAll((module) => this.initialise(module));
  }

  /** Gives those another chance whose `onInitGame` has thrown. */
  onInitGameAgain(): Promise<void> {
    return this.runAll((module) => this.uninitialised.has(module) && this.initialise(module));
  }

  private async initialise(module: GameModule): Promise<void> {
    this.uninitialised.add(module);
    await module.onInitGame?.();
    this.uninitialised.delete(module);
  }

  onEnterGame(): Promise<void> {
    return this.runAll((module) => module.onEnterGame?.());
  }

  onExitGame(): Promise<void> {
    return this.runAll((module) => module.onExitGame?.());
  }

  onEnterInApp(): Promise<void> {
    return this.runAll((module) => module.onEnterInApp?.());
  }

  onExitInApp(): Promise<void> {
    return this.runAll((module) => module.onExitInApp?.());
  }

  onReconnectStart(): Promise<void> {
    return this.runAll((module) => module.onReconnectStart?.());
  }

  onReconnectEnd(success: boolean): Promise<void> {
    return this.runAll((module) => module.onReconnectEnd?.(success));
  }

  onReconnectEnd1(success: boolean): Promise<void> {
    return this.runAll((module) => module.onReconnectEnd1?.(success));
  }

  /** A module that comes meanwhile has its turn too. */
  private async runAll(hook: (module: GameModule) => unknown): Promise<void> {
    for (let i = 0; i < this.tlModule.length; i++) await settled(() => hook(this.tlModule[i]!));
  }
}

/*
 * Swaps scenes on the task queue: the running one is ended and announced as destroyed, then the
 * new one is built, started and announced as loaded. Between those two points no scene is held, so
 * lookups find nothing while a scene is still starting. Beside the scenes it keeps a map of named
 * layers, each opened at its first use and closed when the manager is destroyed. It also looks up
 * a view by class name across panels, HUD and scene.
 */
import { Root } from '../../uikit';
import type { Component } from '../../uikit';
import { EventProxy } from '../event/EventProxy';
import { FW } from '../FW';
import type { TaskQueue } from '../task/TaskQueue';
import type { ActivityClass, Given } from './classes';
import { UIEventMgr } from './UIEventMgr';
import type { GameActivity } from './GameActivity';
import { GameActivityMgr } from './GameActivityMgr';
import type { GameScene } from './GameScene';
import { closeLayer, emptyLayer, openLayer } from './layer';
import { endActivity, startActivity } from './life';
import { forget, only } from '../base/only';

export enum GameSceneMgrEventType {
  eventLoadScene,
  eventDestroyScene,
}

/** Class names of the scene that comes and of the one that was there before. */
type SceneNames = [coming?: string, former?: string];

export interface GameSceneMgrEvents {
  [GameSceneMgrEventType.eventLoadScene]: SceneNames;
  /**
   * Both names are undefined when a scene is destroyed with no other to follow.
   */
  [GameSceneMgrEventType.eventDestroyScene]: SceneNames;
}

export type SceneClass<T extends GameScene = GameScene> = ActivityClass<T, [taskQueue: TaskQueue]>;

/** Runs one scene at a time, and has the layers that lie above all views. */
export class GameSceneMgr extends GameActivityMgr {
  static override readonly __cname: string = 'GameSceneMgr';

  static get instance(): GameSceneMgr {
    return only(GameSceneMgr);
  }

  readonly eventProxy = new EventProxy<GameSceneMgrEvents>();
  private scene: GameScene | undefined;
  private readonly layers = new Map<string, Component>();

  constructor() {
    super(GameActivityMgr.sortingOrderScene);
  }

  override destroy(): void {
    forget(this);
    for (const layer of this.layers.values()) closeLayer(layer);
    this.eventProxy.destroy();
    super.destroy();
  }

  /** For toasts and tips. */
  get topRoot(): Component {
    // The layers differ only in name and sorting order; this one has the highest number of them.
    return this.layer('topRoot', 999_999);
  }
  get netTipRoot(): Component {
    return this.layer('netTipRoot', 999_998);
  }
  /** For the clouds between city and world. */
  get cloudTipRoot(): Component {
    return this.layer('cloudTipRoot', 999_997);
  }
  get topRootFlyRes(): Component {
    return this.layer('topRootFlyRes', 999_988);
  }
  get scrollNoticeRoot(): Component {
    return this.layer('scrollNoticeRoot', 999_987);
  }
  get loadingRoot(): Component {
    return this.layer('loadingRoot', 999_977);
  }
  get guideRoot(): Component {
    return this.layer('guideRoot', 999_955, emptyLayer);
  }

  getGRoot(): Root {
    return Root.instance;
  }

  /** Ends the running scene before it makes the next one. Nothing comes of a scene that fails to start. */
  loadGameScene<T extends GameScene>(sceneClass: SceneClass<T>, ...[param]: Given<T>): Promise<T | undefined> {
    // Loading the class that already runs is no shortcut: that scene is ended and a new one is
    // made.
    return this.taskQueue.queue(this, () => this.change(sceneClass, param));
  }

  destroyGameScene(): Promise<GameScene | undefined> {
    return this.taskQueue.queue(null, () => this.endScene());
  }

  getRunningGameScene(): GameScene | undefined {
    return this.scene;
  }

  getGameSceneByName(name: string): GameScene | undefined {
    // The match is on the exact class name, so asking for a base class does not find a scene of a
    // subclass.
    return this.scene?.className === name && !this.scene.destroyed ? this.scene : undefined;
  }

  getGameSceneByClass<T extends GameScene>(sceneClass: SceneClass<T>): T | undefined {
    return this.getGameSceneByName(sceneClass.__cname) as T | undefined;
  }

  /** The view of a class name that a player sees: a panel, else a part of the HUD, else the scene. */
  searchGameActivity(name: string): GameActivity | undefined {
    const panel = FW.GamePanelMgr.getGamePanelByClassName(name);
    if (panel) return panel;
    const part = FW.GameUIMgr.getGameUIByClassName(name);
    // A hidden part does not end the search; the scene is still compared with the name.
    if (part?.isVisible()) return part;
    return this.scene?.className === name ? this.scene : undefined;
  }

  private async change<T extends GameScene>(sceneClass: SceneClass<T>, param: unknown): Promise<T | undefined> {
    const name = sceneClass.__cname;
    const loading = `show_scene: ${name}`;
    FW.setLoadTimeStart(loading);
    // Calls `endScene` directly, because this already runs on the queue and would wait for itself
    // if it awaited `destroyGameScene`.
    const former = await this.endScene(name);
    const scene = await startActivity(() => {
      const made = new sceneClass(this.taskQueue);
      made.container.isolated = true;
      this.gcomponent.addChild(made.container);
      return made;
    }, param);
    this.scene = scene;
    // A failed start leaves no scene and sends no load event, though the destroy event for the
    // former scene has already gone out. On the first load the former name is undefined.
    if (scene) this.eventProxy.dispatchEvent(GameSceneMgrEventType.eventLoadScene, name, former?.className);
    FW.setLoadTimeEnd(loading);
    return scene;
  }

  private async endScene(coming?: string): Promise<GameScene | undefined> {
    const { scene } = this;
    if (!scene) return undefined;
    // Cleared before the wait, so that nobody is handed a scene that is being ended.
    this.scene = undefined;
    await endActivity(scene);
    // Must follow the end of the scene: `offAll` keeps a listener while its object is still on the
    // root or its caller is alive.
    UIEventMgr.instance.offAll();
    // From city to world this sends both names; with no coming scene, `coming &&` makes the second
    // undefined too.
    this.eventProxy.dispatchEvent(GameSceneMgrEventType.eventDestroyScene, coming, coming && scene.className);
    return scene;
  }

  private layer(name: string, sortingOrder: number, open = openLayer): Component {
    let layer = this.layers.get(name);
    if (!layer) this.layers.set(name, (layer = open(name, sortingOrder)));
    return layer;
  }
}

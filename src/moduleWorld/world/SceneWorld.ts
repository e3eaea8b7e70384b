import { EventCenterEventType } from '../../script/controller/EventCenter';
import { AppGameScene } from '../../script/base/AppGameScene';
import { Game } from '../../script/Game';
import { World } from './World';

declare module '../../script/controller/EventCenter' {
  interface Payloads {
    /** Whether the map of the world is shown. */
    [EventCenterEventType.updateWorldSceneVisible]: [visible: boolean];
  }
}

/** Shows the map of the world, which lies below all scenes. */
export class SceneWorld extends AppGameScene {
  static override readonly __cname: string = 'SceneWorld';

  override async initWrap(param?: unknown): Promise<void> {
    await super.initWrap(param);
    this.container.visible = false;
    const world = World.getOrCreate();
    await world.init();
    // The player may have left
    if (!world.destroyed) this.setVisible(true);
  }

  init(): void {}

  override release(): void {
    this.setVisible(false);
  }

  override setVisible(visible: boolean): void {
    if (visible) {
      void Game.ModelMgr.ModelTime.syncTimeByServer();
      this.startFrameLoop();
    } else this.stopFrameLoop();
    World.instance?.setVisible(visible);
    Game.dispatchEvent(EventCenterEventType.updateWorldSceneVisible, visible);
  }

  override isVisible(): boolean {
    return !!World.instance?.isVisible();
  }

  override updateFrameLoop(): void {
    World.instance?.updateFrameLoop();
  }
}

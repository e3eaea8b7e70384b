/*
 * Sets `later.world.checkLoadScene` when it is loaded, so that entering the world shows a plain
 * meadow with an `EmptyMap` as its view. The scene puts that view in place in `init` and takes it
 * away in `release`.
 */
import { FW } from '../../../framework/FW';
import { AppGameScene } from '../../base/AppGameScene';
import { Game } from '../../Game';
import { later } from '../../later';
import { watchDeparture } from '../../stay/leaving';
import { EmptyMap } from './EmptyMap';
import { showMyCity } from './WorldView';

/** A meadow lies where the world will be. */
class SceneWorld extends AppGameScene {
  static override readonly __cname: string = 'SceneWorld';

  override getComUrl() {
    return 'ui://sj_build_plain/组件_草地' as const;
  }

  override async initAsync(): Promise<void> {
    this.com = await this.createViewCom(this.getComUrl());
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
    later.world.view = new EmptyMap();
  }

  override release(): void {
    later.world.view = undefined;
    this.recoverViewCom();
  }
}

later.world.checkLoadScene = async (x, y) => {
  await Game.CtrlMgr.CtrlUI.changeScene(
    'checkLoadSceneGoWorld',
    () => Game.onWorld,
    async () => {
      const isLeft = watchDeparture();
      await FW.GamePanelMgr.removeAllGamePanelEx(['PanelMainWorldChange']);
      // The player may leave during either await, so `isLeft` is asked after both; otherwise the
      // world's UI would come up although he has gone.
      if (!isLeft()) await FW.GameSceneMgr.loadGameScene(SceneWorld);
      if (isLeft()) return;
      await Game.CtrlMgr.CtrlUI.setWorldUI();
      showMyCity();
    },
  );
  // Comes after `showMyCity`, which would otherwise move the camera away again. A coordinate of 0
  // counts as given.
  if (x !== undefined && y !== undefined) later.world.view?.cameraAtGridPos(x, y);
};

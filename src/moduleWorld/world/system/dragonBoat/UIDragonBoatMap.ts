import { FW } from '../../../../framework/FW';
import { AppGameUI } from '../../../../script/base/AppGameUI';
import { worldView } from '../../../../script/controller/hud/WorldView';
import { Game } from '../../../../script/Game';

/** Milliseconds after which the frame follows the camera. */
const PAUSE = 200;
/** Pixels by which it is larger than what it stands for, so that it can be seen. */
const MORE = 10;

/** The whole map in small, while the player rides his boat around it. */
export class UIDragonBoatMap extends AppGameUI {
  static override readonly __cname: string = 'UIDragonBoatMap';

  private worldX: number | undefined;
  private worldY: number | undefined;

  getComUrl() {
    return 'ui://worldDragonBoat/组件_龙舟_雷达' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
    this.updateLoop();
    this.startLoop(PAUSE);
  }

  override updateLoop(): void {
    if (!Game.ModelMgr.ModelWorldDragonBoat.isOnDragonBoat) {
      this.stopLoop();
      void FW.GameUIMgr.removeGameUI(UIDragonBoatMap);
      return;
    }
    const world = worldView();
    if (!world || (world.worldX === this.worldX && world.worldY === this.worldY)) return;
    const { useHeight, useWidth, worldScale, worldX, worldY } = world;
    this.worldX = worldX;
    this.worldY = worldY;
    const map = this.com.tm('组件_雷达');
    // Pixels of the small map for one on the screen
    const across = map.width / (useWidth * worldScale);
    const down = map.height / (useHeight * worldScale);
    const frame = map.tm('范围');
    frame.setSize(Math.floor(this.com.width * across) + MORE, Math.floor(this.com.height * down) + MORE);
    frame.setXY(-worldX * across - MORE / 2, -worldY * down - MORE / 2);
  }
}

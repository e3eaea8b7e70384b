import { FW } from '../../../../framework/FW';
import type { WorldBuildFaceAni } from '../../../../script/controller/WorldBuildFace/WorldBuildFaceAni';
import { Game } from '../../../../script/Game';
import type { Component } from '../../../../uikit';
import type { SystemWorldDragonBoat } from './SystemWorldDragonBoat';

const NAME = 'ui://world/组件_世界_名字';
const ENVOY = 2101;
/** Pixels below the middle of their cells. */
const NAME_BELOW = 20;

/** They watch the race from fixed places, as long as the player takes part. */
export class Envoys {
  private readonly faces: WorldBuildFaceAni[] = [];
  private readonly names: Component[] = [];

  constructor(private readonly system: SystemWorldDragonBoat) {}

  show(cells: readonly (readonly [gx: number, gy: number])[]): void {
    const layer = this.system.getGCompont()!;
    for (const [i, [gx, gy]] of cells.entries()) {
      const { x, y } = this.system.ecs.getMapPosByGridPos(gx, gy);
      const face = Game.CtrlMgr.CtrlWorldBuildFace.getFromPool(ENVOY);
      face.updateXY(x, y);
      layer.addChild(face.container);
      face.play();
      this.faces.push(face);
      const name = FW.PackageMgr.getOrCreateCom2(NAME);
      if (!name) continue;
      name.tm('name').text = FW.G_W('龙舟使者{0}号', i + 1);
      name.setXY(x, y + NAME_BELOW);
      this.names.push(layer.addChild(name));
    }
  }

  hide(): void {
    for (const face of this.faces.splice(0)) Game.CtrlMgr.CtrlWorldBuildFace.returnToPool(face);
    for (const name of this.names.splice(0)) FW.PackageMgr.returnToPool2(name);
  }
}

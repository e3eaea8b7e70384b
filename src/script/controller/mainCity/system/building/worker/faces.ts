/*
 * Draws a building as one still picture inside two nested containers. Callers get a face from
 * buildFaces, move it with updateXY and hand it back when done; nothing is reused, as each request
 * makes a new face and each return disposes of it.
 */
import { Component, Loader } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import { RefGame } from '../../../../../ref/RefGame';

/** Still pictures, until moving ones are there. */
export class StillFace {
  readonly container = new Component();
  readonly playObj = new Component();
  playFaceObj: Component | undefined;

  constructor(refId: number, level: number) {
    const picture = new Loader();
    const cells = Game.RefMgr.RefGoods.getRef(refId)?.rangeX ?? 1;
    // The size is known only after loading. The picture is then centred, its lower edge 44 pixels
    // per cell below the origin: 2 cells and a height of 200 give y = -112.
    picture.on('resize', null, () => picture.setXY(-picture.width / 2, cells * 44 - picture.height));
    picture.url = RefGame.resPath + (Game.RefMgr.getBuildingZhuChengImage(refId, level) ?? '').replace(RefGame.resPath, '');
    this.playObj.addChild(picture);
    this.container.addChild(this.playObj);
  }

  play(): void {}
  updateXY(x: number, y: number): void {
    this.container.setXY(x, y);
  }
}
export type BuildFace = StillFace;
export const buildFaces = {
  getFromPool: (refId: number, level = 1, _isDamaged = false, _isPresent = false) => new StillFace(refId, level),
  returnToPool: (face: StillFace) => face.container.dispose(),
};

import type { ShapeAt } from '../../../uikit';
import { Game } from '../../Game';
import type { Classes } from '../ViewMgr';
import { FaceCell } from './FaceCell';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_建筑_世界': ViewBuildWorldItem;
  }
}

export enum ViewBuildWorldItemShowType {
  /** In the middle of the search for what is on the map. */
  explorer_center,
}

/** Something that stands on the map of the world. */
export class ViewBuildWorldItem extends FaceCell<ShapeAt<'ui://common/组件_通用_建筑_世界'>> {
  /** `params` say what else its face needs, such as the looks of a player's city. */
  updateByRefId(worldType: number, showType?: ViewBuildWorldItemShowType, params?: object): void {
    const face = this.showFace(Game.CtrlMgr.CtrlWorldBuildFace, worldType, { noUseRefScale: true, params });
    face.showType = showType;
    face.play();
  }

  /** A file below the folder of public pictures. */
  updateByUrl(file: string): void {
    this.resetItem();
    this.showPicture(file);
  }

  updateScale(worldType: number): void {
    this.setScale(Game.ModelMgr.ModelWorldItem.getWorldTypeScaleShowInPanel(worldType));
  }
}

export const classes: Classes = { 'ui://common/组件_通用_建筑_世界': ViewBuildWorldItem };

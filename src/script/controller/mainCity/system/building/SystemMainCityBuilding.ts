import type { UIObject } from '../../../../../uikit';
import type { CmdBaseBuilding } from '../../../../../netProto/messages';
import { ComMainCityBuilding } from '../../com/ComMainCityBuilding';
import { SystemMainCityBase } from '../../SystemMainCityBase';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import { SubMainCityBuildBase } from './worker/SubMainCityBuildBase';
import { DecorationMenus } from './DecorationMenus';
import { DragFeedback } from './DragFeedback';
import { Harvests } from './Harvests';
import { Merges } from './Merges';
import { Moves } from './Moves';
import { Muster } from './Muster';

interface Point {
  readonly x: number;
  readonly y: number;
}

interface Guide {
  readonly refId: number;
  readonly level: number;
  readonly guideType?: string;
  readonly gotoId?: number;
  readonly gotoHelp?: number;
  readonly isTimeout?: number;
}

/** Buildings, soldiers and decorations of the city. */
export class SystemMainCityBuilding extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityBuilding';

  // Layers
  static readonly moveDustEffectFlag = 'moveDust';
  static readonly buildMoveFlag = 'zorderBuildMove';
  static readonly buildStatusFlag_img = 'buildStatusFlag_img';
  static readonly buildStatusFlag_progress = 'buildStatusFlag_progress';
  static readonly buildingInfoFlag = 'buildingInfoFlag';
  static readonly buildingTopHandleFlag = 'buildingTopHandleFlag';
  static readonly buildingLongPressFlag = 'buildingLongPressFlag';
  static readonly showProductSoldierFlag = 'showProductSoldierFlag';
  static readonly showHarvestGoldFlag = 'zorderHarvestGold';

  readonly moves = new Moves(this);
  readonly merges = new Merges(this);
  readonly feedback = new DragFeedback(this);
  readonly menus = new DecorationMenus(this);
  readonly harvests = new Harvests(this);
  readonly muster = new Muster(this);

  /** All rows, as of the last slow frame. */
  tlCmdBaseBuilding: readonly CmdBaseBuilding[] = [];

  override getComOfInterest(): [typeof ComMainCityBuilding] {
    return [ComMainCityBuilding];
  }
  override getSubConstructor(_entity: EntityMainCityBuilding): typeof SubMainCityBuildBase {
    return SubMainCityBuildBase;
  }

  /** Stands at a fixed place beside the grid. */
  isFxiBuild(_entityId: string): boolean {
    return false;
  }
  getFixBuildPos(_refId: number): Point | undefined {
    return undefined;
  }
  /** Tells when a building that is still missing may be repaired, if the tap hits its place. */
  chekTouchTempFixBuild(_stageX: number, _stageY: number): boolean {
    return false;
  }
  resetFixBuideData(): void {}
  clearAllBuilding(): void {}
  setGuideBuild(_guide: Guide): void {}
  getBuildingTopHandleBtn(_refId: number, _level: number): UIObject | undefined {
    return undefined;
  }
  /** A unit has just come, and its power is still to be shown. */
  isShowSoldierTips(_id: number): boolean {
    return false;
  }
  removeSoldierTipsId(_id: number): void {}
  clearSoldierTipsId(): void {}
  /** True once for what has been merged, repaired or won. */
  isHeChengBuild(_id: number): boolean {
    return false;
  }
  listenSoldierNew(_ids: readonly number[]): void {}
  fixBulidNew(_id: number): void {}
  updateBuildingEffectByRefIdAndId(_refId: number, _id: number, _on: boolean): void {}
  getBuildPosById(_id: number): Point | undefined {
    return undefined;
  }
  showSubBuildVisible(_entityId: string, _visible: boolean): void {}
  removeComposeEffect(_entityId: string): void {}
  /** The picture that stands for a building with a fixed place. */
  removeTmepBuildAin(_refId: number): void {}
}

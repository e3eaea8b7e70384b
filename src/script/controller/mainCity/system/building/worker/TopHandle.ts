import type { UIObject } from '../../../../../../uikit';
import type { SubMainCityBuildBase } from './SubMainCityBuildBase';

/** The control above a building: what it offers, and its buttons. */
export class TopHandle {
  constructor(protected readonly sub: SubMainCityBuildBase) {}

  /** Every third frame. */
  updateBuildingTopHandleVisible(_visible: boolean): void {}
  /** Every frame. */
  updateBuildeingTopHandlePos(_visible: boolean): void {}
  removeBuildingTopHandle(): void {}
  topHandleComFadeOut(_ms: number): void {}
  topHandleComIn(): void {}
  getBuildingTopHandleBtn(): UIObject | undefined {
    return undefined;
  }
  setGuideBuild(_guide: {
    readonly guideType?: string;
    readonly gotoId?: number;
    readonly gotoHelp?: number;
    readonly isTimeout?: number;
  }): void {}
  /** After a long press on it, or on one of its kind. */
  isShowDelete(): boolean {
    return false;
  }
  /** A long press on one of its kind counts for all. */
  isBatchHanelBuilding(): boolean {
    return false;
  }
}

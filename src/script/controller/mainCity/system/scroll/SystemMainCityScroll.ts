import type { TouchFSM } from '../../TouchState/TouchFSM';
import { SystemMainCityBase } from '../../SystemMainCityBase';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** The city's camera, and what fingers do to the city. */
export class SystemMainCityScroll extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityScroll';

  touchFSM: TouchFSM | undefined;

  cameraAtMapPos(_x: number, _y: number, _animate = false): void {}
  cameraAtGridPos(_gx: number, _gy: number, _animate = false): void {}
  isMoveing(): boolean {
    return false;
  }
  isMoveFinish(): boolean {
    return true;
  }
  /** Moves the map by stage pixels; answers how far it has gone in pixels of its own. */
  addPos(_dx: number, _dy: number): Point {
    return { x: 0, y: 0 };
  }
  setNodeScaleAni(_scale: number | undefined, _options?: { readonly isChangeScene?: boolean }): void {}
  switchToDefault(): void {}
  switchToCreate(): void {}
  switchToSelect(_entityId: string): void {}
  isCreateState(): boolean {
    return false;
  }
  guideSelectBuild(_what: { readonly refId: number; readonly level: number }): void {}
  guideSelectSoldier(_id: number, _isLongPress = false): boolean {
    return false;
  }
  isStartCameraToScaleFinish(): boolean {
    return true;
  }
}

import { BaseImpl } from '../../../framework/base/BaseImpl';
import { only } from '../../../framework/base/only';

/** What the player has selected, drags or presses in his city. The touch states write it, the systems read it in each frame. */
export class MainCitySelectData extends BaseImpl {
  static override readonly __cname: string = 'MainCitySelectData';

  static get instance(): MainCitySelectData {
    return only(MainCitySelectData);
  }

  selectEntityId: string | undefined;
  /** What the dragged item would change places with. */
  selectToId: string | undefined;
  /** Tapped in this frame, for its worker to answer. */
  clickEntityId: string | undefined;

  /** The selected item is dragged; the map stays where it is then. */
  isMove = false;
  /** How far it was dragged in this frame, in pixels of the map. */
  moveX = 0;
  moveY = 0;
  /** The touch state has changed in this frame. */
  changeState = false;
  /** The server hasn't answered yet what is to become of the selected item. */
  isBusy = false;

  longPressEntityId: string | undefined;
  longPressProgress = 0;
  readonly longPressProgressMax = 99;
  /** What has been pressed for long enough. */
  readonly longPressOKEntityData: { refId?: number | undefined; level?: number | undefined; entityId?: string | undefined } = {};

  /** Nobody wants any more what the last long press offers. */
  endLongPress(): void {
    Object.assign(this.longPressOKEntityData, { refId: undefined, level: undefined, entityId: undefined });
  }
}

/*
 * Passes touches to the menu for new things. A press inside the menu sets `isTouchInMenu`, moves
 * reach the menu only while that is set, and the end of the touch clears it. Entering drops the
 * selection and the long press; leaving removes the menu.
 */
import { Game } from '../../../Game';
import type { SystemCreateBuilding } from '../system/createBuilding/SystemCreateBuilding';
import type { Touch } from './TouchFSM';
import { TouchFSMStateBase } from './TouchFSMStateBase';

/** The menu with which new things are placed is shown. */
export class TouchFSMCreate extends TouchFSMStateBase {
  static override readonly __cname: string = 'TouchFSMCreate';

  /**
   * Looked up afresh on each use and undefined while the menu can't work, so presses and moves
   * then pass it by.
   */
  private get menu(): SystemCreateBuilding | undefined {
    const { createBuilding } = this.city;
    return createBuilding?.isCanWork() ? createBuilding : undefined;
  }

  override onEnter(): void {
    this.data.longPressEntityId = undefined;
    this.resetSelectData();
    this.data.changeState = true;
  }

  /** The menu goes, and the list of what can be built too, unless something wants that once more. */
  override onExit(): void {
    this.city.createBuilding?.removeCreateBuildingMenu();
    const { panel } = Game.CtrlMgr.CtrlBuildingBuild;
    if (!panel || panel.isCanRemovePanelBuildingBuild) void this.city.creation.removePanelBuildingBuild();
    else panel.isCanRemovePanelBuildingBuild = true;
  }

  override touchBegin(touch: Touch): void {
    super.touchBegin(touch);
    const { menu } = this;
    // Once set, the mark stays until the touch ends, even if the finger slides out of the menu.
    if (menu && !menu.isTouchInMenu) menu.isTouchInMenu = menu.isClickMenu(touch.x!, touch.y!);
  }

  override touchMove(touch: Touch): void {
    super.touchMove(touch);
    if (!this.menu?.isTouchInMenu) return;
    this.menu.updateCreateBuildingMenu(touch.x!, touch.y!);
    // Keeps the map still while the menu is dragged.
    this.data.isMove = true;
  }

  override touchEnd(touch: Touch): void {
    super.touchEnd(touch);
    // Goes past `menu` on purpose: the mark has to be cleared even if the menu has stopped working
    // during the touch.
    if (this.city.createBuilding) this.city.createBuilding.isTouchInMenu = false;
    this.data.isMove = false;
  }

  /** After a tap elsewhere. */
  doReteturnCamera(): void {
    const { comCreateBuildingMenu: com, isTouchInMenu } = this.menu ?? {};
    if (com && !isTouchInMenu) this.city.cameraAtMapPos(com.x, com.y, true);
  }

  protected override isLongPressState(): boolean {
    return false;
  }
}

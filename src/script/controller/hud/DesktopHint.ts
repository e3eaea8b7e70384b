import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import { miniGame } from '../../../framework/sdk/miniGame';
import type { Component } from '../../../uikit';

/** How the host has launched the game: from the device's desktop, where it lies already. */
const FROM_DESKTOP = 1023;
/** Below the host's own menu: pixels from the right edge, and from the top on a square screen. */
const FROM_RIGHT = 280;
const FROM_TOP = 45;
const ORDER = 999;

/** Tells players on mini-game hosts that the game can lie on their desktop. */
export class DesktopHint {
  private view: Component | undefined;

  show(): void {
    if (!EngineUtil.onQQOrWxGame || this.view) return;
    const { system, scene } = miniGame()?.facts ?? {};
    if (!system?.includes('Android') || !scene || scene === FROM_DESKTOP) return;
    this.view = FW.PackageMgr.getOrCreateCom2('ui://main/组件_添加桌面提示');
    if (!this.view) return;
    const root = FW.GameSceneMgr.getGRoot();
    root.addChild(this.view);
    this.view.setXY(root.width - FROM_RIGHT, (root.height / root.width) * FROM_TOP);
    this.view.sortingOrder = ORDER;
  }

  hide(): void {
    if (this.view) FW.PackageMgr.returnToPool2(this.view);
    this.view = undefined;
  }
}

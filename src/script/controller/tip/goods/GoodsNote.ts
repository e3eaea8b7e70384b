import { stage } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { Component } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';

/** Pixels between the note and what it tells about, and between its last line and the end of the screen. */
const ABOVE = 20;
const MARGIN = 70;

/** Above what begins at `y`, and within a screen of some height. */
export function placeNote(note: Component, y: number, height: number): void {
  note.y = Math.max(0, Math.min(y - ABOVE, height - MARGIN - note.height));
}

/** A note beside something small that the player has tapped. The next tap closes it. */
export abstract class GoodsNote extends AppGamePanelUsePool {
  static override readonly __cname: string = 'GoodsNote';

  override isIgnoreCloseToBecomeTopOther = true;
  // It lies above whatever opens it
  override isSetTop = !!FW.GamePanelMgr.getRunningGamePanel()?.isSetTop;

  getPoolUrl() {
    return 'ui://common/组件_通用_物品提示' as const;
  }

  /** `y` is where on the stage that begins. */
  protected tell(name: string, desc: string, y: number, isByChance = false): void {
    const { com } = this;
    const note = com.tm('组件_提示');
    com.toFullCenter();
    note.tm('组件_通用_物品').notShowTips = true;
    note.tmc('随机').isOn = isByChance;
    note.tm('文本_名字').text = name;
    note.tm('文本_内容').text = desc;
    placeNote(note, y, com.height);
    com.setClick(this, this.closePanel);
    stage.fingers.ignoreSecondTap();
    com.getTransition('t0').play();
  }
}

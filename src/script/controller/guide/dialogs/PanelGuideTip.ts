import { stage } from '../../../../engine';
import type { UIObject } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { areaOf } from '../Marker';

export interface GuideTip {
  /** Above it with the type "top", else below, wherever there is room for that. */
  readonly tip: { readonly desc: string; readonly type?: string };
  /** What it is about. */
  readonly com: UIObject;
}

/** Pixels around the words. */
const GAP = 16;

/** Words beside something that is framed, until the player has read them. */
export class PanelGuideTip extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGuideTip';

  private about!: GuideTip;

  getPoolUrl() {
    return 'ui://guide/组件_新手引导_提示' as const;
  }

  init(about: GuideTip): void {
    this.hasBackground = false;
    this.com.tm('按钮_继续').setClick(this, this.closePanel);
    this.show(about);
    this.startFrameLoop();
  }

  /** Other words take the place of these. */
  override becomeTop(isOpened: boolean, about?: GuideTip): void {
    if (!isOpened && about) this.show(about);
  }

  private show(about: GuideTip): void {
    this.about = about;
    this.com.tm('组件_文本', 'title').text = Game.ModelMgr.ModelGuide.getTextByKey(about.tip.desc);
    this.updateFrameLoop();
  }

  /** Once that has gone, the words stay where they are. */
  override updateFrameLoop(): void {
    const { com: target, tip } = this.about;
    if (!target.onStage) return;
    const { height, width, x, y } = areaOf(target);
    const [right, bottom] = [stage.width - this.com.width - GAP, stage.height - this.com.height - GAP];
    const [above, below] = [y - this.com.height - GAP, y + height + GAP];
    const top = (tip.type === 'top' && above >= GAP) || below > bottom ? above : below;
    const left = x + (width - this.com.width) / 2;
    const place = this.container.globalToLocal(Math.max(GAP, Math.min(left, right)), Math.max(GAP, Math.min(top, bottom)));
    this.com.setXY(place.x, place.y);
  }
}

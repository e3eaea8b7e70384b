import { PanelFloatWindow } from '../../script/controller/common/floating/PanelFloatWindow';
import type { Target } from '../../script/controller/common/floating/placing';
import { renews } from '../../script/utils/renews';

/** Tells the player's points in full. */
export class PanelCommanderResTips extends PanelFloatWindow {
  static override readonly __cname: string = 'PanelCommanderResTips';
  override isIgnoreCloseToBecomeTopOther = true;

  getPoolUrl() {
    return 'ui://commander/组件_最强指挥官_积分提示' as const;
  }

  override init(target: Target & { readonly words: string }): void {
    this.body.tm('title').text = target.words;
    super.init(target);
    // They were yesterday's
    renews(this, this.closePanel);
  }
}

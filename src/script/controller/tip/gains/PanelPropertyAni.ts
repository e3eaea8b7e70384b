import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { iconOf } from './icons';

export interface Burst {
  readonly x: number;
  readonly y: number;
  /** A key of `RefPlayerPropertyKey`. */
  readonly key: string;
}

const ICONS = ['n1', 'n2', 'n3', 'n4', 'n5', 'n6'] as const;

/** Icons of what was won spring up and are gone. */
export class PanelPropertyAni extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPropertyAni';
  override isIgnoreCloseToBecomeTopOther = true;
  override hasBackground = false;
  override isIgnorePanel = true;

  getPoolUrl() {
    return 'ui://common/组件_资源_爆' as const;
  }

  init(_burst: Burst): void {}

  /** Asked for again it plays at the new place. */
  override becomeTop(_opened: boolean, burst?: Burst): void {
    if (!burst) return;
    const { com } = this;
    com.setXY(burst.x, burst.y);
    for (const name of ICONS) {
      const icon = com.tm(name);
      icon.tm('n0').icon = iconOf(burst.key);
      icon.getTransition('t0').play(name === 'n1' ? () => void this.closePanel() : undefined);
    }
  }

  override playOpenMusic(): void {}
  override playCloseMusic(): void {}
}

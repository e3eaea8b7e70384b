/*
 * Three panels that differ only in their layout and announce one function each. Their common base
 * binds the closing button, and the transitions come from GainPanel.
 */
import { GainPanel } from './GainPanel';

/** Tells of a function that the player can use from now on. */
abstract class NewFunction extends GainPanel {
  static override readonly __cname: string = 'NewFunction';

  /**
   * The union names each layout that is allowed, so a further panel has to add its own here before
   * it compiles.
   */
  abstract override getPoolUrl(): `ui://getNewSoldier/${'组件_解锁快速合成' | '组件_解锁删除' | '组件_解锁士兵集合'}`;

  init(): void {
    this.com.tm('按钮_确定').setClick(this, this.closePanel);
  }
}

export class PanelNewQuickCompose extends NewFunction {
  static override readonly __cname: string = 'PanelNewQuickCompose';

  getPoolUrl() {
    return 'ui://getNewSoldier/组件_解锁快速合成' as const;
  }
}

export class PanelNewQuickGather extends NewFunction {
  static override readonly __cname: string = 'PanelNewQuickGather';

  getPoolUrl() {
    return 'ui://getNewSoldier/组件_解锁士兵集合' as const;
  }
}

export class PanelNewRemove extends NewFunction {
  static override readonly __cname: string = 'PanelNewRemove';

  getPoolUrl() {
    return 'ui://getNewSoldier/组件_解锁删除' as const;
  }
}

/*
 * Lists the sources of one bonus with the values of both players beside each other. `sourcesOf`
 * does all the reckoning and returns finished text, so the panel just places it.
 */
import type { CmdBaseCityEffect } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import type { BaseCityEffect } from '../../../script/ref/rows/effects';
import type { ViewAt } from '../../../uikit';
import { sourcesOf } from './bonuses';
import type { BonusRow } from './bonuses';

/**
 * What `renderBonus` of the comparing panel hands over; a player without the bonus comes as an
 * empty effect, not as undefined.
 */
interface Param {
  /** Of the player, and of the other one. */
  readonly tlCmdBaseCityEffect: readonly [CmdBaseCityEffect, CmdBaseCityEffect];
  readonly ref: BaseCityEffect;
}

/** Tells where a bonus comes from, for both players whom a report compares. */
export class PanelAttrEffectSource extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelAttrEffectSource';

  getPoolUrl() {
    return 'ui://attrCompare/组件_属性对比_属性详情' as const;
  }

  init({ ref, tlCmdBaseCityEffect }: Param): void {
    this.com.tm('文本_属性名').text = ref.desc;
    // The last row holds what the others don't explain: of 300 with 100 from a shown source, it
    // tells 200.
    this.com.tm('list').initVirtualList(this, this.renderSource)(sourcesOf(ref, tlCmdBaseCityEffect));
  }

  private renderSource(_index: number, item: ViewAt<'ui://attrCompare/组件_属性对比_来源'>, { desc, values }: BonusRow): void {
    item.tm('文本_描述').text = desc;
    item.tm('文本_数值1').text = values[0];
    item.tm('文本_数值2').text = values[1];
  }
}

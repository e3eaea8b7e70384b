/*
 * Fills a list with chances and closes on its button. A number is looked up as a kind of draws,
 * while a given list is shown as it is, so both take the same path through `renderChance`.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { Chance } from '../../script/controller/common/chances';
import type { ViewAt } from '../../uikit';
import { drawChances } from './pools';

/** With as many decimals as it needs, up to two. */
const percent = (chance: number): string => `${(chance / 100).toFixed(Math.round(chance) % 10 ? 2 : 1)}%`;

/** Lists the chances of a kind of draws in general, or given ones. */
export class PanelHeroProbability extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroProbability';

  getPoolUrl() {
    return 'ui://herozhaomu/组件_英雄_概率' as const;
  }

  init(shown: number | readonly Chance[]): void {
    const chances = typeof shown === 'number' ? drawChances(shown) : shown;
    this.com.tm('列表').initVirtualList(this, this.renderChance)(chances);
    this.com.tm('按钮_确定').setClick(this, this.closePanel);
  }

  private renderChance(
    index: number,
    row: ViewAt<'ui://herozhaomu/组件_英雄_概率_行'>,
    { desc, goodsName, isTitle, proabaility }: Chance,
  ): void {
    // Alternates the background: even rows, the first included, take page 1 and odd ones page 0.
    row.tmc('background').selectedPage = index % 2 ? '0' : '1';
    row.tmc('标题').isOn = !!isTitle;
    row.tm('title').text = goodsName;
    // A description wins over the chance. Chances are hundredths of a percent: 125 gives 1.25%,
    // 250 gives 2.5%. Zero still shows as 0.0%; only an undefined chance leaves the cell blank.
    row.tm('gailv').text = desc || (proabaility === undefined ? '' : percent(proabaility));
  }
}

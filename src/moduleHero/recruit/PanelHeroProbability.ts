import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';

/** Something that may come, with its chance in ten-thousandths or words in its place. */
export interface Chance {
  readonly goodsName: string;
  readonly desc?: string;
  readonly proabaility: number;
}

/** Lists the chances of a kind of draws, or given ones. */
export class PanelHeroProbability extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroProbability';

  getPoolUrl() {
    return 'ui://herozhaomu/组件_英雄_概率' as const;
  }

  init(shown: number | readonly Chance[]): void {
    const chances = typeof shown === 'number' ? (Game.RefMgr.RefDrawcardPro.get(shown) ?? []).map(({ data }) => data) : shown;
    this.com.tm('列表').initVirtualList(this, this.renderChance)(chances);
    this.com.tm('按钮_确定').setClick(this, this.closePanel);
  }

  private renderChance(
    index: number,
    row: ViewAt<'ui://herozhaomu/组件_英雄_概率_行'>,
    { desc, goodsName, proabaility }: Chance,
  ): void {
    row.tmc('background').selectedPage = index % 2 ? '0' : '1';
    row.tm('title').text = goodsName;
    row.tm('gailv').text = desc || `${(proabaility / 100).toFixed(1)}%`;
  }
}

import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { rowsOf } from './treasure';

type Find = ReturnType<typeof rowsOf<'mysticalTreasuresItemReward'>>[number];

/** The rules, and how likely each find is. */
export class PanelTreasureFeverHelp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTreasureFeverHelp';

  getPoolUrl() {
    return 'ui://activityTreasureFever/组件_神秘宝藏_规则' as const;
  }

  init(): void {
    this.com.tm('组件_富文本').text = Game.RefMgr.RefHelp.getData('shenmibaozang')?.text ?? '';
    this.com.tm('list').initVirtualList(this, this.renderFind)(rowsOf('mysticalTreasuresItemReward'));
  }

  private renderFind(
    index: number,
    row: ViewAt<'ui://activityTreasureFever/组件_神秘宝藏_概率行'>,
    { reward: [goods], weight }: Find,
  ): void {
    row.tmc('background').selectedPage = index % 2 ? '0' : '1';
    row.tm('title').text = `${Game.RefMgr.RefGoods.getRef(goods?.refId ?? 0)?.name ?? ''} x${goods?.number ?? 0}`;
    row.tm('gailv').text = `${weight / 100}%`;
  }
}

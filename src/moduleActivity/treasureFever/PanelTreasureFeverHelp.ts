/*
 * Shows the rules text and a list of chances. `linesOf` turns the tables of the activity into
 * lines of words and weight, and `renderFind` writes each as a percentage. The tables must have
 * been loaded by the activity page; without them the list is empty.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { localTimes } from '../../script/controller/tip/help/localTimes';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { rowsOf } from './treasure';

interface Line {
  readonly words: string;
  readonly weight: number;
}

/** The rules, and how likely each find is. */
export class PanelTreasureFeverHelp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTreasureFeverHelp';

  getPoolUrl() {
    return 'ui://activityTreasureFever/组件_神秘宝藏_规则' as const;
  }

  init(): void {
    this.com.tm('组件_富文本').text = localTimes(Game.RefMgr.RefHelp.getData('shenmibaozang')?.text ?? '');
    this.com.tm('list').initVirtualList(this, this.renderFind)(linesOf());
  }

  private renderFind(
    index: number,
    row: ViewAt<'ui://activityTreasureFever/组件_神秘宝藏_概率行'>,
    { weight, words }: Line,
  ): void {
    // Rows take turns between two backgrounds: row 0 gets page 1, row 1 gets page 0.
    row.tmc('background').selectedPage = index % 2 ? '0' : '1';
    row.tm('title').text = words;
    // A weight of 250 reads 2.5%.
    row.tm('gailv').text = `${weight / 100}%`;
  }
}

function linesOf(): Line[] {
  const finds = rowsOf('mysticalTreasuresItemReward').map(({ reward: [goods], weight }) => ({
    words: `${Game.RefMgr.RefGoods.getRef(goods?.refId ?? 0)?.name ?? ''} x${goods?.number ?? 0}`,
    weight,
  }));
  // Several combinations may share a name
  const wins = new Map<string, number>();
  for (const { name, reward, sortType, weight } of rowsOf('mysticalTreasuresTotemReward')) {
    const words = FW.G_W('{0}：奖池的{1}%', name, reward / 10);
    // Rows without weight or with a negative `sortType` are left out. Equal words add up: weights
    // 5 and 10 make one line of 15, or 0.15%.
    if (weight && sortType >= 0) wins.set(words, (wins.get(words) ?? 0) + weight);
  }
  return [...finds, ...[...wins].map(([words, weight]) => ({ words, weight }))];
}

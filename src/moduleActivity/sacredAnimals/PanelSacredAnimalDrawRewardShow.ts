/*
 * Lists the rewards that lines can bring, as a list of groups with a list of rows inside each.
 * `init` sorts the reference rows into groups by `sortType`, `renderGroup` heads each group with
 * the name and colour of its first row, and `renderRow` shows the pattern and the goods of one
 * row.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { SacredAnimal } from '../../script/ref/rows/activities';
import type { ViewAt } from '../../uikit';
import { showPattern } from './animals';

type Group = readonly SacredAnimal[];

/** What lines may bring: the best one first, then groups of equal names. */
export class PanelSacredAnimalDrawRewardShow extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSacredAnimalDrawRewardShow';

  getPoolUrl() {
    return 'ui://activitySacredAnimalDraw/组件_活动_神兽拼图_奖励预览' as const;
  }

  init(): void {
    const rows = Game.ModelMgr.ModelSacredAnimalDraw.getTlRefSacredAnimal();
    // A `Set` keeps the order of insertion, so kind 0 leads and the others follow as they first
    // occur: sort types 2, 0, 1, 2 give 0, 2, 1.
    const kinds = new Set([0, ...rows.map(({ sortType }) => sortType)]);
    const groups = [...kinds].map((kind) => rows.filter(({ sortType }) => sortType === kind));
    // Kind 0 is put in even when no row has it. Its empty group must go, because `renderGroup`
    // reads the first row unchecked.
    this.com.tm('list').initVirtualList(this, this.renderGroup)(groups.filter(({ length }) => length));
  }

  private renderGroup(_index: number, item: ViewAt<'ui://activitySacredAnimalDraw/组件_神兽拼图_奖励组'>, group: Group): void {
    item.tm('文本_标题').text = group[0]!.name;
    item.tm('文本_标题').color = group[0]!.colour;
    item.tm('list').initVirtualList(this, this.renderRow)(group);
  }

  private renderRow(
    _index: number,
    row: ViewAt<'ui://activitySacredAnimalDraw/组件_神兽拼图_奖励'>,
    { bonusFlag, reward }: SacredAnimal,
  ): void {
    const { CtrlCommon } = Game.CtrlMgr;
    showPattern(row.tm('list'), bonusFlag);
    row.tm('list1').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(reward);
  }
}

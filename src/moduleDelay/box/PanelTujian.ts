/*
 * Shows the book of decorations as cards that turn over when tapped. `init` works out once which
 * decorations the player has and at what level, sorts the cards by that and hands them to the
 * list. The level found there also decides whether a card is grey and whether it leads on to the
 * details.
 */
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { sortBy } from '../../script/utils/sortBy';
import type { ViewAt } from '../../uikit';
import type { BuildingBook } from '../../script/ref/rows/town';

interface Card {
  readonly data: BuildingBook;
  /** The highest that the player has; nothing if he has none. */
  readonly level: number | undefined;
}

/** All decorations that there are, those of the player first. */
export class PanelTujian extends PanelFullBase {
  static override readonly __cname: string = 'PanelTujian';

  getPoolUrl() {
    return 'ui://box/组件_宝箱_建筑图鉴' as const;
  }

  init(): void {
    const levels = ownedLevels();
    const cards = Game.RefMgr.RefBuildingBook.getTlRef().map(({ data }): Card => ({ data, level: levels.get(data.id) }));
    // Owned cards get 0 as their first key, and the negated quality puts the finer ones in front.
    // An owned one of quality 3 gives [0, -3] and comes before a missing one of quality 6 with [1,
    // -6].
    sortBy(cards, ({ data, level }) => [level ? 0 : 1, -data.quality]);
    this.com.tm('列表_城垛').initVirtualList(this, this.renderItem, this.turn)(cards);
  }

  private renderItem(_index: number, item: ViewAt<'ui://box/组件_图鉴'>, { data, level }: Card): void {
    const pages = ['1', '2', '3', '4', '5', '6'] as const;
    // The list reuses its views, so one that was turned over before has to start on the picture
    // side again.
    item.tmc('类型').selectedPage = '图标';
    item.tmc('变灰').isOn = !level;
    // Quality 1 to 6 picks the page of the same number; a value outside that range falls back to
    // '1'.
    item.tmc('品质').selectedPage = pages[data.quality - 1] ?? '1';
    item.tm('文本_名字').text = data.name;
    item.tm('文本_描述').text = data.describe;
    const building = item.tm('组件_通用_建筑');
    building.updateByRefId(data.id);
    if (data.xyoffset?.length) building.updateFacePos(...data.xyoffset);
    item.tm('按钮_查看详情').visible = !!level;
    item.tm('按钮_查看详情').setClick(this, (event) => {
      // Otherwise the tap would also reach the card and turn it over.
      event.stop();
      // There is a level whenever this can be tapped, as the button is hidden without one.
      return this.showDetails(data, level!);
    });
  }

  /** To its other side. */
  private turn(item: ViewAt<'ui://box/组件_图鉴'>): void {
    // The sides are swapped at the end of shrinking, before the card grows again, so the change
    // itself isn't seen.
    item.getTransition('缩小').play(() => {
      const side = item.tmc('类型');
      side.selectedPage = side.selectedPage === '图标' ? '描述' : '图标';
      item.getTransition('放大').play();
    });
  }

  private async showDetails(entry: BuildingBook, level: number): Promise<void> {
    const box = await Game.CtrlMgr.getCtrlBox();
    // The panel may have been closed while the controller was loading, in which case no details
    // open.
    if (!this.isDestroyed()) await box?.showPanelTujianBuild(entry, level, false);
  }
}

/** The highest level of each decoration that the player has in his city or his bag. */
function ownedLevels(): Map<number, number> {
  const { ModelBaseBuilding, ModelItem } = Game.ModelMgr;
  const granted = ModelItem.getTlCmdItemByItemType(ITEM_TYPE.BUILD_ITEM).flatMap(({ refId }) => {
    const [grant] = Game.RefMgr.RefItemBuilding.getData(refId, false)?.effect ?? [];
    // Takes the first effect of the item as the decoration it grants, with `number` as its level.
    // Items without one add nothing.
    return grant ? [{ refId: grant.refId, level: grant.number }] : [];
  });
  const levels = new Map<number, number>();
  for (const { level, refId } of [...ModelBaseBuilding.getTlCmdDecorateBuilding(), ...granted])
    levels.set(refId, Math.max(level, levels.get(refId) ?? 1));
  return levels;
}

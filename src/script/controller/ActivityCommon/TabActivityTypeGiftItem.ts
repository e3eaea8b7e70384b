import { FW } from '../../../framework/FW';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { TabActivityPacks } from './TabActivityPacks';
import type { ActivityPack } from './TabActivityPacks';

/** All pages that `packPage` makes are alike to code. */
type Page = ViewAt<'ui://activityTypeGiftItem/组件_活动类型_礼包列表'>;

/** Base of pages that list packs with all that is in them. */
export abstract class TabActivityTypeGiftItem extends TabActivityPacks {
  static override readonly __cname: string = 'TabActivityTypeGiftItem';

  /** Of the packs that it sells. */
  protected readonly packType: number = 3;

  override async updateView(): Promise<void> {
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, [this.packTable]);
    if (!tables || this.isDestroyed()) return;
    const packs = tables.getData<ActivityPack>(this.packTable) ?? [];
    (this.com as Page).tm('list').initVirtualList(this, this.renderPack)(packs.filter(({ type }) => type === this.packType));
  }

  protected override ended(): void {
    Game.showTip(FW.G_W('活动已结束'));
  }

  private renderPack(_index: number, row: ViewAt<'ui://common/组件_通用_礼包'>, pack: ActivityPack): void {
    row.tm('文本_标题').text = pack.name ?? '';
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, pack.rewards);
    row.tm('按钮_确定').text = this.priceOf(pack);
    row.tm('按钮_确定').setClick(this, this.buy, [pack]);
  }
}

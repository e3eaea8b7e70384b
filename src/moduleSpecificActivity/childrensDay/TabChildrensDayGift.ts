/*
 * Sells two packs from the festival's table through `TabBoxes`, and adds a list of what a treasure
 * map can yield. That list and the chances both come from the settings of the lost land, so the
 * two agree on the random finds.
 */
import { showAmounts, TabBoxes } from '../../script/controller/ActivityCommon/TabBoxes';
import { tellGoods } from '../../script/controller/common/chances';
import type { Chance } from '../../script/controller/common/chances';
import { Game } from '../../script/Game';
import type { Goods } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';

interface Find extends Goods {
  readonly isSure: boolean;
}

/** Sells toy chests, and shows what the treasure maps in them lead to. */
export class TabChildrensDayGift extends TabBoxes {
  static override readonly __cname: string = 'TabChildrensDayGift';

  override _explainKey = 'tongqulibao';
  protected readonly packTable = 'childrenDayRecharge';
  protected override readonly packType = undefined;
  protected override readonly packCount = 2;

  getPoolUrl() {
    return 'ui://activityChildrensDay/组件_儿童节_童趣礼包' as const;
  }

  /**
   * Fixed finds come before random ones. A setting that is missing counts as an empty list, and
   * without a row for the map its cell is left alone.
   */
  protected showMore(): void {
    const { RefItemDaoJuKey, RefLostLandConfig } = Game.RefMgr;
    const map = RefItemDaoJuKey.getData('item_cangbaotu');
    if (map) this.com.tm('组件_通用_物品02').updateByRefId(map.id);
    const finds = (['fixedReward', 'randomReward'] as const).flatMap((key) =>
      (RefLostLandConfig.setting(key) ?? []).map((goods): Find => ({ ...goods, isSure: key === 'fixedReward' })),
    );
    this.com.tm('列表藏宝图').initVirtualList(this, this.renderFind)(finds);
  }

  /**
   * Shares one chance evenly among the random finds: 40 over 4 finds gives 10 for each. Without
   * the setting the figure stays undefined and none is told. Fixed finds are not listed, as they
   * involve no luck.
   */
  protected override moreChances(): Chance[] {
    const { RefItemDaoJuKey, RefLostLandConfig } = Game.RefMgr;
    const finds = RefLostLandConfig.setting('randomReward') ?? [];
    const chance = RefLostLandConfig.setting('randomRewardChance');
    const proabaility = chance && chance / finds.length;
    return [
      { goodsName: RefItemDaoJuKey.getData('item_cangbaotu')?.name ?? '', isTitle: true },
      ...finds.map(({ number, refId }) => ({ goodsName: tellGoods(refId, number, number), proabaility })),
    ];
  }

  /**
   * The pair runs from the least to the most: 3 of a sure find give [3, 3], 3 of a random one [0,
   * 3].
   */
  private renderFind(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { isSure, number, refId }: Find): void {
    showAmounts(cell, refId, [isSure ? number : 0, number]);
  }
}

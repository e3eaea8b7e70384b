import { FW } from '../../framework/FW';
import { StringUtil } from '../../framework/utils/StringUtil';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { LEVELS } from './levels';
import type { LevelPack } from './levels';

interface Standing {
  readonly activityId: number;
  readonly level: number;
  /** The highest level. */
  readonly maxCount: number;
}

const TABLE = 'springFestivalRecharge';
const PLACES = [1, 2] as const;
type Place = (typeof PLACES)[number];

/** Sells levels of the festival's points. */
export class PanelSpringFestivalBuyPoint extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSpringFestivalBuyPoint';

  private standing!: Standing;

  getPoolUrl() {
    return 'ui://activitySpringFestival/组件_春节_购买等级' as const;
  }

  init(standing: Standing): void {
    this.standing = standing;
    for (const place of PLACES) this.allow(place, false);
    void this.load();
  }

  private async load(): Promise<void> {
    const { standing } = this;
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(standing.activityId, [TABLE]);
    if (!tables || this.isDestroyed()) return;
    const packs = (tables.getData<LevelPack>(TABLE) ?? []).filter(({ type }) => type === LEVELS);
    for (const place of PLACES) {
      const pack = packs[place - 1];
      if (pack) this.showPack(place, pack);
    }
  }

  private showPack(place: Place, pack: LevelPack): void {
    const { level, maxCount } = this.standing;
    const button = this.com.tm(`按钮_购买${place}`);
    this.com.tm(`文本_描述${place}`).fill({ level: pack.levelUp });
    button.text = FW.G_W('￥{0}', Game.RefMgr.RefPayChannel.getData(pack.payChannelKey)?.rmb ?? '');
    button.setClick(this, this.buy, [pack]);
    this.allow(place, level + pack.levelUp <= maxCount);
  }

  private allow(place: Place, isAllowed: boolean): void {
    const button = this.com.tm(`按钮_购买${place}`);
    button.tmc('变灰').isOn = !isAllowed;
    button.touchable = isAllowed;
  }

  /** Whoever has opened this hears of the purchase. */
  private buy({ id: contentId, payChannelKey }: LevelPack): void {
    const { activityId: id } = this.standing;
    const product = Game.RefMgr.RefPayChannel.getData(payChannelKey);
    if (!product) return;
    if (!Game.ModelMgr.ModelActivity.isActivityOpenById(id)) return Game.showTip(FW.G_W('活动已结束'));
    const { key, rmb } = product;
    const name = StringUtil.format(Game.ModelMgr.ModelRecharge.getRechargeName(this.className) ?? '', rmb);
    const offer = JSON.stringify({ fromType: 'activity', id, contentId });
    void Game.AppSdk.pay(key, name, FW.G_W('是否花费{0}元购买等级', rmb), offer);
    void this.closePanel();
  }
}

import type { HubButton } from '../script/controller/ActivityCommon/hubButtons';
import { TabActivityTypeGift } from '../script/controller/ActivityCommon/TabActivityTypeGift';
import { Game } from '../script/Game';

/** Sells boxes with fragments of a skin that comes in several looks. */
export class TabActivityChristMas2020Gift extends TabActivityTypeGift {
  static override readonly __cname: string = 'TabActivityChristMas2020Gift';

  protected readonly packTable = 'chrismas2020Recharge';
  protected readonly settingsTable = 'chrismas2020Config';
  protected override readonly fromType = 'rechargeActivityMix';

  private look = 0;

  getPoolUrl() {
    return 'ui://activityChristMas2020/组件_圣诞节2020_礼包' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.com.tm('按钮_切换').setClick(this, this.showNext);
  }

  protected override showSkin(id: number): void {
    super.showSkin(id);
    this.look = id;
    this.com.tm('按钮_切换').visible = !!this.next;
  }

  private get next() {
    return Game.ModelMgr.ModelPlayer.getRefOrnamentCityLookSwitchNext(this.look);
  }

  private showNext(): void {
    const { next } = this;
    if (!next) return void this.untilLoaded();
    this.showSkin(next.id);
  }
}

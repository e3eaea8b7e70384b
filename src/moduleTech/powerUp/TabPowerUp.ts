import { FW } from '../../framework/FW';
import { turn } from '../../script/controller/common/rows/children';
import { TabHaveSubTab } from '../../script/controller/common/TabHaveSubTab';
import { Game } from '../../script/Game';
import { PowerUpType } from '../../script/model/ModelPowerUp';
import type { PowerUpItem, PowerUpPart } from '../../script/model/ModelPowerUp';
import { PowerUpLevel } from '../../script/model/powerUp/grades';
import type { ShowRows, ViewAt } from '../../uikit';
import { improve } from './improve';
import { pictureOf, tabsOf, tellLimit } from './entries';
import type { GradedTab } from './entries';
import { lookOf } from './looks';

type Part = GradedTab<PowerUpItem>;

/** By category; those with one part show no tabs for it. */
const parts = (type: number): Part[] => {
  if (type === PowerUpType.tech)
    return [
      { className: '0', btnPage: FW.G_W('通用科技'), type: 0 },
      { className: '1', btnPage: FW.G_W('陆军城建'), type: 1 },
      { className: '3', btnPage: FW.G_W('器械城建'), type: 3 },
      { className: '2', btnPage: FW.G_W('空军城建'), type: 2 },
    ];
  if (type === PowerUpType.hero)
    return [
      { className: '0', btnPage: FW.G_W('陆军英雄'), type: 1 },
      { className: '2', btnPage: FW.G_W('器械英雄'), type: 2 },
      { className: '1', btnPage: FW.G_W('空军英雄'), type: 3 },
    ];
  return [{ className: '0', btnPage: ' ', type: 0 }];
};

/** One category of the guide. */
export class TabPowerUp extends TabHaveSubTab {
  static override readonly __cname: string = 'TabPowerUp';

  override _isTabCreateClass = false;
  override _tlBtnList: Part[] = [];

  private type = 0;
  private current: Part | undefined;
  private showItems!: ShowRows<PowerUpItem>;

  getPoolUrl() {
    return 'ui://powerUp/组件_实力提升_分页' as const;
  }

  override init({ data, type }: GradedTab<PowerUpPart>): void {
    this.type = type;
    this._tlBtnList = tabsOf(data?.sub ?? [], parts(type));
    this.showItems = this.com.tm('list').initVirtualList(this, this.renderItem);
    super.init();
    this.com.tmc('分页').selectedPage = type === PowerUpType.tech || type === PowerUpType.hero ? 'yes' : 'no';
    this.showGrades();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.refresh();
  }

  override canSwitchTo(tab: string): boolean {
    const { data } = this.getTabData(tab)!;
    if (data?.powerUpLevel !== PowerUpLevel.Lock) return true;
    const id = data.sub[0]?.ref.value;
    if (this.type === PowerUpType.tech && id !== undefined) {
      // Players have the first levels from the start
      const level = (Game.RefMgr.RefTech.getData(id)?.initLevel ?? 0) + 1;
      const { needPlayerLevel = 0 } = Game.RefMgr.RefTechLevel.getData({ id, level }, false) ?? {};
      Game.showTip(FW.G_W('玩家等级{0}级解锁', needPlayerLevel));
    } else tellLimit(data.sub);
    return false;
  }

  override swithTab(tab: string): void {
    this.current = this.getTabData(tab);
    this.showItems(this.current?.data?.sub);
    this.com.tm('list').scrollToView(0);
  }

  private async refresh(): Promise<void> {
    const { sub } = await Game.ModelMgr.ModelPowerUp.getDataByType(this.type);
    if (this.isDestroyed()) return;
    for (const tab of this._tlBtnList) tab.data = sub.find(({ type }) => type === tab.type)!;
    this.showGrades();
    this.showItems(this.current?.data?.sub);
  }

  private showGrades(): void {
    for (const { data, index } of this._tlBtnList) {
      const isLocked = data?.powerUpLevel === PowerUpLevel.Lock;
      turn(this.getComTab(index!), '未开启', isLocked);
      this.loadTabIcon(index!, isLocked ? '' : pictureOf(data?.powerUpLevel));
    }
  }

  private renderItem(index: number, row: ViewAt<'ui://powerUp/组件_实力提升_项'>, item: PowerUpItem): void {
    const { isWarning, name, sign, words } = lookOf(item, index);
    row.tm('title').text = name;
    row.tm('desc').text = words;
    row.tmc('颜色').selectedPage = isWarning ? 'red' : 'null';
    row.tm('icon').url = item.icon;
    row.tm('图片_类型').url = sign;
    row.tm('图片_评级').url = pictureOf(item.powerUpLevel);
    row.tm('按钮_前往').setClick(this, () => improve(item));
  }
}

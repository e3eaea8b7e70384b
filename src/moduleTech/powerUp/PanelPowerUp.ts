import { FW } from '../../framework/FW';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import { Game } from '../../script/Game';
import { PowerUpType } from '../../script/model/ModelPowerUp';
import type { PowerUpPart } from '../../script/model/ModelPowerUp';
import { PowerUpLevel } from '../../script/model/powerUp/grades';
import { pictureOf, tabsOf, tellLimit } from './entries';
import type { GradedTab } from './entries';
import { TabPowerUp } from './TabPowerUp';

interface Category extends GradedTab<PowerUpPart> {
  /** Key of its help. */
  readonly help: string;
  /** Key of the building without which it is closed. */
  readonly building?: string;
}

/** How good the player is at what makes him stronger, and the way to more of it. */
export class PanelPowerUp extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelPowerUp';

  override _title = FW.G_W('实力提升');
  override _tlBtnList: Category[] = [
    { _class: TabPowerUp, className: '0', btnPage: FW.G_W('城建'), type: PowerUpType.tech, help: 'chengjian' },
    { _class: TabPowerUp, className: '1', btnPage: FW.G_W('英雄'), type: PowerUpType.hero, help: 'yingxiong' },
    {
      _class: TabPowerUp,
      className: '2',
      btnPage: FW.G_W('士兵装备'),
      type: PowerUpType.soldier,
      help: 'shibingzhuangbei',
      building: 'buduizhongxin',
    },
    {
      _class: TabPowerUp,
      className: '3',
      btnPage: FW.G_W('战争学院'),
      type: PowerUpType.build,
      help: 'zhanzhengxueyuan',
      building: 'zhanzhengxueyuan',
    },
  ];

  private current: Category | undefined;

  override getPoolUrl() {
    return 'ui://powerUp/组件_实力提升' as const;
  }

  override async initWrap(param?: unknown): Promise<void> {
    this._tlBtnList = tabsOf(await Game.ModelMgr.ModelPowerUp.getData(), this._tlBtnList);
    await super.initWrap(param);
  }

  override init(): void {
    super.init();
    this.com.tm('按钮_通用_问号').setClick(this, this.explain);
    this.showGrades();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.refresh();
  }

  override canSwitchTo(tab: string): boolean {
    const { building, data } = this.getTabData(tab)!;
    if (data?.powerUpLevel !== PowerUpLevel.Lock) return true;
    if (!building || Game.CtrlMgr.CtrlCondition.checkBuildOK(building, true)) tellLimit(data.sub.flatMap(({ sub }) => sub));
    return false;
  }

  override swithTab(tab: string): void {
    this.current = this.getTabData(tab);
  }

  private explain(): void {
    if (this.current) void Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey(this.current.help);
  }

  private async refresh(): Promise<void> {
    const { current } = this;
    if (!current) return;
    current.data = await Game.ModelMgr.ModelPowerUp.getDataByType(current.type);
    if (!this.isDestroyed()) this.showGrades();
  }

  private showGrades(): void {
    for (const { data, index } of this._tlBtnList) this.loadTabIcon(index!, pictureOf(data?.powerUpLevel));
  }
}

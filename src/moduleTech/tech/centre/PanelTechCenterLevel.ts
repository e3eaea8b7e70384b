import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { TechLevel } from '../../../script/ref/rows/technology';
import type { ShowRows, ViewAt } from '../../../uikit';
import { CENTRE } from './standing';

/** What a level brings, by type and kind of effects. */
const SOLDIERS = [3, 1] as const;
const ATTACK = [5, 1001] as const;
const MARCHES = [2, 3] as const;

/** What each level of the research centre brings. */
export class PanelTechCenterLevel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTechCenterLevel';

  private showLevels!: ShowRows<TechLevel>;

  getPoolUrl() {
    return 'ui://techCenter/组件_科技_科研中心等级' as const;
  }

  init(): void {
    this.showLevels = this.com.tm('list').initVirtualList(this, this.renderLevel);
  }

  override becomeTop(): void {
    const { id } = Game.RefMgr.RefTechKey.getData(CENTRE)!;
    const levels = Game.RefMgr.RefTechLevelList.get({ id }) ?? [];
    this.showLevels(levels.map(({ data }) => data).filter(({ consume }) => consume.length));
  }

  private renderLevel(_index: number, item: ViewAt<'ui://techCenter/组件_科技_科研中心等级_行'>, step: TechLevel): void {
    const amountOf = ([type, subType]: readonly [number, number]): number =>
      step.effect?.findLast((each) => each.type === type && each.subType === subType)?.number ?? 0;
    item.tm('文本_等级').text = step.level;
    item.tm('文本_士兵').text = amountOf(SOLDIERS);
    item.tm('文本_攻击').text = `${(amountOf(ATTACK) / 10).toFixed(2)}%`;
    item.tmc('士兵').isOn = amountOf(SOLDIERS) !== 0;
    item.tmc('攻击').isOn = amountOf(ATTACK) !== 0;
    item.tmc('队列').isOn = amountOf(MARCHES) !== 0;
    item.tm('按钮_队列').setClick(this, () => Game.showTip(FW.G_W('可获得1个额外的行军队列')));
  }
}

import { Game } from '../../Game';
import { FW } from '../../../framework/FW';
import type { ViewAt } from '../../../uikit';
import { RefGame } from '../../ref/RefGame';
import type { LevelUpFunction } from '../../ref/rows/player';
import { PanelPlayerlLevelUp } from './PanelPlayerlLevelUp';
import type { NewLevel } from './PanelPlayerlLevelUp';

/** Until this part of the tutorial is over, it leads the player to what he can use now. */
const SECTION = 102_300;
/** The view has a page for each number of functions up to this one. */
const MOST = 3;

export interface NewFunctions extends NewLevel {
  readonly tlData: readonly LevelUpFunction[];
  /** All of them come with later levels. */
  readonly nextTips: boolean;
}

/** The same with what the level opens, or the next one that opens something. */
export class PanelPlayerlLevelUpAndFunction extends PanelPlayerlLevelUp {
  static override readonly __cname: string = 'PanelPlayerlLevelUpAndFunction';

  isForeshow = false;
  private level = 0;

  override init(shown: NewFunctions): void {
    super.init(shown);
    const { com } = this;
    const { level, nextTips, tlData } = shown;
    this.level = level;
    this.isForeshow = nextTips;
    com.tmc('预告').isOn = nextTips;
    com.tmc('位置').select(String(Math.min(MOST, tlData.length)));
    com.tm('list').initVirtualList(this, this.showFunction)(tlData);
  }

  private showFunction(
    _index: number,
    row: ViewAt<'ui://levelUp/组件_升级提示_功能'>,
    { desc, icon, level, name }: LevelUpFunction,
  ): void {
    row.tm('icon').url = RefGame.urlOf(icon);
    row.tm('name').text = name;
    row.tm('desc').text = desc;
    row.tmc('预告').isOn = level > this.level;
    row.tm('文本_解锁').fill({ level });
  }

  override async closePanel(): Promise<void> {
    if (this.isForeshow || Game.ModelMgr.ModelGuide.getIsFinish(SECTION)) return super.closePanel();
    for (const { __cname } of [PanelPlayerlLevelUp, PanelPlayerlLevelUpAndFunction])
      FW.GamePanelMgr.removeGamePanelAwaitListByClassName(__cname);
    await FW.GamePanelMgr.removeAllGamePanelToTemp();
  }
}

/*
 * Shows one decoration: its description, the bonus it brings, and those of its kind in the city
 * grouped by level. `init` keeps the entry and level, on which the getters and requests depend,
 * and then calls `updateView`, which draws the counts and groups from the model and asks the
 * server for the bonus. Taking a group back into the bag ends in `updateView` again, so everything
 * is read anew.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdDecorateBuilding, CmdDecorationAttribute } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { byLevel } from '../../script/model/city/decorationLevels';
import type { OfLevel } from '../../script/model/city/decorationLevels';
import type { BuildingBook } from '../../script/ref/rows/town';
import { countdown } from '../../script/utils/countdown';
import type { ShowRows, ViewAt } from '../../uikit';
import { bonusText, sumText } from './bonuses';

export interface Decoration {
  readonly itemInfo: BuildingBook;
  readonly level: number;
  readonly isShowLevel: boolean;
}

/** What a decoration does for the city, and all of its kind that stand there. */
export class PanelTujianBuild extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTujianBuild';

  private entry!: BuildingBook;
  private level = 1;
  private showLevels!: ShowRows<OfLevel<CmdDecorateBuilding>>;

  getPoolUrl() {
    return 'ui://box/组件_城垛' as const;
  }

  init({ isShowLevel, itemInfo, level }: Decoration): void {
    const { com } = this;
    // Set before the title is built, because `kind` looks up the id of `entry`.
    this.entry = itemInfo;
    this.level = level;
    this.setTitle(isShowLevel && this.kind?.showLv ? `${itemInfo.name} Lv. ${level}` : itemInfo.name);
    com.tm('文本_描述').text = itemInfo.describe;
    com.tm('组件_通用_建筑').updateByRefId(itemInfo.id, level);
    com.tm('列表_建筑数量').revealsTapped = false;
    this.showLevels = com.tm('列表_建筑数量').initVirtualList(this, this.renderItem);
    this.updateView();
  }

  private get kind() {
    // May find nothing, which is why its users fall back to 0 for the limit and the duration.
    return Game.RefMgr.RefBaseBuildingType.getData(this.entry.id, false);
  }

  /** Those that stand in the city. */
  private get decorations(): CmdDecorateBuilding[] {
    return Game.ModelMgr.ModelBaseBuilding.getTlCmdDecorateBuilding().filter(({ refId }) => refId === this.entry.id);
  }

  private updateView(): void {
    const { com, decorations, kind } = this;
    const most = kind?.maxEffectNum ?? 0;
    com.tm('文本_最大数量').text = `/${most}`;
    // Counts no more than can take effect: with five standing and a limit of 3, the texts read 3
    // and /3.
    com.tm('文本_生效数量').text = Math.min(most, decorations.length);
    this.showLevels(byLevel(decorations, most));
    com.tmc('倒计时').isOn = !!kind?.continueTime;
    // Asked after each drawing, since taking decorations back can change the bonus.
    void this.askBonus();
  }

  private async askBonus(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBoxSingleAttributeReqMsg', { refId: this.entry.id }, this);
    if (answer) this.showBonus(answer.tlcmdDecorationAttribute);
  }

  private showBonus(bonuses: readonly CmdDecorationAttribute[]): void {
    const { com, decorations, entry, kind, level } = this;
    const lasts = kind?.continueTime ?? 0;
    // For kinds that last a limited time, the effect of the given level serves as a preview while
    // the server reports no bonus. For others nothing is promised, and the text says that there is
    // none.
    const promised = lasts ? Game.RefMgr.RefBaseBuildingLevel.getData({ id: entry.id, level }, false)?.effect : undefined;
    const shown = bonuses.length ? bonuses : promised;
    const time = com.tm('文本_倒计时');
    com.tmc('效果').isOn = !!shown;
    com.tm('文本_加成效果').text = shown ? bonusText(shown) : FW.G_W('无');
    // Depends on the server's bonuses alone, so a preview is shown without being marked as active.
    com.tmc('生效').isOn = !!bonuses.length;
    // An end time counts only together with an active bonus. The last part turns 0 into undefined,
    // so there is a single value for no end.
    const until = (bonuses.length && decorations[0]?.continueTime) || undefined;
    countdown(this, {
      until: () => until,
      tick: (seconds) => (time.text = FW.G_W('{0} （自动消失）', TimeUtil.timeSec2HMSStr2(seconds))),
    });
    // With no end time the full duration is shown, marked as not yet in effect.
    if (!until) time.text = FW.G_W('{0} （未生效）', durationText(lasts));
  }

  private renderItem(
    _index: number,
    item: ViewAt<'ui://box/组件_城垛_等级'>,
    { decorations, effective, level }: OfLevel<CmdDecorateBuilding>,
  ): void {
    const [bonus] = Game.RefMgr.RefBaseBuildingLevel.getData({ id: this.entry.id, level }, false)?.effect ?? [];
    item.tm('文本_等级').text = `Lv. ${level}`;
    item.tm('文本_数量').text = FW.G_W('{0}个', decorations.length);
    // `effective` can be less than the number standing, and the sum is made from it alone. With 0
    // of them, or no effect for the level, the row says that it has none.
    item.tm('文本_加成').text =
      bonus && effective ? FW.G_W('{0}（生效{1}个）', sumText(bonus, effective), effective) : FW.G_W('不生效');
    // Passes the ids of the whole group, so one tap takes back all decorations of this level.
    item.tm('按钮_确定').setClick(this, this.takeBack, [decorations.map(({ id }) => id)]);
  }

  /** Into the bag. */
  private async takeBack(ids: readonly number[]): Promise<void> {
    const { mainCity } = Game.CtrlMgr.CtrlMainCity;
    // The city leaves its current mode only if the recycling reports success; the panel is redrawn
    // either way, unless it was closed meanwhile.
    if (await mainCity?.building?.menus.clickRecycleById(ids)) mainCity!.switchToDefault();
    if (!this.isDestroyed()) this.updateView();
  }
}

function durationText(seconds: number): string {
  const days = seconds / TimeUtil.S_DayTime;
  // Exactly two days give '2天', while a day and a half isn't a whole number and is written as a
  // time.
  return Number.isInteger(days) ? FW.G_W('{0}天', days) : TimeUtil.timeSec2HMSStr2(seconds);
}

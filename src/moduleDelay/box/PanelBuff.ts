/*
 * Shows the state of the city's shield above a list of bonuses that subclasses supply. `init`
 * draws at once with an empty list and then calls `request`; the subclass stores its rows in
 * `tlDataInfo` and calls `updateView`, which redraws shield and list together. Changes of the
 * `CmdBuff` cache and the end of the countdown lead to the same method. `PanelBuff` is the variant
 * that lists the bonuses of decorations.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdDecorationAttribute } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { Title } from '../../script/controller/common/cityEffects';
import { Game } from '../../script/Game';
import { ATTRIBUTE, effectRow, rateText } from '../../script/ref/effects';
import { runningBuff } from '../../script/utils/buffs';
import { countdown } from '../../script/utils/countdown';
import type { ShowRows, ViewAt } from '../../uikit';

export type BuffRow = ViewAt<'ui://box/组件_宝箱_增益'>;

/**
 * The shield of the city, and a list of what makes the player stronger: here what his decorations do. `T` are the rows of the
 * list, besides its titles. The view is shared by all that list something else: who changes it, changes it back at the end.
 */
export abstract class BuffPanel<T extends object> extends AppGamePanelUsePool {
  static override readonly __cname: string = 'BuffPanel';

  /**
   * Setting it draws nothing: `updateView` has to follow. Until an answer comes it stays empty,
   * and so does the list.
   */
  protected tlDataInfo: readonly (T | Title)[] = [];
  private showRows!: ShowRows<T | Title>;

  getPoolUrl() {
    return 'ui://box/组件_宝箱_城市增益' as const;
  }

  init(): void {
    const { com } = this;
    GameCacheMgr.instance.getCache('CmdBuff').eventProxy.addListener(EventType.onChange, this, this.updateView);
    com.tm('按钮_开启').setClick(null, async () => (await Game.CtrlMgr.getCtrlWorld())?.showPanelWorldBarrier2());
    // Each row is its own key, so a row counts as the same one for as long as the same object is
    // passed.
    this.showRows = com
      .tm('list')
      .initVirtualList(this, this.renderRow)
      .keyedBy((row) => row);
    this.updateView();
    // Comes after the first drawing, as the answer will use `showRows` too.
    void this.request();
  }

  /** Fills the rows and shows them. */
  protected abstract request(): Promise<void>;
  protected abstract renderItem(index: number, item: BuffRow, row: T): void;

  protected updateView(): void {
    const { com } = this;
    // Read afresh at each call and then fixed for the countdown started below, so a shield that is
    // renewed needs another call, which the cache listener brings.
    const until = runningBuff('base_barrier')?.endTime;
    com.tmc('保护罩_开启').selectedPage = until ? '已开启' : '未开启';
    if (!until) com.tm('文本').text = FW.G_W('(未开启)');
    countdown(this, {
      until: () => until,
      tick: (seconds) => (com.tm('文本').text = TimeUtil.timeSec2HMSStr2(seconds)),
      end: this.updateView,
    });
    this.showRows(this.tlDataInfo);
  }

  private renderRow(index: number, item: BuffRow, row: T | Title): void {
    // Titles are told apart by having a `title` field, so the row type `T` must not have one of
    // that name.
    if (!('title' in row)) {
      this.renderItem(index, item, row);
      return;
    }
    item.tmc('类型').selectedPage = '标题';
    item.tm('文本_标题').text = row.title;
  }
}

export class PanelBuff extends BuffPanel<CmdDecorationAttribute> {
  static override readonly __cname: string = 'PanelBuff';

  protected async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBoxCityAttributeReqMsg', {}, this);
    if (!answer) return;
    // `renderItem` takes for granted that `effectRow` finds something, so bonuses for which it
    // doesn't are reported here, before they reach the list.
    const known = answer.tlcmdDecorationAttribute.filter((bonus) => effectRow(bonus) ?? this.warn('not effect', bonus));
    this.tlDataInfo = [{ title: FW.G_W('建筑加成') }, ...known];
    this.updateView();
  }

  protected renderItem(_index: number, item: BuffRow, bonus: CmdDecorationAttribute): void {
    const { isRate, key, name } = effectRow(bonus)!;
    const amount = Number(bonus.number);
    item.tmc('类型').selectedPage = '增益';
    item.tm('文本_描述').text = name;
    // Two ways to tell a rate: attributes say so in `isRate`, while for other types the end of the
    // key decides. A key ending in 'add' is written with `rateText`, and other amounts are
    // shortened.
    item.tm('文本_数值').text = (bonus.type === ATTRIBUTE ? isRate : key.endsWith('add'))
      ? rateText(amount)
      : BigNumberUtil.shotNumber(amount);
  }
}

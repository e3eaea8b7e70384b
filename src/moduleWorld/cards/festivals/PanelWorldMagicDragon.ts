/*
 * Lists the waves that set out from a nest, with the points of those that have arrived. Both open
 * and ask fetch the same answer for updateView, which keeps the waves and starts two countdowns,
 * one for the time shown on the panel and one for the rows. In between, showWaves rebuilds the
 * rows and sets next, the wave that the second countdown waits for. Once no wave is on its way,
 * that countdown may ask the server again, and the answer takes the same path.
 */
import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdWorldMagicDragonOrderInfo } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { countdown } from '../../../script/utils/countdown';
import { serverNow } from '../../../script/utils/serverCalendar';
import type { ShowRows, ViewAt } from '../../../uikit';
import type { Tapped } from '../tapped';

type Wave = CmdWorldMagicDragonOrderInfo;

interface Row {
  readonly wave: Wave;
  readonly hasArrived: boolean;
}

/** The nest of the dragon that attacks the player's city in waves. */
export class PanelWorldMagicDragon extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelWorldMagicDragon';

  private worldItem!: WorldItem;
  private showRows!: ShowRows<Row>;
  private waves: readonly Wave[] = [];
  /** The first one that is still on its way. */
  private next: Wave | undefined;
  private isAttacking = false;

  getPoolUrl() {
    return 'ui://world/组件_世界_魔龙入侵' as const;
  }

  init({ worldItem }: Pick<Tapped, 'worldItem'>): void {
    const { com } = this;
    const lair = Game.RefMgr.RefWorldTypeKey.getData('magic_dragon');
    this.worldItem = worldItem;
    com.tmc('状态').isOn = false;
    // Pooled views keep their old texts, so these are emptied until the answer comes.
    for (const name of ['文本_进攻时间', '文本_进攻波次', '文本_获得积分'] as const) com.tm(name).text = '';
    // A wave that has arrived has two rows, so its order alone would not be a unique key.
    this.showRows = com
      .tm('list')
      .initVirtualList(this, this.renderRow)
      .keyedBy(({ hasArrived, wave }) => `${wave.order} ${hasArrived}`);
    if (lair) com.tm('组件_展台', '组件_通用_建筑_世界').updateByRefId(lair.id);
    void this.open();
  }

  private get place(): { readonly x: number; readonly y: number } {
    const { minX: x, minY: y } = this.worldItem.getCmdWorldPoint();
    return { x, y };
  }

  private async open(): Promise<void> {
    const told = await Game.AppNetwork.send('CmdWorldMagicDragonInfoReqMsg', this.place, this);
    if (told) this.updateView(told.tlCmdWorldMagicDragonOrderInfo);
  }

  private async ask(): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdWorldMagicDragonInfoReqMsg', this.place, this);
    if (told) this.updateView(told.tlCmdWorldMagicDragonOrderInfo);
  }

  private updateView(waves: readonly Wave[]): void {
    const { com } = this;
    const list = com.tm('list');
    const { endTime = 0, startTime = 0 } = this.worldItem.getCmdWorldMagicDragonExtend() ?? {};
    this.waves = waves;
    // Worked out when an answer comes, not on each tick: a startTime still ahead means that an
    // attack is running, otherwise the panel counts down to endTime.
    this.isAttacking = startTime > serverNow();
    com.tmc('状态').isOn = !!waves.length;
    com.tm('文本_进攻波次').text = `${waves.length}/${Game.RefMgr.RefMagicDragonFormation.getTlRef().length}`;
    // Has to run before the second countdown starts, since that one reads next.
    this.showWaves();
    // Only a new answer scrolls to the last row; an arrival in between leaves the list where the
    // player has it.
    list.scrollToView(list.numItems - 1);
    // Written here because the countdown below is given no end during an attack.
    if (this.isAttacking) com.tm('文本_进攻时间').text = FW.G_W('进攻中');
    countdown(this, {
      until: () => (this.isAttacking ? undefined : endTime),
      tick: (seconds) => (com.tm('文本_进攻时间').text = TimeUtil.timeSec2HMSStr(seconds)),
      ask: this.ask,
    });
    countdown(list, {
      // Once the last one has arrived, the server may have sent more
      until: () => (this.next ?? (this.isAttacking ? waves.at(-1) : undefined))?.time,
      tick: () => list.refreshVirtualList(),
      end: () => this.showWaves(),
      ask: () => (this.next ? undefined : this.ask()),
    });
  }

  /** Each wave on its way, and below it what has become of it. */
  private showWaves(): void {
    const now = serverNow();
    // A wave due at this very second counts as arrived, and next below takes only later ones, so
    // no wave is both.
    const arrived = this.waves.filter(({ time }) => time <= now);
    // Three waves of which two have arrived give five rows: on its way and result for the first
    // two, then the third alone.
    const rows = this.waves.flatMap((wave): Row[] => [
      { wave, hasArrived: false },
      ...(arrived.includes(wave) ? [{ wave, hasArrived: true }] : []),
    ]);
    // This takes the first match in the order of the answer, so the waves must come sorted by time
    // for it to be the soonest.
    this.next = this.waves.find(({ time }) => time > now);
    this.com.tm('文本_获得积分').text = arrived.reduce((sum, { addPoint }) => sum + addPoint, 0);
    this.showRows(rows);
  }

  private renderRow(_index: number, row: ViewAt<'ui://world/组件_世界_魔龙入侵_行'>, { hasArrived, wave }: Row): void {
    const { addPoint, fightPower, isSuccess, level, order, time } = wave;
    // Both rows of a wave get the same data, and this page decides which part of it shows.
    row.tmc('状态').selectedPage = hasArrived ? '结果' : '行军';
    row.tmc('结果').selectedPage = isSuccess ? '成功' : '失败';
    row.tm('文本_批次').fill({ order });
    row.tm('文本_等级').text = level;
    row.tm('文本_魔龙战力').text = BigNumberUtil.shotNumber(fightPower);
    // The upper row of an arrived wave stays in the list, so its time is held at 0 instead of
    // going negative.
    row.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(Math.max(0, time - serverNow()));
    row.tm('文本_活动积分').text = addPoint;
    row.tm(isSuccess ? '文本_成功' : '文本_失败').fill({ order });
  }
}

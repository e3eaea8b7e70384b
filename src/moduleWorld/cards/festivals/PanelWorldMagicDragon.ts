import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdWorldMagicDragonOrderInfo } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { countdown } from '../../../script/utils/countdown';
import { serverNow } from '../../../script/utils/serverCalendar';
import type { ViewAt } from '../../../uikit';
import type { Tapped } from '../tapped';

type Wave = CmdWorldMagicDragonOrderInfo;

interface Row {
  readonly wave: Wave;
  readonly hasArrived: boolean;
}

const SECOND = 1000;

/** The nest of the dragon that attacks the player's city in waves. */
export class PanelWorldMagicDragon extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelWorldMagicDragon';

  private worldItem!: WorldItem;
  private waves: readonly Wave[] = [];
  /** Until it arrives, the last wave decides what comes next. */
  private last: Wave | undefined;
  private isAttacking = false;

  getPoolUrl() {
    return 'ui://world/组件_世界_魔龙入侵' as const;
  }

  init({ worldItem }: Pick<Tapped, 'worldItem'>): void {
    const { com } = this;
    const lair = Game.RefMgr.RefWorldTypeKey.getData('magic_dragon');
    this.worldItem = worldItem;
    com.tmc('状态').selectedPage = '无';
    for (const name of ['文本_进攻时间', '文本_进攻波次', '文本_获得积分'] as const) com.tm(name).text = '';
    com.tm('list').initVirtualList(this, this.renderRow);
    if (lair) com.tm('组件_展台', '组件_通用_建筑_世界').updateByRefId(lair.id);
    this.ask();
  }

  private ask(): void {
    const { minX: x, minY: y } = this.worldItem.getCmdWorldPoint();
    void Game.AppNetwork.send('CmdWorldMagicDragonInfoReqMsg', { x, y }, this, (told) =>
      this.updateView(told.tlCmdWorldMagicDragonOrderInfo),
    );
  }

  private updateView(waves: readonly Wave[]): void {
    const { com } = this;
    const { endTime = 0, startTime = 0 } = this.worldItem.getCmdWorldMagicDragonExtend() ?? {};
    this.waves = waves;
    this.last = waves.at(-1);
    this.isAttacking = startTime > serverNow();
    com.tmc('状态').isOn = !!waves.length;
    com.tm('文本_进攻波次').text = `${waves.length}/${Game.RefMgr.RefMagicDragonFormation.getTlRef().length}`;
    this.showWaves();
    com.tm('list').scrollToView(Math.max(0, com.tm('list').numItems - 1));
    com.tm('list').loop(SECOND, this, this.tick);
    if (this.isAttacking) com.tm('文本_进攻时间').text = FW.G_W('进攻中');
    countdown(this, {
      until: () => (this.isAttacking ? undefined : endTime),
      tick: (seconds) => (com.tm('文本_进攻时间').text = TimeUtil.timeSec2HMSStr(seconds)),
      ask: this.ask,
    });
  }

  private tick(): void {
    if (!this.isAttacking || !this.last || this.last.time > serverNow()) return this.showWaves();
    this.com.tm('list').stopLoop();
    this.last = undefined;
    this.ask();
  }

  /** Each wave on its way, and below it what has become of it. */
  private showWaves(): void {
    const arrived = this.waves.filter(({ time }) => time <= serverNow());
    const rows = this.waves.flatMap((wave): Row[] => [
      { wave, hasArrived: false },
      ...(arrived.includes(wave) ? [{ wave, hasArrived: true }] : []),
    ]);
    this.com.tm('文本_获得积分').text = arrived.reduce((sum, { addPoint }) => sum + addPoint, 0);
    this.com.tm('list').updateVirtualList(rows);
  }

  private renderRow(_index: number, row: ViewAt<'ui://world/组件_世界_魔龙入侵_行'>, { hasArrived, wave }: Row): void {
    const { addPoint, fightPower, isSuccess, level, order, time } = wave;
    row.tmc('状态').selectedPage = hasArrived ? '结果' : '行军';
    row.tmc('结果').selectedPage = isSuccess ? '成功' : '失败';
    row.tm('文本_批次').fill({ order });
    row.tm('文本_等级').text = level;
    row.tm('文本_魔龙战力').text = BigNumberUtil.shotNumber(fightPower);
    row.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(Math.max(0, time - serverNow()));
    row.tm('文本_活动积分').text = addPoint;
    row.tm(isSuccess ? '文本_成功' : '文本_失败').fill({ order });
  }
}

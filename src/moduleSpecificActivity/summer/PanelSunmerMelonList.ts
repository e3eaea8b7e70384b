import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdActivityWatermelon } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { growing } from './fields';

/** Value of `status`. Such fields may stay as they are. */
const RIPE = 3;

/** The player's fields of melons. It closes with the last harvest. */
export class PanelSunmerMelonList extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSunmerMelonList';

  getPoolUrl() {
    return 'ui://activitySummer/组件_夏日活动_我的西瓜' as const;
  }

  init(fields: readonly CmdActivityWatermelon[]): void {
    this.show(fields);
  }

  private show(fields: readonly CmdActivityWatermelon[]): void {
    this.com
      .tm('list')
      .initVirtualList(this, this.renderField)
      .keyedBy(({ cmdWorldPosition: { x, y } }) => `${x}_${y}`)(fields);
    const changing = fields.filter(({ changeTime, status }) => status < RIPE || changeTime > serverNow());
    const next = changing.length ? Math.min(...changing.map(({ changeTime }) => changeTime)) : undefined;
    countdown(this, { until: () => next, ask: this.load });
  }

  private async load(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityWatermelonInfoReqMsg', {}, this);
    if (!answer || this.isDestroyed()) return;
    const fields = growing(answer);
    if (fields.length) this.show(fields);
    else await this.closePanel();
  }

  private renderField(
    _index: number,
    row: ViewAt<'ui://activitySummer/组件_夏日活动_西瓜田'>,
    field: CmdActivityWatermelon,
  ): void {
    const { x, y } = field.cmdWorldPosition;
    row.tmc('状态').selectedIndex = field.status - 1;
    row.tm('按钮_坐标', '文本_坐标').text = `(${x},${y})`;
    row.tm('文本_时间').text = '';
    countdown(row, {
      until: () => field.changeTime,
      tick: (seconds) => (row.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
    for (const name of ['按钮_坐标', '按钮_前往'] as const) row.tm(name).setClick(this, this.goTo, [field]);
    row.tm('按钮_采摘').setClick(this, this.pick, [field]);
  }

  private async goTo({ cmdWorldPosition: { x, y } }: CmdActivityWatermelon): Promise<void> {
    (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(x, y);
  }

  private async pick({ cmdWorldPosition: { x, y } }: CmdActivityWatermelon): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdActivityWatermelonHarvestReqMsg', { x, y });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (!this.isDestroyed()) await this.load();
  }
}

import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { AppGameTabUsePool } from '../../../base/AppGameTabUsePool';
import { Game } from '../../../Game';
import { runningBuff } from '../../../utils/buffs';
import { countdown } from '../../../utils/countdown';
import { cityBonuses, showBonus, tellQueueEnd } from '../../common/cityEffects';
import type { Bonus, Title } from '../../common/cityEffects';

type Row = Bonus | Title;

/** The shield of the city, and all that it does for the player. */
export class TabCityBuff extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabCityBuff';

  private rows: readonly Row[] = [];
  private showRows!: ShowRows<Row>;

  getPoolUrl() {
    return 'ui://player/组件_角色_城市增益' as const;
  }

  init(): void {
    GameCacheMgr.instance.getCache('CmdBuff').eventProxy.addListener(EventType.onChange, this, this.updateView);
    this.com.tm('按钮_开启').setClick(null, async () => (await Game.CtrlMgr.getCtrlWorld())?.showPanelWorldBarrier2());
    this.showRows = this.com
      .tm('list')
      .initVirtualList(this, this.renderItem)
      .keyedBy((row) => row);
    this.updateView();
  }

  override enter(): void {
    void this.request();
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdBaseCityEffectReqMsg', {}, this);
    if (!answer) return;
    this.rows = cityBonuses(answer.tlCmdBaseCityEffect, true);
    this.updateView();
  }

  private updateView(): void {
    const { com } = this;
    const until = runningBuff('base_barrier')?.endTime;
    com.tmc('保护罩_开启').selectedPage = until ? '已开启' : '未开启';
    if (!until) com.tm('文本').text = FW.G_W('(未开启)');
    countdown(com, {
      until: () => until,
      tick: (seconds) => (com.tm('文本').text = TimeUtil.timeSec2HMSStr2(seconds)),
      end: () => this.updateView(),
    });
    this.showRows(this.rows);
  }

  private renderItem(_index: number, item: ViewAt<'ui://player/组件_角色_增益'>, row: Row): void {
    showBonus(item, row, () => {
      this.rows = this.rows.filter((each) => !('queue' in each));
      tellQueueEnd();
      this.updateView();
    });
  }
}

import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { renews } from '../../script/utils/renews';
import { sortBy } from '../../script/utils/sortBy';
import { showReward } from './rewardRow';

/** What players get for how often they have attacked, once the boss has fallen. */
export class TabWorldBossKilledReward extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabWorldBossKilledReward';

  getPoolUrl() {
    return 'ui://worldBoss/组件_世界boss_击杀奖励_分页' as const;
  }

  init(): void {
    void this.request();
    renews(this, this.request);
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdWorldbossAttackTimesReqMsg', {}, this);
    if (answer) this.updateView(answer.playerAttackTimes);
  }

  private updateView(attacks: number): void {
    const { com } = this;
    const rows = Game.RefMgr.RefWorldBossKilledReward.getTlRef().map(({ data }) => data);
    const steps = sortBy(rows, ({ attackTimes }) => [-attackTimes]);
    const reached = steps.findIndex(({ attackTimes }) => attackTimes <= attacks);
    com.tm('文本_次数').text = attacks;
    com.tm('文本_排名').text = reached + 1;
    com.tm('list').initVirtualList(this, (index, row, { attackTimes, reward }: (typeof steps)[number]) => {
      row.tmc('类型').selectedPage = '击杀奖励';
      row.tm('文本_描述').fill({ attackTimes });
      showReward(row, String(index + 1), index === reached, reward);
    })(steps);
  }
}

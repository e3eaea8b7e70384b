import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import type { BossReward } from '../../script/ref/rows/world';
import { showReward } from './rewardRow';
import type { RewardRow } from './rewardRow';
import { renews } from '../../script/utils/renews';

/** How many the server is asked for. */
const PLAYERS = 100;
const LEAGUES = 500;

interface Fighter {
  readonly id: bigint;
  readonly name: string;
  readonly damageHP: string;
  readonly ranking: number;
}

/** Base of the pages that tell what places in a ranking are worth, and who has those of a single one. */
abstract class TabWorldBossRankReward extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabWorldBossRankReward';

  private fighters: readonly Fighter[] = [];
  /** 0 without a place. */
  private ownRank = 0;

  getPoolUrl() {
    return 'ui://worldBoss/组件_世界boss_个人奖励_分页' as const;
  }

  protected abstract readonly type: '个人奖励' | '联盟奖励';
  protected abstract get rewards(): readonly BossReward[];

  init(): void {
    void this.request();
    renews(this, this.request);
  }

  protected abstract request(): Promise<void>;

  protected updateView(fighters: readonly Fighter[], own: bigint | undefined, damage: string): void {
    const { com } = this;
    this.fighters = fighters;
    this.ownRank = fighters.find(({ id }) => id === own)?.ranking ?? 0;
    com.tm('文本_伤害').text = BigNumberUtil.shotNumber(damage || '0');
    com.tm('文本_排名').text = this.ownRank;
    com.tm('list').initVirtualList(this, this.renderListItem)(this.rewards);
  }

  private renderListItem(index: number, row: RewardRow, { rank: [first, last], reward }: BossReward): void {
    const { ownRank } = this;
    const holder = first === last ? this.fighters[index] : undefined;
    row.tmc('类型').selectedPage = this.type;
    row.tm('文本_名字').text = holder?.name ?? '';
    row.tm('文本_伤害').text = holder ? FW.G_W('输出伤害：{0}', BigNumberUtil.shotNumber(holder.damageHP)) : '';
    showReward(row, first === last ? String(first) : `${first}-${last}`, first <= ownRank && ownRank <= last, reward);
  }
}

export class TabWorldBossPersonalReward extends TabWorldBossRankReward {
  static override readonly __cname: string = 'TabWorldBossPersonalReward';

  protected readonly type = '个人奖励';

  protected get rewards(): readonly BossReward[] {
    return Game.RefMgr.RefWorldBossPersonalReward.getTlRef().map(({ data }) => data);
  }

  protected async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdRankPlayerWBAttackListReqMsg', { num: PLAYERS }, this);
    if (!answer) return;
    const { id } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    this.updateView(answer.tlCmdRankPlayerWorldBossAttackInfo, id, answer.damageHP);
  }
}

export class TabWorldBossLeagueReward extends TabWorldBossRankReward {
  static override readonly __cname: string = 'TabWorldBossLeagueReward';

  protected readonly type = '联盟奖励';

  protected get rewards(): readonly BossReward[] {
    return Game.RefMgr.RefWorldBossLeagueReward.getTlRef().map(({ data }) => data);
  }

  protected async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdRankLeagueWBAttackListReqMsg', { num: LEAGUES }, this);
    if (!answer) return;
    const league = Game.ModelMgr.ModelLeague.getMyLeagueId();
    this.updateView(answer.tlCmdRankLeaguerWorldBossAttackInfo, league, answer.damageHP);
  }
}

import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdActivityTime, CmdGoodsList } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { NoobWelfare } from '../../script/ref/rows/activities';
import type { Component, List, Text, ViewAt } from '../../uikit';

const STATES = ['领取', '未完成', '已领取'] as const;

/** How far a player is with them. In diamonds. */
export interface Bought {
  readonly sevenRechargeNum: number;
  /** Whose rewards he has. */
  readonly tlId: readonly number[];
}

interface Owner {
  /** Asks for the rewards of one. */
  claim(id: number): Promise<{ readonly own: Bought; readonly cmdGoodsList: CmdGoodsList } | undefined>;
  isDestroyed(): boolean;
}

/** Rewards for all that the player buys in some days: what pages with them have in common. */
export class Tiers {
  private bought: Bought = { sevenRechargeNum: 0, tlId: [] };
  private tiers: readonly NoobWelfare[] = [];

  constructor(
    private readonly com: Component,
    private readonly owner: Owner,
    /** Diamonds that a unit of what is written is worth. */
    private readonly rate = 1,
  ) {}

  showTime({ endTime, startTime }: CmdActivityTime): void {
    const [start, end] = [startTime * 1000, endTime * 1000];
    const words = [TimeUtil.time2String2Year(start), TimeUtil.time2String2Year(end)];
    for (const [i, time] of [...words, TimeUtil.time2String2Time(start), TimeUtil.time2String2Time(end)].entries())
      (this.com.getChild(`文本_时间${i + 1}`) as Text).text = time;
  }

  show(tiers: readonly NoobWelfare[], bought: Bought): void {
    Object.assign(this, { tiers, bought });
    const place = (tier: NoobWelfare): number => STATES.indexOf(this.stateOf(tier));
    const list = this.com.getChild('list') as List<'ui://activity/组件_充值目标'>;
    list.initVirtualList(this, this.renderTier).keyedBy(({ id }) => id)(
      tiers.toSorted((a, b) => place(a) - place(b) || a.id - b.id),
    );
  }

  private stateOf({ id, recharegeNumber }: NoobWelfare): (typeof STATES)[number] {
    const { sevenRechargeNum, tlId } = this.bought;
    return tlId.includes(id) ? '已领取' : sevenRechargeNum >= recharegeNumber ? '领取' : '未完成';
  }

  private renderTier(_index: number, row: ViewAt<'ui://activity/组件_充值目标'>, tier: NoobWelfare): void {
    const { desc, id, recharegeNumber, rewards } = tier;
    const { rate } = this;
    row.tm('文本_登入').text = desc;
    row.tmc('领取状态').selectedPage = this.stateOf(tier);
    row.tm('文本_条件').text = `${Math.min(this.bought.sevenRechargeNum, recharegeNumber) / rate}/${recharegeNumber / rate}`;
    row.tm('按钮_前往').setClick(null, toDiamonds);
    row.tm('按钮_领取').setClick(this, this.take, [id]);
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, rewards);
  }

  private async take(id: number): Promise<void> {
    if (this.bought.tlId.includes(id)) return Game.showTip(FW.G_W('您已经领取过奖励了'));
    const answer = await this.owner.claim(id);
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    if (!this.owner.isDestroyed()) this.show(this.tiers, answer.own);
  }
}

export async function toDiamonds(): Promise<void> {
  await (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop('TabDiamondShop');
}

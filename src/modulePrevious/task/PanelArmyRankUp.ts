/*
 * Shows the player's present rank beside the next one and asks the server for the promotion. Both
 * ranks are drawn from the tables at once; request then fetches the progress, fills the two bars
 * and sets isReady. The promotion button looks at that flag alone, so a click before the answer
 * has come only brings the tip that the demands aren't met. A successful promotion closes the
 * panel.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';
import { colorOf, countStripes, rankAt } from './armyRanks';

/** What the next rank in the army takes and brings. */
export class PanelArmyRankUp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelArmyRankUp';

  private isReady = false;

  getPoolUrl() {
    return 'ui://taskArmyRank/组件_任务_军衔晋升' as const;
  }

  init(): void {
    this.com.tm('按钮_晋升').setClick(this, this.onAarmyRankUp);
    this.showRank(1, rankAt());
    this.showRank(2, rankAt(1));
    void this.request();
  }

  private showRank(n: 1 | 2, rank: ReturnType<typeof rankAt>): void {
    const { com } = this;
    com.tm(`icon${n}`).url = RefGame.urlOf(rank?.icon);
    com.tm(`文本_名称${n}`).text = rank?.captain ?? '';
    // Where the table has no such rank, as past the highest, the name stays blank and the list
    // gets no rows.
    com.tm(`listName${n}`).initVirtualList(this, this.renderRate)(chancesOf(rank?.randomRate ?? {}));
  }

  private renderRate(_index: number, item: ViewAt<'ui://taskArmyRank/组件_任务_倍数名'>, [rateId, percent]: Chance): void {
    item.tm('name').text = rateName(rateId);
    item.tm('文本_几率').text = percent === undefined ? '' : `${percent}%`;
  }

  private async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTaskCaptainLevelUpInfoReqMsg', {}, this);
    const next = rankAt(1);
    if (!answer || !next) return;
    const { completeNum, rateId } = next.condition;
    // A rank without a price costs 0, and its undefined refId makes countStripes fall back to its
    // default goods.
    const { number: price = 0, refId } = next.consume[0] ?? {};
    const stripes = await countStripes(refId);
    // Counting waits for a cache, and the panel may be gone by then, so its components mustn't be
    // touched before this check.
    if (this.destroyed) return;
    const { com } = this;
    com.tm('文本_任务').fill({ num: completeNum });
    com.tm('组件_任务倍数').text = rateName(rateId);
    com.tm('文本_战功').fill({ num: price });
    // The bar stops at its end: 12 tasks of 10 show as 10. isReady below compares the full number.
    Object.assign(com.tm('progress1'), { max: completeNum, value: Math.min(answer.completeNumber, completeNum) });
    Object.assign(com.tm('progress2'), { max: price, value: stripes });
    this.isReady = answer.completeNumber >= completeNum && stripes >= price;
  }

  private async onAarmyRankUp(): Promise<void> {
    if (!this.isReady) return Game.showTip(FW.G_W('晋升要求未达成'));
    if (!(await Game.AppNetwork.send('CmdTaskCaptainLevelUpReqMsg', {}, this))) return;
    Game.showTip(FW.G_W('晋升成功'));
    await this.closePanel();
  }
}

/** How likely tasks bring so many times their reward, in percent, where the table tells that. */
type Chance = readonly [rateId: number, percent: number | undefined];

/**
 * Turns weights into percentages of their sum: weights 1 and 3 become 25 and 75. Each is rounded
 * by itself, so three equal weights give 33 each and 99 in all. A single weight that isn't a
 * number leaves every percentage undefined, and renderRate then shows the names alone.
 */
function chancesOf(weights: Readonly<Record<string, number>>): Chance[] {
  const isTold = Object.values(weights).every((weight) => typeof weight === 'number');
  const all = Object.values(weights).reduce((sum, weight) => sum + weight, 0);
  return Object.entries(weights).map(([rateId, weight]) => [
    Number(rateId),
    isTold ? Math.round((100 * weight) / all) : undefined,
  ]);
}

const rateName = (rateId: number): string => {
  const rate = Game.RefMgr.RefTaskCaptainRate.getData(rateId);
  return rate ? `[color=${colorOf(rate.rate)}]${rate.name}[/color]` : '';
};

/*
 * Fills a floating card with what a chest of the given rate holds: the rewards for the player's
 * level in one list, the rate's own extras in the other. The base class receives the target last,
 * when the card already has its content.
 */
import { PanelFloatWindow } from '../../script/controller/common/floating/PanelFloatWindow';
import type { Target } from '../../script/controller/common/floating/placing';
import { showRewards } from '../../script/controller/common/rows/goods';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { HIGHEST } from './armyRanks';

/** Tells what a task of the player's rank earns. */
export class PanelTaskRateInfo extends PanelFloatWindow {
  static override readonly __cname: string = 'PanelTaskRateInfo';
  override isIgnoreCloseToBecomeTopOther = true;

  getPoolUrl() {
    return 'ui://taskArmyRank/组件_任务_奖励详情' as const;
  }

  override init(target: Target & { readonly rateId: number }): void {
    const { body: card } = this;
    const { RefTaskCaptainLevelRewards, RefTaskCaptainRate } = Game.RefMgr;
    const rate = RefTaskCaptainRate.getData(target.rateId)!;
    const { level = 1 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
    card.tm('icon').url = RefGame.urlOf(rate.boxIcon);
    card.tm('文本_名称').text = rate.boxName;
    // The stars have no page above HIGHEST, so a rate of 8 picks page 6, while the text below
    // still says X8.
    card
      .tm('组件_星级')
      .tmc('星级')
      .select(String(Math.min(rate.rate, HIGHEST)));
    card.tm('文本_倍数').text = `X${rate.rate}`;
    showRewards(card, 'list1', RefTaskCaptainLevelRewards.getData(level)?.rewards ?? []);
    showRewards(card, 'list2', rate.extraReward ?? []);
    super.init(target);
  }
}

/*
 * Shows received goods with the best last, and tells the caller when the player closes them.
 * Unlike `PanelShowReward`, it opens no boxes, greets no heroes and reports no ornaments.
 */
import { PresentPanel } from './PresentPanel';
import { sortReceived } from './Received';
import type { Received } from './Received';

export interface RewardToRead {
  readonly tlCmdGoods: readonly Received[];
  /** Runs as the player closes it. */
  readonly callBack?: () => unknown;
  readonly caller?: object;
}

/** Shows what the player has got, and does nothing more. */
export class PanelShowRewardOnlyRead extends PresentPanel {
  static override readonly __cname: string = 'PanelShowRewardOnlyRead';

  private reward!: RewardToRead;

  getPoolUrl() {
    return 'ui://reward/组件_获得奖励_仅查看' as const;
  }

  init(reward: RewardToRead): void {
    this.reward = reward;
    // Reorders the caller's own array.
    sortReceived(reward.tlCmdGoods);
    this.com.tm('按钮_确定').setClick(this, this.closePanel);
    this.unwrap(reward.tlCmdGoods);
  }

  override async closePanel(): Promise<void> {
    // Once the panel is being destroyed, a further call ends here and doesn't run the callback
    // again.
    if (this.destroying) return;
    const { callBack, caller } = this.reward;
    // Runs before the closing and isn't awaited, whereas `PanelShowReward` runs its callback
    // afterwards.
    callBack?.call(caller);
    await super.closePanel();
  }
}

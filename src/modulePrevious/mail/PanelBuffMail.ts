/*
 * Lists the bonuses handed to `init`, one row for each, with `type` as the label and `number` as
 * the value. Both are written as they come, so the caller has to pass texts ready for display.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { ViewAt } from '../../uikit';

interface Bonus {
  readonly type: number | string;
  readonly number: number | string;
}

/** Bonuses that count in a battle. */
export class PanelBuffMail extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBuffMail';

  getPoolUrl() {
    return 'ui://mail/组件_邮件_战斗增益' as const;
  }

  init(bonuses: readonly Bonus[]): void {
    this.com.tm('列表_战斗增益').initVirtualList(this, this.renderBonus)(bonuses);
  }

  private renderBonus(_index: number, item: ViewAt<'ui://mail/组件_邮件_战斗增益_行'>, { number, type }: Bonus): void {
    item.tm('文本_属性名称').text = type;
    item.tm('文本_属性数据').text = number;
  }
}

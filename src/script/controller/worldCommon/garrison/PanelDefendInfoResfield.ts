import { hasGatherersIn } from './gatherers';
import { PanelDefendInfo } from './PanelDefendInfo';
import type { Garrison } from './PanelDefendInfo';

/** Who gathers in works, or defends them. A player has one army in works of a kind. */
export class PanelDefendInfoResfield extends PanelDefendInfo {
  static override readonly __cname: string = 'PanelDefendInfoResfield';

  override init(garrison: Garrison): void {
    super.init(garrison);
    const { name } = garrison.params ?? {};
    if (name) this.com.tm('文本_目标名字').text = name;
  }

  protected override onClickGoHelp(): void {
    if (!hasGatherersIn(this.point.worldType)) super.onClickGoHelp();
  }
}

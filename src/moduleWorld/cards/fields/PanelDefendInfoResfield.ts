import { PanelDefendInfo } from '../../../script/controller/worldCommon/garrison/PanelDefendInfo';
import type { Garrison } from '../../../script/controller/worldCommon/garrison/PanelDefendInfo';
import { hasGatherersIn } from './gatherers';

/** Tells who gathers in works on a field. */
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

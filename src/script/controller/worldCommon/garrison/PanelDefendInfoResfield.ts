import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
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
    if (Game.ModelMgr.ModelMarch.isHaveMarchStatus_collect_defend(this.point.worldType))
      Game.showTip(FW.G_W('不能采集，你已有队列在相同设施采集'));
    else super.onClickGoHelp();
  }
}

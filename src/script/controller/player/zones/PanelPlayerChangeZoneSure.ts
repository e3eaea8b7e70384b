import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import type { Home } from './PanelPlayerChangeZone';

/** `type` of the request. */
const ZONE = 2;

/** Asks once more before the home region changes, and tells what that costs. */
export class PanelPlayerChangeZoneSure extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerChangeZoneSure';

  getPoolUrl() {
    return 'ui://player/组件_角色_确认修改区域' as const;
  }

  init({ changeZoneIdTimes, zoneId }: Home): void {
    const { com } = this;
    com.tmc('免费').isOn = !changeZoneIdTimes;
    com.tm('文本_区域').text = Game.RefMgr.RefWorldZone.getData(zoneId, false)?.name ?? '';
    com.tm('文本_消耗').text = Game.RefMgr.RefGameConfig.setting('changeAreaConsume')?.[0] ?? '';
    com.tm('按钮_确定').setClick(this, this.change, [zoneId]);
  }

  private async change(changeZoneId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdPlayerInfoChangeReqMsg', { type: ZONE, changeZoneId }, this);
    if (!answer) return;
    Game.showTip(FW.G_W('修改成功!'));
    await this.closePanel();
  }
}

import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { ZoneChoice } from './ZoneChoice';

export interface Home {
  readonly zoneId: number;
  readonly changeZoneIdTimes: number;
}

/** Changes the home region that cards and chat lines tell. The city stays where it is. */
export class PanelPlayerChangeZone extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerChangeZone';

  private choice: ZoneChoice | undefined;

  getPoolUrl() {
    return 'ui://player/组件_角色_修改区域' as const;
  }

  init(home: Home): void {
    this.setTitle(FW.G_W('修改地区'));
    this.com.tmc('家乡').isOn = true;
    this.com.tm('按钮_确定').setClick(this, this.ask, [home]);
    this.choice = new ZoneChoice(this.com, home.zoneId, FW.G_W('无'));
  }

  override release(): void {
    this.choice?.destroy();
  }

  private async ask({ changeZoneIdTimes, zoneId }: Home): Promise<void> {
    const { zone } = this.choice!;
    if (zone === zoneId) return Game.showTip(FW.G_W('没有任何改变!'));
    const question = await Game.CtrlMgr.CtrlPlayer.showPanelPlayerChangeZoneSure({ zoneId: zone, changeZoneIdTimes });
    question?.setCloseCallback(() => this.closePanel());
  }
}

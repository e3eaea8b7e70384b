import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { askForAvatar, isAvatarMissing } from '../avatar';
import { ZoneChoice } from './ZoneChoice';

interface Founding {
  /** Told once the map shows the new city. */
  readonly callback?: ((isThere: boolean) => unknown) | undefined;
}

/** Where a city is founded when the server suggests nothing, and the zone that is named in place of unknown ones. */
const SUGGESTED = 7005;
const FIRST = 1001;

/** Lets a player choose in which zone of the world his city will stand, and founds it there. */
export class PanelPlayerRegisterZone extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerRegisterZone';

  private suggested = SUGGESTED;
  private isAvatarMissing = false;
  private callback: Founding['callback'];
  private choice: ZoneChoice | undefined;

  getPoolUrl() {
    return 'ui://player/组件_角色_修改区域' as const;
  }

  override async initAsync(): Promise<void> {
    const { worldZoneId = 0 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
    this.suggested = worldZoneId || ((await Game.AppNetwork.send('CmdWorldBornZoneReqMsg', {}))?.worldZoneId ?? SUGGESTED);
    this.isAvatarMissing = await isAvatarMissing();
  }

  init({ callback }: Founding): void {
    const { com } = this;
    this.callback = callback;
    Game.CtrlMgr.CtrlGuide.stopSection();
    com.toCenterParent(this.container);
    this.setTitle(FW.G_W('建立城市'));
    com.tmc('家乡').isOn = false;
    com.tm('按钮_确定').setClick(this, this.found);
    this.choice = new ZoneChoice(com, this.suggested, Game.RefMgr.RefWorldZone.getData(FIRST)?.name ?? '');
  }

  override release(): void {
    this.choice?.destroy();
    this.com.visible = true;
  }

  private async found(): Promise<void> {
    this.com.visible = false;
    try {
      if (!this.isAvatarMissing || (await askForAvatar()))
        await (await Game.CtrlMgr.getCtrlWorld())?.foundCity(this.choice!.zone, this.callback);
    } finally {
      if (Game.ModelMgr.ModelPlayer.checkPlayerHaveInWorld()) await this.closePanel();
      else if (!this.isDestroyed()) this.com.visible = true;
    }
  }
}

import { settled } from '../../../framework/base/result';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { watchDeparture } from '../../stay/leaving';
import { veiled } from '../loading/veiled';
import { HudSets } from './HudSets';
import { PanelMainWorldChange } from './PanelMainWorldChange';

interface TripOptions {
  readonly hasClouds?: boolean | undefined;
  /** Fetches what the other scene needs, and changes nothing that can be seen. */
  readonly prepare?: () => Promise<unknown>;
}

/** Leads from one scene to another behind clouds. */
export abstract class SceneSwitch extends HudSets {
  static override readonly __cname: string = 'SceneSwitch';

  /** The last ones that were asked for. */
  private clouds: Promise<PanelMainWorldChange | undefined> | undefined;
  private trip: Promise<unknown> | undefined;

  /** Clouds that wait beside the screen, or those that are there already. */
  showPanelMainWorldChange(): Promise<PanelMainWorldChange | undefined> {
    return (this.clouds = FW.GamePanelMgr.addGamePanel(PanelMainWorldChange));
  }

  /** Covers the screen with clouds, unless others do so already. */
  async showChangeLoadingAni(): Promise<void> {
    const others = FW.GamePanelMgr.getGamePanelByClass(PanelMainWorldChange);
    if (!others || others.isParting) await (await this.showPanelMainWorldChange())?.playClose();
  }

  /** Tells when nothing covers the screen any more. */
  closeChangeLoadingAni(callback?: () => unknown): void {
    // They may still be on their way
    void Promise.resolve(this.clouds).then((clouds) => (clouds ? clouds.playOpen(callback) : callback?.()));
  }

  /** Opens the map of the world at a cell, or at the player's city. */
  async goToWorld(gx?: number, gy?: number): Promise<void> {
    await (await Game.CtrlMgr.getCtrlWorld())?.checkLoadScene(gx, gy);
  }

  worldToMainCity(): Promise<void> {
    return this.changeScene(
      'ui_onClickMainCity',
      () => Game.onMainCity,
      async () => {
        const { CtrlMainCity } = Game.CtrlMgr;
        await CtrlMainCity.loadSceneMainCity();
        const leaveWorld = async (): Promise<void> => (await Game.CtrlMgr.getCtrlWorld())?.exitScene();
        await Promise.all([leaveWorld(), CtrlMainCity.awaitLoadMapImage()]);
      },
    );
  }

  /** One trip at a time: a second tap waits for the first, and finds the player there. `prepare` runs while the clouds close. */
  async changeScene(
    key: string,
    isThere: () => boolean,
    load: () => Promise<unknown>,
    { hasClouds = true, prepare }: TripOptions = {},
  ): Promise<void> {
    while (this.trip) await this.trip;
    if (isThere()) return;
    this.trip = settled(() => veiled(key, () => this.travel(load, hasClouds, prepare)));
    await this.trip;
    this.trip = undefined;
  }

  private async travel(load: () => Promise<unknown>, hasClouds: boolean, prepare?: TripOptions['prepare']): Promise<void> {
    const isLeft = watchDeparture();
    try {
      const covered = hasClouds ? this.cover() : undefined;
      try {
        await prepare?.();
      } finally {
        await covered;
      }
      if (!isLeft()) await load();
    } finally {
      // Whoever leaves the game passes clouds of his own
      if (!isLeft()) {
        this.closeChangeLoadingAni();
        Game.playMusicBg();
      }
    }
  }

  private async cover(): Promise<void> {
    await (await this.showPanelMainWorldChange())?.playClose();
  }
}

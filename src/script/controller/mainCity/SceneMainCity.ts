/*
 * Ties the one `MainCity` to the life of a scene. `initWrap` sets the city up or centres it again,
 * then `setVisible` starts the frame loop, which passes each frame on to the city. Hiding stops
 * the loop and takes back the merge hint; `release` empties the city first and then hides it the
 * same way.
 */
import { FW } from '../../../framework/FW';
import { AppGameScene } from '../../base/AppGameScene';
import { Game } from '../../Game';
import { EventCenterEventType } from '../EventCenter';
import { MainCity } from './MainCity';
import { PanelOpenBassMassCard } from './system/baseMass/PanelOpenBassMassCard';

/**
 * Adds the event to the payloads of `EventCenter`, so that the compiler checks the argument given
 * in `setVisible`.
 */
declare module '../EventCenter' {
  interface Payloads {
    /** Whether the city is shown. */
    [EventCenterEventType.updateMainCitySceneVisible]: [visible: boolean];
  }
}

/** Shows the player's city, which lies below all scenes. */
export class SceneMainCity extends AppGameScene {
  static override readonly __cname: string = 'SceneMainCity';

  override async initWrap(param?: unknown): Promise<void> {
    await super.initWrap(param);
    this.container.visible = false;
    const city = MainCity.getOrCreate();
    // A city that is already set up only returns to its centre. Otherwise `setVisible` waits for
    // `init`, so this method doesn't start the frame loop on a half-built city.
    if (city.isInit) this.gotoMaincityCentre();
    else await city.init();
    this.setVisible(true);
  }

  init(): void {}

  override release(): void {
    const { CtrlMainCity } = Game.CtrlMgr;
    CtrlMainCity.clearMap(false);
    CtrlMainCity.clearAllBuilding();
    CtrlMainCity.clearMainCityChange();
    // Still waiting, it would come up over the map
    FW.GamePanelMgr.removeGamePanelAwaitListByClassName(PanelOpenBassMassCard.__cname);
    this.setVisible(false);
  }

  override setVisible(visible: boolean): void {
    if (visible) {
      this.startFrameLoop();
      this.checkPlayHeChengGuild();
    } else {
      this.stopFrameLoop();
      // This forgets a kept hint as well, so it doesn't come back by itself when the city is shown
      // again.
      Game.CtrlMgr.CtrlMainCity.hint.removeGuideArrowFinger();
    }
    MainCity.instance?.setVisible(visible);
    Game.dispatchEvent(EventCenterEventType.updateMainCitySceneVisible, visible);
  }

  /**
   * Asks the city, since the scene's own container is hidden in `initWrap`.
   */
  override isVisible(): boolean {
    return !!MainCity.instance?.isVisible();
  }

  override updateFrameLoop(): void {
    // Without its player the state is gone: he leaves
    if (FW.closeFunctionCode.includes('all_update') || !Game.ModelMgr.ModelPlayer.getCmdPlayer()) return;
    // 0 means that the time isn't measured.
    const begun = FW.isOpenSystemTime ? performance.now() : 0;
    MainCity.instance?.updateFrameLoop();
    if (begun) FW.saveSysRunTime('mainCity', performance.now() - begun);
  }

  gotoMaincityCentre(): void {
    const { x, y } = Game.ModelMgr.ModelBaseMass.getMassMapCentreXY();
    Game.CtrlMgr.CtrlMainCity.cameraAtMapPos(x, y);
  }

  /** Shows a player who gave up a battle for land how soldiers become stronger. */
  checkPlayHeChengGuild(): void {
    const { CtrlMainCity } = Game.CtrlMgr;
    const isWanted = CtrlMainCity.hint.isPlayHeChengGuild;
    // Cleared before the checks: if a panel is open or a guide is running, the wish is dropped and
    // not put off.
    CtrlMainCity.hint.isPlayHeChengGuild = false;
    if (!isWanted || FW.GamePanelMgr.getRunningGamePanel() || Game.CtrlMgr.CtrlGuide.isGuideRunning) return;
    const groups = MainCity.instance?.groups;
    // The lowest type with something to merge wins: with nothing for 1 and an id for 2, the id of
    // 2 is shown.
    const refId = [1, 2, 3].map((type) => groups?.getCanComposeSoliderRefIdByType(type)).find(Boolean);
    if (refId) CtrlMainCity.hint.showPair(refId);
  }
}

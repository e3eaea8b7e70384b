/*
 * Builds the HUD parts for city and world and switches between the two sets. The first entry into
 * a scene creates its parts one after another under a veil and keeps the list; later entries reuse
 * it. Showing a set hides everything first. Leaving the game empties both lists and raises a
 * counter, by which a build still under way notices that it is outdated.
 */
import { FW } from '../../../framework/FW';
import type { UIClass } from '../../../framework/gsm/GameUIMgr';
import type { AppGameUI } from '../../base/AppGameUI';
import { Game } from '../../Game';
import { CtrlImpl } from '../CtrlImpl';
import { veiled } from '../loading/veiled';
import { SCENE_TYPE } from './hud';
import type { HudParam } from './hud';
import { UIMainBottomMainCity } from './UIMainBottomMainCity';
import { UIMainBottomWorld } from './UIMainBottomWorld';
import { UIMainChat } from './UIMainChat';
import { UIMainMainCityLeft } from './UIMainMainCityLeft';
import { UIMainRight } from './UIMainRight';
import { UIMainTask } from './UIMainTask';
import { UIMainUp } from './UIMainUp';
import { UIMainWarning } from './UIMainWarning';
import { UIMainWorldDistance } from './UIMainWorldDistance';
import { UIMainWorldLeft } from './UIMainWorldLeft';

type Part = AppGameUI & { init(param: HudParam): void };

const CITY_PARTS: readonly UIClass<Part>[] = [
  UIMainChat,
  UIMainUp,
  UIMainTask,
  UIMainRight,
  UIMainBottomMainCity,
  UIMainMainCityLeft,
  UIMainWarning,
];

const WORLD_PARTS: readonly UIClass<Part>[] = [
  UIMainUp,
  UIMainChat,
  UIMainTask,
  UIMainRight,
  UIMainBottomWorld,
  UIMainWorldDistance,
  UIMainWorldLeft,
  UIMainWarning,
];

/** Which parts of the HUD stand over the running scene. Parts of both city and world are the same objects. */
export abstract class HudSets extends CtrlImpl {
  static override readonly __cname: string = 'HudSets';

  /** Built at the first entry, and only hidden and shown from then on. */
  tlMainCityUI: readonly AppGameUI[] = [];
  tlWorldUI: readonly AppGameUI[] = [];
  /** Rises when the game is left, which ends what is being built. */
  private departures = 0;

  async onExitGame(): Promise<void> {
    // Raised before anything is awaited, so that a running build sees it at its next step.
    this.departures++;
    this.tlMainCityUI = [];
    this.tlWorldUI = [];
    await FW.GameUIMgr.removeAllGameUI();
  }

  async setMainCityUI(): Promise<void> {
    // An empty list means not built yet. A build that was broken off also returns one, so the next
    // entry starts over.
    if (!this.tlMainCityUI.length) this.tlMainCityUI = await this.build('setMainCityUI', CITY_PARTS, SCENE_TYPE.CITY);
    this.show(this.tlMainCityUI, SCENE_TYPE.CITY);
  }

  async setWorldUI(): Promise<void> {
    if (!this.tlWorldUI.length) this.tlWorldUI = await this.build('setWorldUI', WORLD_PARTS, SCENE_TYPE.WORLD);
    this.show(this.tlWorldUI, SCENE_TYPE.WORLD);
  }

  setEmptyUI(): void {
    FW.GameUIMgr.setVisibleAll(false);
  }

  private build(key: string, classes: readonly UIClass<Part>[], sceneType: SCENE_TYPE): Promise<AppGameUI[]> {
    // Remembered before the first wait: if this is 0 and the player leaves meanwhile, the counter
    // is 1 and the build returns no parts.
    const departure = this.departures;
    return veiled(key, async () => {
      const parts: AppGameUI[] = [];
      for (const type of classes) {
        const part = await FW.GameUIMgr.getOrAddGameUI(type, { sceneType });
        if (departure !== this.departures) return [];
        // A part that could not be had is left out, and the others still appear.
        if (part) parts.push(part);
      }
      return parts;
    });
  }

  private show(parts: readonly AppGameUI[], sceneType: SCENE_TYPE): void {
    // The manager holds the parts of both scenes, so without this those of the city alone would
    // stay over the world.
    this.setEmptyUI();
    for (const part of parts) {
      // Told the scene before it becomes visible, since a shared part may last have served the
      // other one.
      part.updateBySceneType(sceneType);
      part.setVisible(true);
    }
  }
}

/** What lies below the HUD; nothing on the way from one scene to another. */
export const getSceneType = (): SCENE_TYPE | undefined =>
  Game.onWorld ? SCENE_TYPE.WORLD : Game.onMainCity ? SCENE_TYPE.CITY : undefined;

import { FW } from '../../../framework/FW';
import type { UIClass } from '../../../framework/gsm/GameUIMgr';
import type { AppGameUI } from '../../base/AppGameUI';
import { Game } from '../../Game';
import { watchDeparture } from '../../stay/leaving';
import { veiled } from '../loading/veiled';
import { SCENE_TYPE } from './hud';
import type { HudParam } from './hud';
import { UIMainBottomMainCity } from './bottom/UIMainBottomMainCity';
import { UIMainBottomWorld } from './bottom/UIMainBottomWorld';
import { UIMainChat } from './chat/UIMainChat';
import { UIMainMainCityLeft } from './left/UIMainMainCityLeft';
import { UIMainRight } from './right/UIMainRight';
import { UIMainTask } from './task/UIMainTask';
import { UIMainUp } from './up/UIMainUp';
import { UIMainWarning } from './UIMainWarning';
import { UIMainWorldDistance } from './UIMainWorldDistance';
import { UIMainWorldLeft } from './worldLeft/UIMainWorldLeft';

type PartClass = UIClass<AppGameUI & { init(param: HudParam): void }>;

const CITY_PARTS: readonly PartClass[] = [
  UIMainChat,
  UIMainUp,
  UIMainTask,
  UIMainRight,
  UIMainBottomMainCity,
  UIMainMainCityLeft,
  UIMainWarning,
];

const WORLD_PARTS: readonly PartClass[] = [
  UIMainUp,
  UIMainChat,
  UIMainTask,
  UIMainRight,
  UIMainBottomWorld,
  UIMainWorldDistance,
  UIMainWorldLeft,
  UIMainWarning,
];

/** Sets that the tutorial has in the city, which is why a battle there may end with another one than the city's. */
type CitySet = 'showCity' | 'showStart' | 'showLesson';

/** Which parts of the HUD stand over the running scene. Parts of several sets are the same objects. */
export class HudSets {
  /** Built at the first entry, and only hidden and shown from then on. */
  city: readonly AppGameUI[] = [];
  world: readonly AppGameUI[] = [];
  isWorldVisible = true;
  private citySet: CitySet | undefined;
  private setBeforeBattle: CitySet | undefined;

  async clear(): Promise<void> {
    Game.CtrlMgr.CtrlUI.endRoom();
    this.city = [];
    this.world = [];
    this.isWorldVisible = true;
    Game.ModelMgr.ModelPlayer.isHideWorldUI = false;
    await FW.GameUIMgr.removeAllGameUI();
  }

  async showCity(): Promise<void> {
    // One that lacks a part is completed at the next entry
    const parts =
      this.city.length === CITY_PARTS.length ? this.city : await this.build('setMainCityUI', CITY_PARTS, SCENE_TYPE.CITY);
    if (!parts) return;
    this.city = parts;
    this.show(parts, SCENE_TYPE.CITY);
    this.citySet = 'showCity';
  }

  async showWorld(): Promise<void> {
    const parts =
      this.world.length === WORLD_PARTS.length ? this.world : await this.build('setWorldUI', WORLD_PARTS, SCENE_TYPE.WORLD);
    if (!parts) return;
    this.world = parts;
    this.show(parts, SCENE_TYPE.WORLD, this.isWorldVisible);
  }

  async setWorldVisible(visible: boolean): Promise<void> {
    if (visible === this.isWorldVisible) return;
    this.isWorldVisible = visible;
    if (visible) await this.showWorld();
    else for (const part of this.world) part.setVisible(false);
  }

  stepAside(isAside: boolean): void {
    Game.ModelMgr.ModelPlayer.isHideWorldUI = isAside;
    for (const { com } of this.world) com?.getTransition(isAside ? 't0' : 't1')?.play();
  }

  // ---- Tutorial and battles ----

  showStart(): Promise<void> {
    return this.showForGuide('showStart', 'setStartGuideUI', [UIMainUp]);
  }

  showLesson(): Promise<void> {
    return this.showForGuide('showLesson', 'setGuideBuildUI', [UIMainUp, UIMainChat, UIMainTask, UIMainBottomMainCity]);
  }

  giveWay(): void {
    this.setBeforeBattle = this.citySet;
    FW.GameUIMgr.setVisibleAll(false);
  }

  async comeBack(): Promise<void> {
    if (this.setBeforeBattle) await this[this.setBeforeBattle]();
  }

  private async showForGuide(set: CitySet, key: string, classes: readonly PartClass[]): Promise<void> {
    const parts = await this.build(key, classes, SCENE_TYPE.CITY);
    if (!parts) return;
    this.show(parts, SCENE_TYPE.CITY);
    this.citySet = set;
  }

  /** Nothing if the player leaves the game meanwhile. */
  private build(key: string, classes: readonly PartClass[], sceneType: SCENE_TYPE): Promise<AppGameUI[] | undefined> {
    const isLeft = watchDeparture();
    FW.GameUIMgr.setVisibleAll(false);
    return veiled(key, async () => {
      const parts: AppGameUI[] = [];
      for (const type of classes) {
        const part = await FW.GameUIMgr.getOrAddGameUI(type, { sceneType });
        if (isLeft()) return undefined;
        if (part) parts.push(part);
      }
      return parts;
    });
  }

  private show(parts: readonly AppGameUI[], sceneType: SCENE_TYPE, visible = true): void {
    FW.GameUIMgr.setVisibleAll(false);
    Game.CtrlMgr.CtrlUI.endRoom();
    // Parts that the city has too would stay off the screen there
    if (Game.ModelMgr.ModelPlayer.isHideWorldUI) this.stepAside(false);
    for (const part of parts) {
      part.updateBySceneType(sceneType);
      part.setVisible(visible);
    }
  }
}

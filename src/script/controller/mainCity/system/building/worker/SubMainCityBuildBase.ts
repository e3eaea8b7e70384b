import type { Component, UIObject } from '../../../../../../uikit';
import type { ComMainCityBuilding } from '../../../com/ComMainCityBuilding';
import type { EntityMainCityBuilding } from '../../../entity/EntityMainCityBuilding';
import { SubMainCityBase } from '../../../SubMainCityBase';
import type { SystemMainCityBuilding } from '../SystemMainCityBuilding';
import { Actions } from './Actions';
import { Badges } from './Badges';
import { TopHandle } from './TopHandle';

/** Shows one building, unit or decoration. */
export class SubMainCityBuildBase extends SubMainCityBase<SystemMainCityBuilding, EntityMainCityBuilding> {
  static override readonly __cname: string = 'SubMainCityBuildBase';

  readonly com: ComMainCityBuilding;
  readonly handle = new TopHandle(this);
  readonly actions = new Actions(this);
  readonly badges = new Badges(this);
  /** Holds the picture and the effects on it, at positions of the map. */
  comBase!: Component;
  /** Dragged over something with which it merges. */
  isNeedHide = false;

  constructor(system: SystemMainCityBuilding, entity: EntityMainCityBuilding, [com]: [ComMainCityBuilding]) {
    super(system, entity);
    this.com = com;
  }

  playBuildFadeOut(): void {}
  clearTween(): void {}
  /** Shows the next level, with its name above it. */
  addPreViewForce(): void {}
  removePreViewForce(): void {}
  /** Leans towards something that it would merge with, or no longer. */
  playBuildingToCompose(_on: boolean, _target?: ComMainCityBuilding): void {}
  updateBuidingEffect(_on: boolean): void {}
  clearBuildFace(): void {}
  getPlayFace(): { readonly container: Component } | undefined {
    return undefined;
  }
  /** What moves inside the picture. */
  getPlayObj(): UIObject | undefined {
    return undefined;
  }
  /** On the stage, a little above its middle; read it at once. */
  getStagePos(): { readonly x: number; readonly y: number } {
    return { x: 0, y: 0 };
  }
  isRepairing(): boolean {
    return false;
  }
  isAwaitRepair(): boolean {
    return false;
  }
}

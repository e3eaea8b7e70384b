import { loader } from '../../../../../engine';
import type { Sprite } from '../../../../../engine';
import { PackageMgr } from '../../../../../framework/packages/PackageMgr';
import { Task } from '../../../../../framework/task/Task';
import type { Rect } from '../../../../../framework/utils/DiamondMap';
import type { ViewAt } from '../../../../../uikit';
import { Game } from '../../../../Game';
import { RefGame } from '../../../../ref/RefGame';
import { ComMainCityMap } from '../../com/ComMainCityMap';
import { EntityMainCityMap } from '../../entity/EntityMainCityMap';
import { zorderMapEffect, zorderMapFloor } from '../../layers';
import { SystemMainCityBase } from '../../SystemMainCityBase';
import { MapAnimation } from './MapAnimation';
import { SubMainCityMap } from './SubMainCityMap';

// The pictures of the ground: how many there are, and their size
const LINES = 11;
const COLUMNS = 14;
const WIDTH = 477;
const HEIGHT = 472;

/** While the player waits, he doesn't do so for the last pictures, nor for more checks than this, each in every second frame. */
const MAY_MISS = 3;
const MOST_CHECKS = 75;

const EFFECTS = 'effects';
const MEADOW = 'ui://mainCity/组件_地图_草地';

/** The ground of the city: many pictures of which only those near the screen are there, and what moves on them. */
export class SystemMainCityMap extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityMap';

  /** First and last of the pictures that are shown. */
  private minLine = 0;
  private minColumn = 0;
  private maxLine = 0;
  private maxColumn = 0;
  /** How far beyond the screen they are shown, in its pixels. */
  private margin = 0;

  private animations: { readonly animation: MapAnimation; readonly rect: Rect }[] | undefined;
  private meadow: ViewAt<typeof MEADOW> | undefined;

  /** Upper left corner of the ground's pictures, in pixels of the map. */
  get mapOriginX(): number {
    return this.ecs.useX;
  }
  get mapOriginY(): number {
    return this.ecs.useY;
  }

  override getComOfInterest() {
    return [ComMainCityMap];
  }

  override getSubConstructor() {
    return SubMainCityMap;
  }

  override async init(): Promise<void> {
    // What comes into sight here leaves the rest of the city as it is
    this.createGComponent(zorderMapFloor).isolated = true;
    this.createGComponent(zorderMapEffect, EFFECTS).isolated = true;
    void this.loadMapDi();
  }

  override destroy(): void {
    this.clearAnimations();
    if (this.meadow) PackageMgr.instance.returnToPool2(this.meadow);
    super.destroy();
  }

  override update(): void {
    this.updateShowSprite();
    if (this.ecs.isDelayStateChange) this.updateAnimation();
  }

  /** Ends when the player sees the ground and what stands on it. From then on pictures come before he reaches them. */
  async awaitLoadMapImage(): Promise<void> {
    const isMissing = (each: SubMainCityMap): boolean => each.isVisible && !each.isLoad();
    const isAwaited = (): boolean => loader.running > 0 || this.getSubMap().values.filter(isMissing).length > MAY_MISS;
    // The first frames ask for all that they show
    let checks = 0;
    do await Task.instance.delayFrame(2);
    while (++checks < MOST_CHECKS && isAwaited());
    this.margin = WIDTH;
  }

  /** Forgets what is drawn, and with `reset` also what it looked like. */
  clearMap(reset: boolean): void {
    for (const tile of this.getSubMap().values) {
      tile.updateVisible(false);
      if (reset) tile.reset();
    }
    this.minLine = this.maxLine = 0;
    this.clearAnimations();
  }

  // ---- Pictures ----

  private updateShowSprite(): void {
    const { ecs, margin } = this;
    const { width, height } = ecs.stageCom!;
    const minLine = lineAt(ecs.getMapYByStageY(-margin) - ecs.useY);
    const minColumn = columnAt(ecs.getMapXByStageX(-margin) - ecs.useX);
    const maxLine = lineAt(ecs.getMapYByStageY(height + margin) - ecs.useY);
    const maxColumn = columnAt(ecs.getMapXByStageX(width + margin) - ecs.useX);
    if (minLine === this.minLine && minColumn === this.minColumn && maxLine === this.maxLine && maxColumn === this.maxColumn)
      return;
    Object.assign(this, { minLine, minColumn, maxLine, maxColumn });
    for (let line = minLine; line <= maxLine; line++)
      for (let col = minColumn; col <= maxColumn; col++)
        if (!this.getEntity(ComMainCityMap.getEntityId(line, col)))
          ecs.addEntity(new EntityMainCityMap(ecs, { line, col }), true);
    for (const tile of this.getSubMap().values) {
      const { line, col } = tile.entity;
      const away = Math.max(minLine - line, line - maxLine, minColumn - col, col - maxColumn);
      // A finger that goes to and fro would have the same pictures decoded and uploaded again and again
      tile.updateVisible(away <= 0, away <= 1);
    }
  }

  /** Puts a sprite where a picture belongs. */
  place(sprite: Sprite, line: number, col: number): Sprite {
    sprite.position.set(this.mapOriginX + (col - 1) * WIDTH, this.mapOriginY + (line - 1) * HEIGHT);
    return this.getNode()!.addChild(sprite);
  }

  /** Some pictures differ from era to era. */
  getAddress(line: number, col: number): string {
    const index = String((line - 1) * COLUMNS + col).padStart(3, '0');
    const era = Math.min(this.ecs.era, this.getMapResMaxTime());
    const changed = `img_mapbg_${index}_${era}.jpg`;
    const isChanged = era > 1 && Game.RefMgr.RefMainMapAgeImag.getData(changed, false);
    return RefGame.resPath + (isChanged ? changed : `img_mapbg_${index}.jpg`);
  }

  /** The last era that changes the map; later ones keep its look. */
  private getMapResMaxTime(): number {
    let era = 0;
    while (Game.RefMgr.RefMapTimeChangeEffect.get(era + 1, false)) era++;
    return Math.max(era, 1);
  }

  /** Grass that shows while pictures are on their way. */
  private async loadMapDi(): Promise<void> {
    const meadow = await PackageMgr.instance.getOrCreateCom(MEADOW);
    if (!meadow) return;
    if (this.destroyed) PackageMgr.instance.returnToPool2(meadow);
    else (this.meadow = meadow).toFullCenterParent(this.ecs.mapDiCom);
  }

  // ---- What moves ----

  private updateAnimation(): void {
    this.animations ??= this.createAnimations();
    for (const { animation, rect } of this.animations) animation.updateVisible(this.ecs.isScreenIntersects(rect));
  }

  private createAnimations(): NonNullable<typeof this.animations> {
    const { RefMapAnimationEffect, RefMapTimeChangeEffect } = Game.RefMgr;
    let { era } = this.ecs;
    while (era > 1 && !RefMapTimeChangeEffect.get(era, false)) era--;
    const rows = [...(RefMapTimeChangeEffect.get(era, false) ?? []), ...RefMapAnimationEffect.getAll().values];
    return rows.map(({ data: { url, posInfo, isAutoRelease } }) => {
      const { scaleX = 1, scaleY = 1, width, height } = posInfo;
      const [x, y] = [this.mapOriginX + posInfo.x, this.mapOriginY + posInfo.y];
      const animation = new MapAnimation(url, isAutoRelease !== 1);
      animation.com.setXY(x, y);
      animation.com.setScale(scaleX, scaleY);
      this.getGCompont(EFFECTS)!.addChild(animation.com);
      return { animation, rect: { x, y, width: width * scaleX, height: height * scaleY } };
    });
  }

  private clearAnimations(): void {
    for (const { animation } of this.animations ?? []) animation.destroy();
    this.animations = undefined;
  }
}

const lineAt = (y: number): number => Math.min(Math.floor(Math.max(y, 0) / HEIGHT) + 1, LINES);
const columnAt = (x: number): number => Math.min(Math.floor(Math.max(x, 0) / WIDTH) + 1, COLUMNS);

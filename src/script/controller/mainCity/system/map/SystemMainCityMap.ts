import { clock, loader } from '../../../../../engine';
import type { Sprite } from '../../../../../engine';
import { FW } from '../../../../../framework/FW';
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
import { COLUMNS, HEIGHT, MapWindow, WIDTH } from './MapWindow';
import { SubMainCityMap } from './SubMainCityMap';

/** While the player waits, he doesn't do so for the last pictures, nor for more checks than this, each in every second frame. */
const MAY_MISS = 3;
const MOST_CHECKS = 75;

/** Milliseconds: a finger that goes to and fro would have the same pictures decoded and uploaded again and again. */
const FREEING = 2000;

const EFFECTS = 'effects';
const MEADOW = 'ui://mainCity/组件_地图_草地';

/** The ground of the city: many pictures of which only those near the screen are there, and what moves on them. */
export class SystemMainCityMap extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityMap';

  /** Which pictures are there, and which of them are on the screen. */
  private readonly shown = new MapWindow();
  private readonly seen = new MapWindow();
  /** How far beyond the screen they are there, in its pixels. */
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
    clock.loop(FREEING, this, this.freeFar);
  }

  override destroy(): void {
    clock.clearAll(this);
    this.clearAnimations();
    if (this.meadow) FW.PackageMgr.returnToPool2(this.meadow);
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
      tile.free();
      if (reset) tile.reset();
    }
    this.shown.forget();
    this.seen.forget();
    this.clearAnimations();
  }

  // ---- Pictures ----

  private updateShowSprite(): void {
    const { ecs, seen, shown } = this;
    const isShownChanged = shown.follow(ecs, this.margin);
    if (isShownChanged) {
      for (let line = shown.minLine; line <= shown.maxLine; line++)
        for (let col = shown.minColumn; col <= shown.maxColumn; col++)
          if (!this.getEntity(ComMainCityMap.getEntityId(line, col)))
            ecs.addEntity(new EntityMainCityMap(ecs, { line, col }), true);
      for (const tile of this.getSubMap().values) tile.updateVisible(shown.away(tile.entity) <= 0);
    }
    if (!seen.follow(ecs, 0) && !isShownChanged) return;
    for (const tile of this.getSubMap().values) tile.isSeen = seen.away(tile.entity) <= 0;
  }

  private freeFar(): void {
    for (const tile of this.getSubMap().values) if (this.shown.away(tile.entity) > 1) tile.free();
    for (const { animation } of this.animations ?? []) animation.free();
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
    const meadow = await FW.PackageMgr.getOrCreateCom(MEADOW);
    if (!meadow) return;
    if (this.destroyed) FW.PackageMgr.returnToPool2(meadow);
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

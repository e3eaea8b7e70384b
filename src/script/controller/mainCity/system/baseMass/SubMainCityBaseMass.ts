import { tween } from '../../../../../engine';
import type { Sprite } from '../../../../../engine';
import { FW } from '../../../../../framework/FW';
import { Game } from '../../../../Game';
import { MassType } from '../../../../model/ModelBaseMass';
import { PoolCacheMainCityGridSprite } from '../../../../pool/PoolCacheMainCityGridSprite';
import type { ComMainCityBaseMass } from '../../com/ComMainCityBaseMass';
import { ComMainCityCut } from '../../com/ComMainCityCut';
import type { ComMainCityPosition } from '../../com/ComMainCityPosition';
import type { EntityMainCityBaseMass } from '../../entity/EntityMainCityBaseMass';
import { SubMainCityBase } from '../../SubMainCityBase';
import { PlotBadge } from './PlotBadge';
import type { SystemMainCityBaseMass } from './SystemMainCityBaseMass';

interface Cover {
  readonly sprite: Sprite;
  readonly pool: PoolCacheMainCityGridSprite;
}

/** Milliseconds in which covers dissolve, and how large they become. */
const DISSOLVE = 700;
const DISSOLVED = 1.3;
/** So many plots are open before the tutorial's first one. */
const FEW = 2;

/** Shows what covers a closed plot, or a badge while it is fought for. */
export class SubMainCityBaseMass extends SubMainCityBase<SystemMainCityBaseMass, EntityMainCityBaseMass> {
  static override readonly __cname: string = 'SubMainCityBaseMass';

  readonly id: number;
  /** Its middle, in pixels of the map. */
  readonly x: number;
  readonly y: number;
  badge: PlotBadge | undefined;
  /** The tutorial waits for taps on the badge, which may be still to come. */
  private isGuideTouch = false;

  private readonly cut: ComMainCityCut;
  private covers: Cover[] = [];

  constructor(
    system: SystemMainCityBaseMass,
    entity: EntityMainCityBaseMass,
    [mass, position]: [ComMainCityBaseMass, ComMainCityPosition],
  ) {
    super(system, entity);
    this.id = mass.id;
    this.x = position.x;
    this.y = position.y;
    this.cut = entity.getCom(ComMainCityCut)!;
    this.updateOpeningInfo();
  }

  override destroy(): void {
    this.clearCovers();
    this.removeBadge();
    super.destroy();
  }

  override update(): void {
    const { isVisible } = this.cut;
    if (this.badge) this.badge.visible = isVisible;
    if (isVisible && !this.badge) this.cover();
    else this.clearCovers();
  }

  // ---- Covers ----

  private cover(): void {
    if (this.covers.length) return;
    const { tileMapInfo } = this.ecs;
    const layer = tileMapInfo.getTmMassLayerInfoByMassId(this.id);
    const node = this.system.getNode('mapGridMassBlockFlag')!;
    for (const { gid, id } of Object.values(layer?.tmGridInfo ?? {})) {
      const { source, offsetx, offsety } = tileMapInfo.getGridImgInfoByImgId(gid)!;
      const pool = FW.PoolMgr.getPoolCache(PoolCacheMainCityGridSprite, { name: source, offsetx, offsety });
      const sprite = pool.getFromPool();
      const { x, y } = tileMapInfo.getMapPosByGridId(id);
      sprite.position.set(x, y);
      sprite.zIndex = layer!.zOrder + x + tileMapInfo.mapWidth * y;
      node.addChild(sprite);
      this.covers.push({ sprite, pool });
    }
  }

  clearCovers(): void {
    for (const { pool, sprite } of this.covers) pool.returnToPool(sprite);
    this.covers = [];
  }

  isCoveredBy(node: object): boolean {
    return this.covers.some(({ sprite }) => sprite === node);
  }

  private dissolveCovers(): void {
    for (const { pool, sprite } of this.covers)
      tween(sprite, { alpha: 0, scaleX: DISSOLVED, scaleY: DISSOLVED }, DISSOLVE, { done: () => pool.returnToPool(sprite) });
    this.covers = [];
  }

  // ---- Battles ----

  /** `isNew`: the player has just unlocked it. */
  updateOpeningInfo(isNew = false): void {
    const battle = Game.ModelMgr.ModelBaseMass.getCmdBattlingMass(this.id);
    if (!battle) this.removeBadge();
    else if (this.badge) this.badge.progress = battle.progress;
    else {
      if (isNew) this.dissolveCovers();
      this.system.offer.remove(this.id);
      this.badge = new PlotBadge(this.system.getGCompont('progressInfoFlag')!, this, battle, isNew);
      if (this.isGuideTouch) this.badge.showGuideTouch();
    }
  }

  showGuideTouch(): void {
    this.isGuideTouch = true;
    this.badge?.showGuideTouch();
  }

  private removeBadge(): void {
    if (!this.badge) return;
    this.system.removeFinger(this.id);
    this.badge.destroy();
    this.badge = undefined;
  }

  // ---- Taps ----

  click(): void {
    const { ecs, entity, id, system } = this;
    const { ModelBaseMass } = Game.ModelMgr;
    if (this.badge) {
      ecs.switchToDefault();
      this.fight();
      return;
    }
    const isEarly = ModelBaseMass.getUnlockCount(MassType.common) <= FEW && !ModelBaseMass.checkFirstOpenNewMass(id);
    if (isEarly || !entity.isNext()) {
      ecs.switchToDefault();
      return;
    }
    system.removeFinger(id);
    system.offer.show(id, this.x, this.y);
  }

  /** The tutorial chooses the troops for its first plot, and wherever a step says so. */
  fight(): void {
    if (this.badge?.isRevealing) return;
    const isGuided = Game.CtrlMgr.CtrlGuide.getRunningGuideSectionMgr()?.run?.click?.params.clickMass === 1;
    if (isGuided || Game.ModelMgr.ModelBaseMass.checkFirstOpenNewMass(this.id)) void this.system.guideFightMass(this.id);
    else Game.CtrlMgr.CtrlMainCity.showPanelOpenBassMassCard(this.id);
  }
}

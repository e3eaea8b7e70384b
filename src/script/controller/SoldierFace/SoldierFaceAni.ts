import type { Sprite } from '../../../engine';
import { FW } from '../../../framework/FW';
import type { UIObject } from '../../../uikit';
import { Game } from '../../Game';
import { ModelPoolCache } from '../../model/ModelPoolCache';
import { PoolCacheSprite } from '../../pool/PoolCacheSprite';
import { RefGame } from '../../ref/RefGame';
import { SoldierShowType } from '../../view/faces/soldierLook';
import type { SoldierActionType } from '../../view/faces/soldierLook';
import { PoolCacheFace } from '../faces/Face';
import { clipsOf, FacePart, placeAsDesigned, placeInMiddle } from '../faces/FacePart';
import { lookups, UPPER_RIGHT } from './lookups';
import type { Action, Direction } from './lookups';
import { SoldierFace } from './SoldierFace';

type Wanted = [refId: number, scale?: number | null, showType?: SoldierShowType | null];

/** Places that a package may hold for a soldier. */
const PLACES: Partial<Record<SoldierShowType, string>> = {
  [SoldierShowType.battle]: 'com_battle',
  [SoldierShowType.center]: 'com_center',
  [SoldierShowType.mainCity]: 'com_mainCity',
};

/** With which the names of moving pictures begin, the best first. */
const KINDS = ['com_com', 'ani', 'com'];

/** Addresses of what was found before, by soldier, action and direction. */
const found = new Map<string, string>();

/** A soldier who moves. While his pictures load, a simple one of his kind stands there. */
export class SoldierFaceAni extends SoldierFace {
  static override readonly __cname: string = 'SoldierFaceAni';

  readonly isAni = true;
  private scale = 1;
  private showType: SoldierShowType | null | undefined;
  private readonly soldier = new FacePart(this.container);
  private standIn: Sprite | undefined;
  /**
   * The pool that standIn came from. It also tells which picture is up, so both fields must change
   * together.
   */
  private standInPool: PoolCacheSprite | undefined;
  /** Counts what it was told to do, so that what comes late is known. */
  private plays = 0;

  /** The soldier, once he is there. */
  get playObj(): UIObject | undefined {
    return this.soldier.object;
  }

  /**
   * A scale that is missing, zero or negative becomes 1.
   */
  init(...[refId, scale, showType]: Wanted): void {
    this.begin(refId);
    this.scale = scale && scale > 0 ? scale : 1;
    this.showType = showType;
  }

  /**
   * The old animation goes at once. The search runs without a pause up to its first package that
   * isn't loaded, so plays has already gone up when this returns.
   */
  override play2(action: SoldierActionType, direction: Direction): void {
    this.soldier.leave();
    void this.search(SoldierFace.getActionNameByActionType(action), direction);
  }

  protected override clear(): void {
    // Makes a search that still waits for a package give up, so it can't draw on a face that has
    // been cleared.
    this.plays++;
    this.soldier.leave();
    this.showStandIn();
  }

  /** At once if the packages are there. */
  private async search(action: Action, direction: Direction): Promise<void> {
    const play = ++this.plays;
    const soldier = Game.ModelMgr.ModelSoldier.getSoldierFaceKey(this.refId);
    // Made of the action asked for, not the one found: "x", attack and 6 give "xattack6", even if
    // the pictures turn out to be those of another action.
    const key = soldier + action + direction;
    const known = found.get(key);
    if (known) return this.show(known, action, direction);
    for (const [name, looks] of lookups(soldier, action, direction, SoldierFace.isHaveAniByPkgName)) {
      if (!FW.PackageMgr.isPackageLoaded(name)) {
        this.showStandIn(direction);
        await FW.PackageMgr.addUIPackage(name);
        if (play !== this.plays) return;
      }
      const pictures = FW.PackageMgr.getUIPackage(name);
      // Goes through all kinds of one look before the next look. For attack in direction 6,
      // "com_attack_dir6" is tried before "com_com_attack_dir2": the right direction counts for
      // more than the better kind.
      const names = looks.flatMap(([does, looksTo]) => KINDS.map((kind) => `${kind}_${does}_dir${looksTo}`));
      const own = names.find((each) => pictures?.getItemByName(each));
      if (!own) continue;
      const { address } = pictures!.getItemByName(own)!;
      // Shared by all faces of this class. Only hits are kept, so a soldier without pictures is
      // searched for anew each time.
      found.set(key, address);
      return this.show(address, action, direction);
    }
    this.showStandIn();
    this.error(`${soldier} has no pictures: ${action}, direction ${direction}`);
  }

  private show(url: string, action: Action, direction: Direction): void {
    this.showStandIn();
    // Taken without counting up, as this still belongs to the search that called it.
    const play = this.plays;
    this.soldier.show(url, (object) => {
      this.place(object);
      const attacks = action === 'attack';
      for (const clip of clipsOf(object)) {
        clip.play({ times: attacks ? 1 : -1 });
        // Removes a handler left from an earlier attack, also when the new action sets none.
        clip.removeOn('ended');
        if (attacks)
          clip.setOn('ended', this, () => {
            // With several clips, the first to end starts the standing action, which raises plays;
            // the ends of the others are then ignored. Standing is idle or move, so it sets no
            // such handler itself.
            if (play === this.plays) this.play2(SoldierFace.getBattleStandActionType(this.refId), direction);
          });
      }
    });
  }

  /**
   * Bosses, and show types without an entry in PLACES, go to the middle with their row's offsets
   * and the scale asked for. A designed place is used at scale 1 instead; if the object lacks it,
   * the middle serves again.
   */
  private place(object: UIObject): void {
    const key = !Game.ModelMgr.ModelSoldier.isSoldierBoss(this.refId) && PLACES[this.showType ?? SoldierShowType.other];
    if (key && placeAsDesigned(object, key)) return this.container.setScale(1);
    const { offsetX = 0, offsetY = 0 } = Game.RefMgr.RefSoldier.getData(this.refId) ?? {};
    placeInMiddle(object, offsetX, offsetY);
    this.container.setScale(this.scale);
  }

  /** In a direction, or takes it away. */
  private showStandIn(direction?: Direction): void {
    // Without a direction no icon is found, so the pool is undefined and the code below only gives
    // the old sprite back.
    const { level, type } = Game.RefMgr.RefSoldier.getData(this.refId) ?? {};
    // Monsters have no level, and look like no soldier
    const { virtualIcon, virtualIcon2 } = (direction && level && type && Game.RefMgr.RefSoldierType.getData(type, false)) || {};
    // The upper right has a picture of its own in some rows; otherwise the common one serves.
    const icon = (direction === UPPER_RIGHT && virtualIcon2) || virtualIcon;
    const pool = icon ? FW.PoolMgr.getPoolCache(PoolCacheSprite, { name: RefGame.urlOf(icon) }) : undefined;
    // The same pool means the same picture, so the sprite stays up while one package after another
    // loads.
    if (pool === this.standInPool) return;
    // Must come before standInPool is overwritten, or the sprite would go to the wrong pool.
    if (this.standIn) this.standInPool!.returnToPool(this.standIn);
    this.standInPool = pool;
    this.standIn = pool?.getFromPool();
    if (this.standIn) this.container.displayObject!.addChild(this.standIn);
  }
}

export class PoolCacheSoldierFaceAni extends PoolCacheFace<SoldierFaceAni, Wanted> {
  static override readonly __cname: string = 'PoolCacheSoldierFaceAni';

  protected override onCreate(): SoldierFaceAni {
    return new SoldierFaceAni();
  }
}

// Importing this module is what enters the pool class in the list.
ModelPoolCache.poolClasses.push(PoolCacheSoldierFaceAni);

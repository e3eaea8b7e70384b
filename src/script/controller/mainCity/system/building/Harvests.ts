/*
 * Shows two movements on the map of the main city: gold that flies from dwellings to the
 * harvester, and soldiers who walk from a building to their own place or to a store. Both find
 * their end points through the same lookup, which prefers an entity on the map to recorded
 * positions. Flying gold is handed over and not followed further, whereas each walking soldier
 * borrows a face from a pool and has to give it back, on arrival or when this is destroyed.
 */
import { stopTweens, tween } from '../../../../../engine';
import { FW } from '../../../../../framework/FW';
import { GameCacheMgr } from '../../../../../framework/cache/GameCacheMgr';
import type {
  CmdBaseBuilding,
  CmdBaseBuildingProductBatchGetRspMsg,
  CmdBaseBuildingProductGetRspMsg,
  CmdBaseSoldierStore,
  CmdSoldier,
} from '../../../../../netProto/messages';
import { Game } from '../../../../Game';
import { SoldierActionType, SoldierType } from '../../../../view/faces/soldierLook';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import type { BuildingRow } from '../../entity/EntityMainCityBuilding';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** From how many dwellings gold flies at once. */
const MOST_FLIGHTS = 5;
/** Coins by the level of the dwelling; those above have as many as the last. */
const COINS = [1, 2, 2, 3];
/** Pixels above the ground from which gold flies, and where it arrives. */
const ROOF = 60;
const FUNNEL = 80;

/** Milliseconds that a soldier walks for each pixel of the map, and at least. */
const PACE = 6;
const SHORTEST = 200;
/** He comes out of the door small, and is grown after so many milliseconds. */
const DOOR = 0.1;
const GROWTH = 1000;

type SoldierFace = ReturnType<typeof Game.CtrlMgr.CtrlSoldierFace.getFromPool>;

/** Gold that flies to the harvester, and soldiers who leave their barracks. */
export class Harvests {
  /**
   * Faces taken from the pool and not yet returned; walk adds them and arrive removes them.
   */
  private readonly walking = new Set<SoldierFace>();

  constructor(private readonly system: SystemMainCityBuilding) {}

  destroy(): void {
    // Each call removes its face from the set being looped over, which a Set allows.
    for (const face of this.walking) this.arrive(face);
  }

  // ---- Gold ----

  showBuildHarvesterHarvest(harvest?: {
    readonly cmdBaseBuilding: CmdBaseBuilding;
    readonly tlCmdBaseBuilding: readonly CmdBaseBuilding[];
  }): void {
    if (!harvest || !Game.onMainCity || FW.GamePanelMgr.getRunningGamePanel()) return;
    const to = this.placeOf(harvest.cmdBaseBuilding);
    const seen = harvest.tlCmdBaseBuilding
      .map((row) => ({ ...this.placeOf(row), level: row.level }))
      .filter(({ x, y }) => this.system.ecs.isScreenContains(x, y));
    // Drops random ones until five are left. Those off screen are already gone, so they take no
    // flight from a visible dwelling.
    while (seen.length > MOST_FLIGHTS) seen.splice(Math.floor(Math.random() * seen.length), 1);
    const layer = this.system.getGCompont('zorderHarvestGold')!;
    for (const { level, x, y } of seen) {
      // Level 1 gives 1 coin, level 4 gives 3, and level 9 is capped to the fourth entry, also 3.
      // Levels have to start at 1.
      const coins = COINS[Math.min(level, COINS.length) - 1]!;
      Game.CtrlMgr.CtrlTip.showFlyResToPos(x, y - ROOF, to.x, to.y - FUNNEL, 'gold', undefined, coins, layer);
    }
  }

  /** Where it stands now, also while it is dragged. */
  private placeOf({ id, refId }: Pick<BuildingRow, 'id' | 'refId'>): Point {
    const { system } = this;
    const entity = system.getEntity(EntityMainCityBuilding.getBuildEntityId(refId, id));
    // The entity comes first because its position follows a drag; the last lookup must succeed,
    // since its result is taken apart unchecked.
    const { x, y } = entity?.com ?? system.getFixBuildPos(refId) ?? system.getBuildPosById(Number(id))!;
    return { x, y };
  }

  // ---- Soldiers ----

  onCmdBaseBuildingProductGetRspMsg(answer: CmdBaseBuildingProductGetRspMsg | CmdBaseBuildingProductBatchGetRspMsg): void {
    const caches = GameCacheMgr.instance;
    const [building, ...others] = caches.parseCacheData<CmdBaseBuilding>(answer.cmdBaseBuildingCacheAppMsg);
    // Soldiers set out only if the answer holds exactly one building, as all of them start from
    // that one place.
    if (!building || others.length) return;
    const from = this.placeOf(building);
    for (const soldier of caches.parseCacheData<CmdSoldier>(answer.cmdSoldierCacheAppMsg)) {
      const to = this.homeOf(soldier);
      if (to) this.walk(soldier.refId, from, to);
    }
  }

  /** His place, or the store that has taken him. */
  private homeOf({ id, refId }: CmdSoldier): Point | undefined {
    const { ModelBaseBuilding } = Game.ModelMgr;
    if (!ModelBaseBuilding.getCmdBaseBuilding(id)) return undefined;
    if (!ModelBaseBuilding.isInCarport(id)) return this.placeOf({ id, refId });
    const type = Game.RefMgr.RefSoldier.getData(refId)?.type;
    const store = ModelBaseBuilding.getCmdBaseBuildingSoldierStore();
    const pages = store && ModelBaseBuilding.getCmdBaseBuildingInfo<CmdBaseSoldierStore>(store)?.tlCmdBaseSoldierStorePage;
    // A soldier not listed on the page of his type gets no target, and so no walk.
    const isThere = pages?.find(({ soldierType }) => soldierType === type)?.tlSoldierId.includes(id);
    return store && isThere ? this.placeOf(store) : undefined;
  }

  private walk(refId: number, from: Point, to: Point): void {
    const isUp = from.y > to.y;
    const side = isUp ? SoldierType.attack : SoldierType.def;
    // The two sides mirror oppositely: going up he is flipped when heading left, going down when
    // heading right.
    const mirror = (isUp ? from.x > to.x : from.x < to.x) ? -1 : 1;
    // 300 by 400 pixels are 500 long and take 3000 ms; 20 pixels would take 120, so 200 applies.
    const time = Math.max(SHORTEST, PACE * Math.ceil(Math.hypot(to.x - from.x, to.y - from.y)));
    const face = Game.CtrlMgr.CtrlSoldierFace.getFromPool(refId, SoldierActionType.move, side);
    face.play(SoldierActionType.move, side);
    const { container } = face;
    container.setXY(from.x, from.y);
    container.setScale(DOOR * mirror, DOOR);
    this.system.getGCompont('showProductSoldierFlag')!.addChild(container);
    // On a walk shorter than the growth time, he is full size just as he arrives.
    tween(container, { scaleX: mirror, scaleY: 1 }, Math.min(GROWTH, time));
    tween(container, { x: to.x, y: to.y }, time, { done: () => this.arrive(face) });
    this.walking.add(face);
  }

  private arrive(face: SoldierFace): void {
    this.walking.delete(face);
    // When destroyed midway, both tweens may still run and would go on moving a face that is back
    // in the pool.
    stopTweens(face.container);
    // Undoes the mirroring and the small size before the face is used again.
    face.container.setScale(1);
    Game.CtrlMgr.CtrlSoldierFace.returnToPool(face);
  }
}

/*
 * Mirrors the cached treasure boxes as pooled markers on the small map and moves a single dragon
 * marker along the line that is current. updateBoxes matches markers to the cache, while
 * updateDragon works out a new position at each call. MiniMap.place does nothing until
 * MiniMap.update has taken in a world, and a box is placed only when added, so that update has to
 * come first. release hands the markers back to the pool.
 */
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import type { CmdTreasureBox, CmdTreasureMarchLine } from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { worldView } from '../WorldView';
import type { MiniMap } from './MiniMap';

const CLAIMABLE = 1;
/** Cells that a box covers in both directions. */
const BOX = 2;
/** Above the boxes. */
const DRAGON_ORDER = 99;

/**
 * In flying order; currentLine takes the first that fits the time.
 */
const lines = [
  'firstCmdTreasureMarchLine',
  'secondCmdTreasureMarchLine',
  'thirdCmdTreasureMarchLine',
  'fourthCmdTreasureMarchLine',
] as const;

/** The treasure boxes on the small map, and the dragon that brings them. */
export class Treasures {
  /** By the cells of the boxes. */
  private readonly boxes = new Map<number, ViewAt<'ui://worldMinMap/组件_空投'>>();
  private dragon: ViewAt<'ui://worldMinMap/组件_雷达巨龙'> | undefined;

  constructor(private readonly map: MiniMap) {}

  updateBoxes(): void {
    if (!worldView()) return;
    // An absent cache gives an empty map, and the loop below then removes the markers that are
    // left.
    const boxes = new Map(GameCacheMgr.instance.getValues('CmdTreasureBox')?.map((box) => [box.gridId, box]));
    for (const [id, marker] of this.boxes) {
      if (boxes.has(id)) continue;
      // A Map allows the current entry to be deleted during iteration without skipping others.
      this.boxes.delete(id);
      FW.PackageMgr.returnToPool2(marker);
    }
    for (const [id, box] of boxes) {
      const marker = this.boxes.get(id) ?? this.addBox(box);
      marker.tmc('状态').selectedPage = box.status === CLAIMABLE ? '可领取' : '被领取';
    }
  }

  private addBox({ gridId, x, y }: CmdTreasureBox): ViewAt<'ui://worldMinMap/组件_空投'> {
    const marker = FW.PackageMgr.getOrCreateObject2('ui://worldMinMap/组件_空投')!;
    this.boxes.set(gridId, marker);
    this.map.addMarker(marker);
    this.map.place(marker, worldView()!.tileMap.getGridRectCenterMapPos(x, y, BOX, BOX));
    marker.setClick(null, () => worldView()?.cameraAtGridPos(x, y));
    marker.getTransition('t0').play();
    return marker;
  }

  /** Runs in every other frame. */
  updateDragon(): void {
    const line = worldView() && currentLine();
    if (line) this.fly(line);
    else this.removeDragon();
  }

  private fly({ startPoint, endPoint, startTime, endTime }: CmdTreasureMarchLine): void {
    const { tileMap } = worldView()!;
    // Taken from the pool on the first frame of a flight and reused until removeDragon.
    const dragon = (this.dragon ??= this.addDragon());
    const { x: fromX, y: fromY } = tileMap.getMapPosByGridPos(startPoint.x, startPoint.y);
    const { x: toX, y: toY } = tileMap.getMapPosByGridPos(endPoint.x, endPoint.y);
    // The share of the way flown, in seconds with fractions: for a line from 1000 to 1010, 1002500
    // ms gives 0.25, so x from 0 to 160 stands at 40.
    const share = (Game.ModelMgr.ModelTime.millisecondServerTime! / 1000 - startTime) / (endTime - startTime);
    this.map.place(dragon, { x: fromX + (toX - fromX) * share, y: fromY + (toY - fromY) * share });
    // It is drawn flying down
    if (toY !== fromY) dragon.rotation = toY < fromY ? 180 : 0;
    else if (toX !== fromX) dragon.rotation = toX < fromX ? 90 : -90;
  }

  private addDragon(): ViewAt<'ui://worldMinMap/组件_雷达巨龙'> {
    const dragon = FW.PackageMgr.getOrCreateObject2('ui://worldMinMap/组件_雷达巨龙')!;
    // Lets taps through to the map and the boxes beneath.
    dragon.touchable = false;
    dragon.sortingOrder = DRAGON_ORDER;
    this.map.addMarker(dragon);
    return dragon;
  }

  private removeDragon(): void {
    if (this.dragon) FW.PackageMgr.returnToPool2(this.dragon);
    // Forgotten once returned, so the next flight asks the pool again instead of moving a marker
    // it no longer owns.
    this.dragon = undefined;
  }

  release(): void {
    this.removeDragon();
    for (const marker of this.boxes.values()) FW.PackageMgr.returnToPool2(marker);
    this.boxes.clear();
  }
}

/** The dragon flies up to four times, one after the other. */
function currentLine(): CmdTreasureMarchLine | undefined {
  const treasure = GameCacheMgr.instance.get('CmdTreasure');
  const now = serverNow();
  for (const name of lines) {
    const line = treasure?.[name];
    // The start counts and the end does not, so when one line ends at the second the next begins,
    // the later one is chosen.
    if (line && line.startTime <= now && now < line.endTime) return line;
  }
  return undefined;
}

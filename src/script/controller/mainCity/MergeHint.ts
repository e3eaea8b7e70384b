import { clock, stage } from '../../../engine';
import { FW } from '../../../framework/FW';
import type { CmdBaseBuilding } from '../../../netProto/messages';
import { Game } from '../../Game';
import { sortBy } from '../../utils/sortBy';
import type { MainCity } from './MainCity';

/** What is to be dragged, and onto what: by goods id and level, or by cell. */
export interface HintOf {
  readonly startRefId?: number;
  readonly startLevel?: number;
  readonly startGx?: number;
  readonly startGy?: number;
  readonly endRefId?: number;
  readonly endLevel?: number;
  readonly endGx?: number;
  readonly endGy?: number;
  /** 1: with the finger. */
  readonly showGuideFinger?: number;
  /** Side of the ground at both ends, in cells. */
  readonly range?: number;
}

interface Cell {
  readonly x: number;
  readonly y: number;
}

interface Drag {
  readonly start: Cell;
  readonly end: Cell;
}

// Milliseconds
const WORDS_AFTER = 100;
/** The words lie over it for a part of this. */
const LASTS = 5000;

/** Stage pixels above the middle of the screen in which the HUD lies, and all of them beside it in which drags move the map. */
const TOP = 130;
const SIDES = 125;
/** Stage pixels from a side of the screen at which most of a thing can be seen. Drags work there, too. */
const SEEN = 60;
/** Map pixels by which a pair lies above the middle, where the words stand that tell what to do. */
const ABOVE_WORDS = 192;

/** An arrow and a finger that show what can merge. */
export class MergeHint {
  /** To be shown when the player next comes to his city. */
  isPlayHeChengGuild = false;
  isShowHeChengGuide = false;
  /** It only reminds a player who rests: others may take its place. */
  isReminder = false;
  /** What is shown until it is merged or taken back; other hints go by themselves. */
  private kept: HintOf | undefined;

  private get city(): MainCity | undefined {
    return Game.CtrlMgr.CtrlMainCity.mainCity;
  }

  /** Answers the cell from which it leads, and the one to which; nothing when there is no pair. */
  showHeChengGuide(hint: HintOf, kept = true): { readonly gx: number; readonly gy: number; readonly end: Cell } | undefined {
    const drag = isPair(hint) ? pairOf(hint.endRefId, cellsOf(hint.endRefId, hint.endLevel)) : this.showSpecialHeChenGuide(hint);
    if (!drag) return undefined;
    clock.once(WORDS_AFTER, this, this.showHeChengTips, [hint.endRefId]);
    if (kept) {
      this.kept = hint;
      clock.clear(this, this.removeGuideArrowFinger);
    } else clock.once(LASTS, this, this.removeGuideArrowFinger);
    this.isShowHeChengGuide = true;
    this.isReminder = false;
    const { start, end } = drag;
    if (Game.onMainCity) {
      this.city?.guideArrow?.showGuideArrow(start.x, start.y, end.x, end.y, hint.range);
      if (hint.showGuideFinger === 1) this.city?.guideFinger?.showGuideFinger(start.x, start.y, end.x, end.y, hint.range);
    }
    return { gx: start.x, gy: start.y, end };
  }

  /** Two of a kind for a while, with both on the screen if they lie that near. False when there is no pair. */
  showPair(refId: number | undefined, level?: number): boolean {
    const hint = { startRefId: refId, endRefId: refId, startLevel: level, endLevel: level, showGuideFinger: 1 };
    const start = this.showHeChengGuide(hint, false);
    if (!start) return false;
    const from = { x: start.gx, y: start.gy };
    if (!this.lookAt({ start: from, end: start.end })) this.lookAt({ start: from, end: from });
    return true;
  }

  /**
   * The same for a player who can drag one onto the other where he looks just now: without words, and until it is taken back.
   * False when he can't.
   */
  remind(refId: number, level?: number): boolean {
    const cells = cellsOf(refId, level).filter((cell) => this.canTouch(cell));
    const drag = pairOf(refId, cells);
    if (!drag) return false;
    const { end, start } = drag;
    this.removeGuideArrowFinger();
    this.isShowHeChengGuide = this.isReminder = true;
    this.city?.guideArrow?.showGuideArrow(start.x, start.y, end.x, end.y);
    this.city?.guideFinger?.showGuideFinger(start.x, start.y, end.x, end.y);
    return true;
  }

  private canTouch({ x, y }: Cell): boolean {
    const { city } = this;
    const place = city?.tileMapInfo.getMapPosByGridPos(x, y);
    const spot = place && city!.getStageXYByMapXY(place.x, place.y);
    if (!spot || Math.min(spot.x, stage.width - spot.x) < SEEN || Math.min(spot.y, stage.height - spot.y) < TOP) return false;
    let hit = stage.hit(spot.x, spot.y);
    while (hit && hit !== city!.stageCom) hit = hit.above;
    return !!hit;
  }

  /** Glides to where both ends can be touched. False when they lie too far apart. */
  private lookAt({ start, end }: Drag): boolean {
    const { city } = this;
    if (!city) return false;
    const scale = city.getScale();
    const from = { ...city.tileMapInfo.getMapPosByGridPos(start.x, start.y) };
    const to = city.tileMapInfo.getMapPosByGridPos(end.x, end.y);
    const [width, height] = [Math.abs(from.x - to.x), Math.abs(from.y - to.y)];
    const isNear = width * scale <= stage.width - 2 * SIDES && (height + 2 * ABOVE_WORDS) * scale <= stage.height - 2 * TOP;
    if (isNear) city.cameraAtMapPos((from.x + to.x) / 2, (from.y + to.y) / 2 + ABOVE_WORDS, true);
    return isNear;
  }

  /** Each end by its cell, or else the first that fits. */
  private showSpecialHeChenGuide(hint: HintOf): Drag | undefined {
    const end = cellOf(hint.endGx, hint.endGy) ?? cellsOf(hint.endRefId, hint.endLevel)[0];
    const start =
      cellOf(hint.startGx, hint.startGy) ??
      mergeable(hint.startRefId, hint.startLevel)
        .map(({ cmdBaseBuildingLocation: cell }) => cell)
        .find(({ x, y }) => x !== end?.x || y !== end.y);
    return start && end && { start, end };
  }

  private showHeChengTips(refId = 0): void {
    const isSoldier = Game.RefMgr.RefGoods.isBuildSoldier(refId);
    Game.showTip(isSoldier ? FW.G_W('请拖动士兵，进行合成') : FW.G_W('请拖动建筑，进行合成'));
  }

  /** Something has moved: the arrow follows, or goes when nothing is left to merge. */
  checkGuideArrowFinger(): void {
    const { kept } = this;
    this.removeGuideArrowFinger();
    if (kept) this.showHeChengGuide(kept);
  }

  removeGuideArrowFinger(): void {
    clock.clear(this, this.removeGuideArrowFinger);
    clock.clear(this, this.showHeChengGuide);
    clock.clear(this, this.showHeChengTips);
    this.kept = undefined;
    this.isShowHeChengGuide = this.isReminder = false;
    this.city?.guideArrow?.removeGuideArrow();
    this.city?.guideFinger?.removeGuideFinger();
  }
}

const isPair = ({ endGx, endLevel, endRefId, startLevel, startRefId }: HintOf): boolean =>
  endGx === undefined && endRefId === startRefId && endLevel === startLevel;

/** Of those that can merge and stand in the city. */
const cellsOf = (refId: number | undefined, level: number | undefined): Cell[] =>
  mergeable(refId, level)
    .filter((row) => !Game.ModelMgr.ModelBaseBuilding.isInCarportByCmd(row))
    .map(({ cmdBaseBuildingLocation: cell }) => cell);

/** Two of a kind: the first ones that touch, else those that are nearest to each other. */
function pairOf(refId = 0, cells: Cell[]): Drag | undefined {
  const { rangeX = 1, rangeY = 1 } = Game.RefMgr.RefGoods.getRef(refId) ?? {};
  const sorted = sortBy(cells, ({ x }) => [x]);
  let nearest: Drag | undefined;
  let least = Infinity;
  for (const [i, start] of sorted.entries())
    for (const end of sorted.slice(i + 1)) {
      const [dx, dy] = [Math.abs(start.x - end.x), Math.abs(start.y - end.y)];
      if (dx <= rangeX && dy <= rangeY) return { start, end };
      const distance = dx * dx + dy * dy;
      if (distance >= least) continue;
      least = distance;
      nearest = { start, end };
    }
  return nearest;
}

const cellOf = (x: number | undefined, y: number | undefined): Cell | undefined =>
  x === undefined || y === undefined ? undefined : { x, y };

function mergeable(refId: number | undefined, level: number | undefined): CmdBaseBuilding[] {
  const { ModelBaseBuilding } = Game.ModelMgr;
  return ModelBaseBuilding.getTlCmdBaseBuilding().filter(
    (row) =>
      row.refId === refId &&
      (level === undefined || row.level === level) &&
      ModelBaseBuilding.isCanComposeBuilding(row.refId, row.id),
  );
}

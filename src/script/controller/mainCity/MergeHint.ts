import { clock } from '../../../engine';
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

/** Half cells between two things that are on the screen together, clear of its edges and buttons. */
const SEEN = { across: 7, down: 12 };
/** Cells by which they lie above the middle, where the words stand that tell what to do. */
const ABOVE_WORDS = 2;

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
    const drag = isPair(hint) ? this.showNormalHeChenGuide(hint) : this.showSpecialHeChenGuide(hint);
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
    const { end, gx, gy } = start;
    const [dx, dy] = [end.x - gx, end.y - gy];
    const areSeen = Math.abs(dx - dy) <= SEEN.across && Math.abs(dx + dy) <= SEEN.down;
    const share = areSeen ? 0.5 : 0;
    const [x, y] = [Math.round(gx + share * dx) + ABOVE_WORDS, Math.round(gy + share * dy) + ABOVE_WORDS];
    Game.CtrlMgr.CtrlMainCity.cameraAtGridPos(x, y, true);
    return true;
  }

  /** The same for a player who sees both already: without words, and until it is taken back. False when he doesn't. */
  remind(refId: number, level?: number): boolean {
    const { city } = this;
    const drag = city && this.showNormalHeChenGuide({ endRefId: refId, endLevel: level });
    const isSeen = ({ x, y }: Cell): boolean => {
      const place = city!.tileMapInfo.getMapPosByGridPos(x, y);
      return city!.isScreenContains(place.x, place.y);
    };
    if (!drag || !isSeen(drag.start) || !isSeen(drag.end)) return false;
    const { end, start } = drag;
    this.removeGuideArrowFinger();
    this.isShowHeChengGuide = this.isReminder = true;
    city.guideArrow?.showGuideArrow(start.x, start.y, end.x, end.y);
    city.guideFinger?.showGuideFinger(start.x, start.y, end.x, end.y);
    return true;
  }

  /** Two of a kind: the first ones that touch, else those that are nearest to each other. */
  private showNormalHeChenGuide({ endLevel, endRefId = 0 }: HintOf): Drag | undefined {
    const { rangeX = 1, rangeY = 1 } = Game.RefMgr.RefGoods.getRef(endRefId) ?? {};
    const { ModelBaseBuilding } = Game.ModelMgr;
    const rows = mergeable(endRefId, endLevel).filter((row) => !ModelBaseBuilding.isInCarportByCmd(row));
    const cells = sortBy(
      rows.map(({ cmdBaseBuildingLocation: cell }) => cell),
      ({ x }) => [x],
    );
    let nearest: Drag | undefined;
    let least = Infinity;
    for (const [i, start] of cells.entries())
      for (const end of cells.slice(i + 1)) {
        const [dx, dy] = [Math.abs(start.x - end.x), Math.abs(start.y - end.y)];
        if (dx <= rangeX && dy <= rangeY) return { start, end };
        const distance = dx * dx + dy * dy;
        if (distance >= least) continue;
        least = distance;
        nearest = { start, end };
      }
    return nearest;
  }

  /** Each end by its cell, or else the first that fits. */
  private showSpecialHeChenGuide(hint: HintOf): Drag | undefined {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const end =
      cellOf(hint.endGx, hint.endGy) ??
      mergeable(hint.endRefId, hint.endLevel).find((row) => !ModelBaseBuilding.isInCarportByCmd(row))?.cmdBaseBuildingLocation;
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

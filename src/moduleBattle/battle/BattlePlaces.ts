import { stage } from '../../engine';
import { logSink } from '../../framework/base/log';
import { FW } from '../../framework/FW';
import type { Point } from '../../framework/utils/DiamondMap';
import type { ViewAt } from '../../uikit';

const LAYOUT = 'ui://battle/组件_战场_士兵位置';

/** What the layout is drawn for. On larger screens its middle stays in the middle. */
const DESIGN = { width: 640, height: 1136 };

/** Sites of defenders are numbered from here on, those of attackers from 1. */
const DEFENCE = 1000;
const MOST_SITES = 9;
const IN_A_ROW = 3;

type Size = 3 | 6 | 9;
type Places = readonly Readonly<Point>[];

/** All places on the battlefield, in pixels of the screen that it was made for. */
interface Layout {
  readonly width: number;
  readonly height: number;
  readonly attack: Readonly<Record<Size, Places>>;
  readonly defence: Readonly<Record<Size, Places>>;
  readonly centre: readonly [Readonly<Point>, Readonly<Point>];
  // Vectors of length 1
  readonly attackForward: Readonly<Point>;
  readonly defenceForward: Readonly<Point>;
}

let layout: Layout | undefined;

/** The one result of `getCenterCrossPoint`. */
const cross = { x: 0, y: 0 };

export const isDefenceSite = (site: number): boolean => site > DEFENCE;

/**
 * Where armies stand, by the number of sites of their formation. Three stand in a row, and the first row faces the other side.
 * The package "battle" must be loaded.
 */
export class BattlePlaces {
  /** All of a formation, which has 1 to 9 sites. */
  static getTlSoldierPlace(count: number, isAttack = true): Places | undefined {
    if (count >= 1 && count <= MOST_SITES) return placesOf(count, isAttack).slice(0, count);
    logSink.write('log', 'BattlePlaces', `getTlSoldierPlace: ${count}`);
    return undefined;
  }

  /** Of one site; those of defenders may also count from 1. One that the formation lacks lies in the next larger one. */
  static getSoldierPlaceByIdx(count: number, site: number, isAttack = true): Readonly<Point> | undefined {
    const index = !isAttack && isDefenceSite(site) ? site - DEFENCE : site;
    const place = placesOf(Math.max(count, index), isAttack)[index - 1];
    if (!place) logSink.write('log', 'BattlePlaces', `getSoldierPlaceByIdx count:${count} idx:${site} isAttack:${isAttack}`);
    return place;
  }

  /** Sites for which there is room in the smallest layout that holds so many. */
  static getFixCount(count: number): Size {
    if (count <= 3) return 3;
    return count <= 6 ? 6 : 9;
  }

  /** Points forward for a side: a vector of length 1. */
  static getMoveNormalizePoint(isAttack: boolean): Readonly<Point> {
    const { attackForward, defenceForward } = BattlePlaces.initAllSoldierPlace();
    return isAttack ? attackForward : defenceForward;
  }

  /** Where the line through two points crosses the middle of the field, if it does. The next call overwrites it. */
  static getCenterCrossPoint(x1: number, y1: number, x2: number, y2: number): Readonly<Point> | undefined {
    const [from, to] = BattlePlaces.initAllSoldierPlace().centre;
    const a1 = y2 - y1;
    const b1 = x1 - x2;
    const c1 = x1 * y2 - x2 * y1;
    const a2 = to.y - from.y;
    const b2 = from.x - to.x;
    const c2 = from.x * to.y - to.x * from.y;
    const det = a1 * b2 - a2 * b1;
    if (det === 0) return undefined;
    cross.x = (c1 * b2 - c2 * b1) / det;
    cross.y = (a1 * c2 - a2 * c1) / det;
    return cross;
  }

  /** Reads the places, anew only for a screen of another size. */
  static initAllSoldierPlace(): Layout {
    const { width, height } = stage;
    return layout?.width === width && layout.height === height ? layout : (layout = readLayout(width, height));
  }
}

function placesOf(count: number, isAttack: boolean): Places {
  const { attack, defence } = BattlePlaces.initAllSoldierPlace();
  return (isAttack ? attack : defence)[BattlePlaces.getFixCount(count)];
}

function readLayout(width: number, height: number): Layout {
  const view = FW.PackageMgr.createCom2(LAYOUT);
  if (!view) throw new Error(`${LAYOUT} is missing`);
  const at = (name: Parameters<ViewAt<typeof LAYOUT>['tm']>[0]): Point => {
    const { x, y } = view.tm(name);
    return { x: x + (width - DESIGN.width) / 2, y: y + (height - DESIGN.height) / 2 };
  };
  const attack = {
    3: rows(3, at('位置_3_1'), at('位置_3_2')),
    6: rows(6, at('位置_6_1'), at('位置_6_2'), at('位置_6_4')),
    9: rows(9, at('位置_9_1'), at('位置_9_2'), at('位置_9_4')),
  };
  const defence = {
    3: rows(3, at('防守_位置_3_1'), at('防守_位置_3_2')),
    6: rows(6, at('防守_位置_6_1'), at('防守_位置_6_2'), at('防守_位置_6_4')),
    9: rows(9, at('防守_位置_9_1'), at('防守_位置_9_2'), at('防守_位置_9_4')),
  };
  const centre = [at('中间位置_1'), at('中间位置_2')] as const;
  view.dispose();
  return { width, height, attack, defence, centre, attackForward: forward(attack[6]), defenceForward: forward(defence[6]) };
}

/** From the first two places of the first row and the first of the second. */
function rows(count: Size, first: Point, second: Point, behind = first): Places {
  return Array.from({ length: count }, (_, i) => {
    const column = i % IN_A_ROW;
    const row = Math.floor(i / IN_A_ROW);
    return {
      x: first.x + column * (second.x - first.x) + row * (behind.x - first.x),
      y: first.y + column * (second.y - first.y) + row * (behind.y - first.y),
    };
  });
}

/** From the second row to the first. */
function forward(places: Places): Point {
  const [to, from] = [places[0]!, places[IN_A_ROW]!];
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  return { x: (to.x - from.x) / length, y: (to.y - from.y) / length };
}

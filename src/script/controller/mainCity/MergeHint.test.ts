/*
 * Runs the merge hints in a started game whose clock moves by `advance`. The tests change the
 * player's rows on the server side, let them arrive, and then ask `hint` for a guide, a reminder
 * or a pair. They check the cells handed to the arrow, whether the camera stays or glides, and how
 * long a guide remains.
 */
import { expect, it, vi } from 'vitest';
import { addBuilding, addSoldier } from '../../../../localserver/game/city/buildings';
import { advance } from '../../../../tests/kit';
import { enterEmptyCity, place } from '../../../../tests/kit/city';
import { enterGame } from '../../../../tests/kit/game';
import { Game } from '../../Game';
import type { HintOf } from './MergeHint';
import { edgeScroll } from './system/scroll/edgeScroll';

const DWELLING = 110_002;
const LAD = 200_001;
/** Of the strip in which drags move the map, and of the HUD below. */
const CLEAR = [undefined, true];
/**
 * Names neither levels nor cells, so `isPair` holds and dwellings of different levels may be
 * paired.
 */
const two = { startRefId: DWELLING, endRefId: DWELLING };

/**
 * Level 1 if left out; soldiers are added without it.
 */
type Thing = readonly [refId: number, x: number, y: number, level?: number];

// In the second row the squared distances are 121 from 9 to 20, 441 from 9 to 30 and 100 from 20
// to 30, so the last pair wins. In the third only one dwelling has level 1, which leaves no pair.
// The last row names a level for the end alone and so isn't a pair: the end is the first soldier
// that fits, the start the first one on another cell.
it.each<{ things: Thing[]; hint: HintOf; drag: (readonly [number, number])[] | undefined }>([
  // The first that touch, else the nearest; the one further left is dragged
  { things: [[DWELLING, 1, 1], [DWELLING, 9, 1], [DWELLING, 11, 1]], hint: two, drag: [[9, 1], [11, 1]] }, // prettier-ignore
  { things: [[DWELLING, 30, 1], [DWELLING, 9, 1], [DWELLING, 20, 1]], hint: two, drag: [[20, 1], [30, 1]] }, // prettier-ignore
  { things: [[DWELLING, 9, 1], [DWELLING, 11, 1, 2]], hint: { ...two, startLevel: 1, endLevel: 1 }, drag: undefined }, // prettier-ignore
  // Stored ones can't be seen
  { things: [[LAD, -1, -1], [LAD, 3, 3]], hint: { startRefId: LAD, endRefId: LAD }, drag: undefined }, // prettier-ignore
  { things: [[LAD, 3, 3]], hint: { startRefId: LAD, endRefId: DWELLING, endGx: 7, endGy: 8 }, drag: [[3, 3], [7, 8]] }, // prettier-ignore
  { things: [[LAD, 3, 3], [LAD, 5, 3]], hint: { startRefId: LAD, endRefId: LAD, endLevel: 1 }, drag: [[5, 3], [3, 3]] }, // prettier-ignore
])('leads from one thing to another: $drag', async ({ things, hint, drag }) => {
  const { player } = await enterGame();
  player.change(() => {
    const { store } = player;
    // What the city starts with could be paired too, and would change the expected cells.
    for (const { id } of store.rows('CmdBaseBuilding')) store.remove('CmdBaseBuilding', { id: Number(id) }, id);
    for (const [refId, x, y, level = 1] of things)
      if (refId === LAD) addSoldier(store, refId, { x, y });
      else addBuilding(store, refId, level, { x, y });
  });
  await advance(50);
  const { hint: merges, mainCity } = Game.CtrlMgr.CtrlMainCity;
  // Only the arguments matter, so nothing is drawn. The first four are the start cell and the end
  // cell; without a pair there is no call, and both sides of the comparison are undefined.
  const arrow = vi.spyOn(mainCity!.guideArrow!, 'showGuideArrow').mockReturnValue();
  expect(!!merges.showHeChengGuide(hint, false)).toBe(!!drag);
  expect(arrow.mock.calls[0]?.slice(0, 4)).toEqual(drag?.flat());
});

// Side by side, by the place of the left one on the screen
it.each([
  { where: 'in view', x: 250, y: 500, isReminded: true },
  { where: 'in view beside the edge', x: 90, y: 500, isReminded: true },
  { where: 'half off the screen', x: 0, y: 500, isReminded: false },
  { where: 'off the screen', x: 250, y: 1500, isReminded: false },
  { where: 'under the HUD', x: 250, y: 990, isReminded: false },
])('reminds of two only where they can be touched, and glides to them when asked: $where', async ({ isReminded, x, y }) => {
  const { player } = await enterEmptyCity();
  const { hint, mainCity } = Game.CtrlMgr.CtrlMainCity;
  const city = mainCity!;
  // Until the HUD has come in
  await advance(1000);
  const { x: gx, y: gy } = city.getGridPosByStagePos(x, y);
  // The cells differ by 1 each way, within the range of 1 that `pairOf` assumes when the goods
  // give none.
  const cells = [
    { x: gx, y: gy },
    { x: gx + 1, y: gy - 1 },
  ];
  for (const cell of cells) place(player, LAD, cell.x, cell.y);
  await advance(200);
  const before = city.rootCom!.y;
  // At x 0 the margin of 60 pixels already refuses. A y of 990 is 146 pixels from the bottom of a
  // stage 1136 high, more than the 130 required, so there the hit test has to notice what covers
  // the city.
  expect([hint.remind(LAD), hint.isReminder]).toEqual([isReminded, isReminded]);
  await advance(1000);
  // A reminder must not move the map under a resting player.
  expect(city.rootCom!.y).toBe(before);
  hint.showPair(LAD);
  await advance(1000);
  const spots = cells.map((cell) => {
    const middle = city.mainCityHelp.getBuildingCenterPos(cell.x, cell.y, LAD);
    return { ...city.getStageXYByMapXY(middle.x, middle.y) };
  });
  // Both ends have to be free, not only the middle between them, or the player couldn't finish the
  // drag.
  expect(spots.map((spot) => [edgeScroll(spot, 640, 1136), spot.y < 960])).toEqual([CLEAR, CLEAR]);
});

it('goes by itself unless it is to stay', async () => {
  const { tips } = await enterGame();
  const { hint } = Game.CtrlMgr.CtrlMainCity;
  expect(hint.showHeChengGuide(two, false)).toBeDefined();
  await advance(200);
  expect(tips).toEqual(['请拖动建筑，进行合成']);
  await advance(5000);
  expect(hint.isShowHeChengGuide).toBe(false);
  // The second call keeps the hint and must also cancel the removal which the first one has
  // scheduled after 5000 ms; hence the wait of 6000.
  hint.showHeChengGuide(two, false);
  hint.showHeChengGuide(two);
  await advance(6000);
  // Takes the hint away and shows it again, which works only because `kept` is read before the
  // removal clears it.
  hint.checkGuideArrowFinger();
  expect(hint.isShowHeChengGuide).toBe(true);
});

it('tells by how much the wishing well multiplies gold', async () => {
  const { tips } = await enterGame();
  // Takes a list such as a soldier's repair passes on from `tlBaseBuildingType`.
  await Game.CtrlMgr.CtrlMainCity.showBuildingTips([1, 121_001]);
  expect(tips).toEqual(['The Wishing Well gave 1.2 times the gold!']);
});

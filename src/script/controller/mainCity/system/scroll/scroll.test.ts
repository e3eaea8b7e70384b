/*
 * Drives the city's map with a simulated finger and compares the x of its root component before
 * and after: drags, the glide after a flick, taps that end a glide, and scrolling at an edge.
 * Frames are stepped by hand, so each distance belongs to a known number of them. The speeds at
 * the edges are checked on `edgeScroll` alone, and the first view through a spied camera.
 */
import { expect, it, vi } from 'vitest';
import { enterEmptyCity, place } from '../../../../../../tests/kit/city';
import { enterGame } from '../../../../../../tests/kit/game';
import { advance, nextFrame } from '../../../../../../tests/kit/player';
import { stage } from '../../../../../engine';
import { Game } from '../../../../Game';
import { edgeScroll } from './edgeScroll';

const { fingers } = stage;
const SWORDHAND = 200_003;

it('moves the map once a finger has gone 20 pixels, and lets it glide after a flick', async () => {
  const { player } = await enterGame();
  // Nothing stands in the way
  player.change(() => {
    const { store } = player;
    for (const { id } of store.rows('CmdBaseBuilding')) store.remove('CmdBaseBuilding', { id: Number(id) }, id);
  });
  await advance(200);
  const { rootCom: root } = Game.CtrlMgr.CtrlMainCity.mainCity!;
  const start = root!.x;
  // Rounded to a tenth, since the glide ends on a fraction: 10 + 25 + 12.5 + 8.33 becomes 55.8.
  const moved = (): number => Math.round((root!.x - start) * 10) / 10;
  fingers.press(300, 500);
  await nextFrame();
  const ways: number[] = [];
  // 19 pixels fall short and 20 only start the drag. The way counts from there, so 330 gives 10
  // and not 30.
  for (const x of [319, 320, 330]) {
    fingers.move(x, 500);
    await nextFrame();
    ways.push(moved());
  }
  fingers.release(330, 500);
  await nextFrame();
  ways.push(moved());
  for (let i = 0; i < 3; i++) {
    await nextFrame();
    ways.push(moved());
  }
  // After the three moves comes the frame of the release, which adds nothing, then glide steps of
  // 25, 12.5 and 8.3.
  expect(ways).toEqual([0, 0, 10, 10, 35, 47.5, 55.8]);
  fingers.press(300, 500);
  await advance(200);
  expect(moved()).toBe(55.8);
  fingers.release(300, 500);
});

it('only stops with a tap while it glides, whatever is hit', async () => {
  const { player } = await enterGame();
  const city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  const camp = player.store
    .rows('CmdBaseBuilding')
    .find(({ refId }) => Game.RefMgr.RefBaseBuildingType.getData(refId)?.key === 'bingying')!;
  const { x: gx, y: gy } = camp.cmdBaseBuildingLocation;
  city.cameraAtGridPos(gx, gy);
  await advance(200);
  const tapCamp = async (): Promise<boolean> => {
    // Worked out anew for each tap, because the map may have moved since the last one.
    const { x, y } = city.mainCityHelp.getBuildingCenterPos(gx, gy, camp.refId);
    const at = city.getStageXYByMapXY(x, y);
    fingers.press(at.x, at.y);
    fingers.release(at.x, at.y);
    await advance(100);
    return !city.isDefaultTouch();
  };
  const isFree = (y: number): boolean => !city.building!.checkSelectEntity(300, y) && !city.baseMass!.checkSelectEntity(300, y);
  // The drag must begin on bare ground, so heights from 250 to 840 are tried until neither a
  // building nor land is hit.
  const free = Array.from({ length: 60 }, (_, i) => 250 + i * 10).find(isFree)!;
  fingers.press(300, free);
  for (const x of [280, 265, 250]) {
    await nextFrame();
    fingers.move(x, free);
  }
  await nextFrame();
  fingers.release(250, free);
  // Taken after the release: a smaller x from here on comes from the glide, not from the drag to
  // the left.
  const { x } = city.rootCom!;
  for (let i = 0; i < 3; i++) await nextFrame();
  expect(city.rootCom!.x).toBeLessThan(x);
  expect([await tapCamp(), await tapCamp()]).toEqual([false, true]);
});

it('lets whoever passes an edge drop there, and moves the map once the finger stays, until it leaves', async () => {
  const { player } = await enterEmptyCity();
  const city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  for (const x of [57, 59]) place(player, SWORDHAND, x, 35);
  await advance(200);
  const spotOf = (gx: number): { x: number; y: number } => {
    const { x, y } = city.mainCityHelp.getBuildingCenterPos(gx, 35, SWORDHAND);
    return { ...city.getStageXYByMapXY(x, y) };
  };
  // The middle one lies near the right edge then
  const { x: mapX, y: mapY } = city.mainCityHelp.getBuildingCenterPos(59, 35, SWORDHAND);
  city.cameraAtMapPos(mapX - 300, mapY);
  await advance(200);
  const [left, partner] = [spotOf(57), spotOf(59)];
  // 640 less the strip's 125 pixels is 515, so the partner lies within reach of the right edge.
  expect(partner.x).toBeGreaterThan(515);
  const { rootCom: root } = city;
  const start = root!.x;
  // Returns the whole way since `start`, not that of this call. It reads `finger`, which is
  // declared below and must be set before the first call.
  const rest = async (frames: number): Promise<number> => {
    for (let i = 0; i < frames; i++) {
      // It trembles
      fingers.move(finger.x + (i % 2) * 8, finger.y);
      await nextFrame();
    }
    return start - root!.x;
  };
  fingers.press(left.x, left.y);
  await nextFrame();
  let finger = partner;
  // Far more than the 12 frames of rest, yet the map stays while the finger is over the partner.
  expect(await rest(40)).toBe(0);
  // Free ground between them
  finger = { x: partner.x + 50, y: partner.y + 40 };
  // Rest lasts through the 12th frame and the map moves from the 13th. Trembling by 8 pixels stays
  // within the drift of 20.
  expect(await rest(12)).toBe(0);
  expect(await rest(3)).toBeGreaterThan(0);
  const moved = start - root!.x;
  finger = { x: finger.x - 10, y: finger.y };
  expect(await rest(12)).toBeGreaterThan(moved + 100);
  const edge = finger;
  // 240 pixels from the right edge is outside the strip, which ends the rest. Back at the edge, 12
  // frames must pass again without a move.
  finger = { x: 400, y: finger.y };
  const gone = await rest(2);
  finger = edge;
  expect(await rest(12)).toBe(gone);
  fingers.release(finger.x, finger.y);
});

// At [100, 100] both strips are 25 deep, so 0.2 * (25 + 25) drives 10 each way. Exactly 125 from
// an edge is still inside, with speed 0 instead of undefined.
it.each([
  { at: [320, 125], way: [0, 0] },
  { at: [320, 75], way: [0, 10] },
  { at: [320, 1136], way: [0, -25] },
  { at: [640, 500], way: [-25, 0] },
  { at: [100, 100], way: [10, 10] },
  { at: [540, 1036], way: [-10, -10] },
  { at: [320, 500], way: undefined },
])('scrolls by $way when something is held at $at', ({ at: [x = 0, y = 0], way }) => {
  const found = edgeScroll({ x, y }, 640, 1136);
  expect(found && [found.x, found.y]).toEqual(way);
});

it.each([
  { what: 'a plot', mainCityCameraPos: { gx: 61, gy: 35 }, isThere: true },
  { what: 'no cell', mainCityCameraPos: {} as never, isThere: false },
])('begins where the tutorial goes on, else in the middle of all land: $what', async ({ isThere, mainCityCameraPos }) => {
  await enterGame();
  const city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  const section = { data: { id: 200, triggerType: 0, mainCityCameraPos } };
  vi.spyOn(Game.RefMgr.RefGuideSection, 'getTlRef').mockReturnValue([section] as never);
  vi.spyOn(Game.ModelMgr.ModelGuide, 'getIsFinish').mockReturnValue(false);
  // Spied on only after the city is entered, so the one expected call is that of `cameraAtStart`
  // below.
  const camera = vi.spyOn(city.scroll!, 'cameraAtMapPos');
  city.scroll!['cameraAtStart']();
  const middle = Game.ModelMgr.ModelBaseMass.getMassMapCentreXY();
  const { x, y } = isThere ? city.mainCityHelp.getMassCenterPos(61, 35) : middle;
  expect(camera.mock.calls.map((call) => call.slice(0, 2))).toEqual([[x, y]]);
});

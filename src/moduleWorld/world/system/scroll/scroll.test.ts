/*
 * Plays fingers and camera moves against an entered world and checks what the scroll system makes
 * of them. Taps are observed through a replaced building system, requests for surroundings through
 * the messages that the test's server has received. Both take effect in later frames, so each test
 * lets time pass before it looks.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, nextFrame } from '../../../../../tests/kit/player';
import { enterWorld } from '../../../../../tests/kit/world';
import type { Player } from '../../../../../tests/kit/game';
import { stage } from '../../../../engine';
import { Game } from '../../../../script/Game';
import { WorldRunningType } from '../../WorldRunningType';
import { World } from '../../World';

const { fingers } = stage;

let client: Player;
let world: World;
/** What the building system is asked for. */
let tapped: string[];

beforeEach(async () => {
  client = await enterWorld();
  world = World.instance!;
  tapped = [];
  vi.spyOn(world.building!, 'update').mockImplementation(() => {
    // Every update during a selection adds an entry, so a list with a single city also shows that
    // the selecting state is over by the next update.
    if (world.runningType === WorldRunningType.selectClick) tapped.push(world.selectEntityId ?? 'nothing');
  });
  // Armies are asked before buildings, so city is the answer only where no march is hit.
  vi.spyOn(world.building!, 'checkSelectEntity').mockReturnValue('city');
});

// The reach of a tap is 20.01 pixels: from 320 to 340 is still within it, to 341 is not.
it.each([
  { what: 'a tap', to: 320, hits: ['city'] },
  { what: 'a finger that goes 20 pixels', to: 340, hits: ['city'] },
  { what: 'one that goes 21', to: 341, hits: [] },
])('selects what $what has hit', async ({ to, hits }) => {
  fingers.press(320, 560);
  await nextFrame();
  fingers.move(to, 560);
  fingers.release(to, 560);
  await advance(200);
  expect([tapped, world.selectEntityId]).toEqual([hits, hits[0]]);
});

it('selects nothing when another finger has scaled the map around the first', async () => {
  const scale = world.getScale();
  fingers.press(320, 560);
  fingers.press(420, 560, 1);
  await nextFrame();
  fingers.move(220, 560, 1);
  fingers.move(340, 560, 1);
  await nextFrame();
  // The first finger leaves where it came down, so its distance alone would make this a tap.
  fingers.release(320, 560);
  fingers.release(340, 560, 1);
  await advance(200);
  expect([tapped, world.getScale() < scale]).toEqual([[], true]);
});

it('asks once for what lies around the middle when the screen leaves what it knows', async () => {
  const { server } = client;
  const asked = (): number => server.received.filter((name) => name === 'CmdWorldInfoReqMsg').length;
  world.cameraAtGridPos(108, 180);
  await advance(500);
  expect(asked()).toBe(1);
  const clear = vi.spyOn(Game.ModelMgr.ModelWorldItem, 'clear');
  world.cameraAtGridPos(100, 240);
  await advance(500);
  // The second request reaches 15 columns and 60 rows to each side of cell 100, 240. That clear is
  // not called shows that the new area comes without emptying the model.
  expect([asked(), server.lastRequest('CmdWorldInfoReqMsg'), clear.mock.calls.length]).toEqual([
    2,
    { minX: 85, minY: 180, maxX: 115, maxY: 300 },
    0,
  ]);
});

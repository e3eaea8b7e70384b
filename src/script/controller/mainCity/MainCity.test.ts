/*
 * Runs the real city in a started game and watches it from outside: the rhythm of its frames, the
 * area in which buildings are kept ready, leaving and coming back, systems switched off, and
 * destruction during loading. The tests drive frames by hand and share one game module, so each
 * enters the game first and what it stores is removed afterwards.
 */
import { expect, it, onTestFinished } from 'vitest';
import { enterGame } from '../../../../tests/kit/game';
import { advance, nextFrame } from '../../../../tests/kit/player';
import { storage } from '../../../engine';
import { FW } from '../../../framework/FW';
import { GameScene } from '../../../framework/gsm/GameScene';
import { Game } from '../../Game';
import { MainCity } from './MainCity';

/**
 * An empty scene, enough to make the player leave the city.
 */
class SceneElsewhere extends GameScene {
  static override readonly __cname: string = 'SceneElsewhere';
  init(): void {}
}

it('does in every third frame what waits for the camera, and misses none of its moves', async () => {
  await enterGame();
  const city = MainCity.instance!;
  const seen: string[] = [];
  const { building, map } = city;
  building!.delayUpdate = () => void seen.push(city.isDelayStateChange ? 'slow after a move' : 'slow');
  map!.update = () => void seen.push(city.isStateChange ? 'moved' : 'still');
  // Until a slow frame has just been, and the map is at rest
  await advance(500);
  // A slow frame writes 'slow' and then the map's entry, so 'slow' in the last place but one means
  // that such a frame has just ended.
  while (seen.at(-2) !== 'slow') await nextFrame();
  seen.length = 0;
  for (let frame = 1; frame <= 6; frame++) {
    if (frame === 1) city.clearMapChange();
    await nextFrame();
  }
  // Six entries come from the map, one a frame, and two from the slow frames 3 and 6. The move of
  // frame 1 is gone for the map by frame 2, yet frame 3 still learns of it; frame 6 doesn't, as
  // nothing moved since.
  expect(seen).toEqual(['moved', 'still', 'slow after a move', 'still', 'still', 'still', 'slow', 'still']);
});

it('has buildings ready before the camera reaches them, and keeps those that it has just left', async () => {
  await enterGame();
  const city = MainCity.instance!;
  const x = city.useX + city.useWidth / 2;
  const y = city.useY + city.useHeight / 2;
  const look = async (dx: number): Promise<void> => {
    city.cameraAtMapPos(x + dx, y);
    await nextFrame();
  };
  // Starting far off makes the area be worked out afresh on the way back.
  await look(-2000);
  await look(0);
  const right = city.screenRect.x + city.screenRect.width;
  // The point lies 170 beyond the right edge. A step of 100 leaves 70, which is near enough;
  // stepping back to 170 keeps it, and `nearMoves` shows that the area wasn't moved again.
  const isThere = (): boolean => city.isBuildingInScreen(right + 170, y);
  expect(isThere()).toBe(false);
  await look(100);
  expect(isThere()).toBe(true);
  const { nearMoves } = city;
  await look(0);
  expect([isThere(), city.nearMoves]).toEqual([true, nearMoves]);
  await look(-2000);
  expect(isThere()).toBe(false);
});

it('keeps the city while the player is elsewhere, and shows its middle when he comes back', async () => {
  await enterGame();
  const city = MainCity.instance!;
  const middle = (): object => ({ ...city.getStageCenterGridPos() });
  const start = middle();
  Game.CtrlMgr.CtrlMainCity.cameraAtGridPos(70, 40);
  await nextFrame();
  expect(middle()).toEqual({ x: 70, y: 40 });
  // Leaves a touch state other than the default behind, which hiding the city has to end.
  city.switchToCreate();
  await FW.GameSceneMgr.loadGameScene(SceneElsewhere);
  expect([city.isVisible(), city.isDefaultTouch(), Game.onMainCity]).toEqual([false, true, false]);
  await Game.CtrlMgr.CtrlMainCity.loadSceneMainCity();
  await nextFrame();
  expect([MainCity.instance === city, city.isVisible(), middle()]).toEqual([true, true, start]);
});

it('goes on without a system that a tester has switched off', async () => {
  for (const [system, isOff] of [
    ['tool_SystemMainCityMap', '1'],
    ['tool_SystemMainCityCut', '0'],
  ] as const) {
    // Stored before the game is entered, since the list of systems is read when the city is
    // created. '1' switches off, '0' doesn't.
    storage.set(system, isOff);
    onTestFinished(() => storage.remove(system));
  }
  await enterGame();
  const { map, cut } = MainCity.instance!;
  expect([map, !!cut]).toEqual([undefined, true]);
  await Game.CtrlMgr.CtrlMainCity.awaitLoadMapImage();
  await advance(200);
});

it('leaves nothing of a city whose player goes while it comes', async () => {
  await enterGame();
  MainCity.destroyMainCity();
  const coming = MainCity.getOrCreate();
  const done = coming.init();
  // `init` is still waiting for its map here, so it must notice the destruction when it goes on.
  MainCity.destroyMainCity();
  await done;
  expect([!!coming.stageCom, MainCity.instance]).toEqual([false, undefined]);
  await Game.CtrlMgr.CtrlMainCity.loadSceneMainCity();
});

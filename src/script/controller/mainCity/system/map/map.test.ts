import { expect, it } from 'vitest';
import { enterGame } from '../../../../../../tests/kit/game';
import { advance, until } from '../../../../../../tests/kit/player';
import { loader, Sprite } from '../../../../../engine';
import { Game } from '../../../../Game';
import type { MainCity } from '../../MainCity';

const GROUND = 'res/public/img_mapbg_';

/** Numbers of the pictures that the player sees; "?" is one that isn't there yet. */
function shown(city: MainCity): string[] {
  const sprites = city.map!.getNode()!.children.filter((each) => each instanceof Sprite && each.visible) as Sprite[];
  return sprites.map(({ texture }) => texture?.label?.slice(GROUND.length, -'.jpg'.length) ?? '?').sort();
}

async function lookAt(city: MainCity, x: number, y: number): Promise<void> {
  Game.CtrlMgr.CtrlMainCity.cameraAtMapPos(city.useX + x, city.useY + y);
  await advance(300);
}

it('loads the pictures around the screen, and frees those that the player has left behind', async () => {
  await enterGame();
  const city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  // One picture beyond the screen, which stops at the edge of the ground
  await lookAt(city, 0, 0);
  const corner = shown(city);
  expect([corner[0], corner.includes('015'), corner.includes('?')]).toEqual(['001', true, false]);
  await lookAt(city, city.useWidth, city.useHeight);
  expect(shown(city).at(-1)).toBe('154');
  await advance(2000);
  expect(loader.textureSizes().filter(({ address }) => address === `${GROUND}001.jpg`)).toEqual([]);
  city.map!.clearMap(false);
  expect(shown(city)).toEqual([]);
  await lookAt(city, 0, 0);
  expect(shown(city)).toEqual(corner);
});

it('draws the ground anew when an era begins', async () => {
  const { player } = await enterGame();
  const city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  await lookAt(city, 4871, 1668);
  const before = shown(city);
  player.put('CmdPlayer', { socialTimes: 4 });
  await until(() => city.era === 4);
  city.map!.clearMap(true);
  await advance(300);
  const paved = shown(city).filter((name) => name.endsWith('_3'));
  expect([before.some((name) => name.includes('_')), paved.length > 3]).toEqual([false, true]);
});

it('moves what lives on the ground only where the player can see it', async () => {
  await enterGame();
  const city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  const moving = (): number =>
    city.map!.getGCompont('effects')!.children.filter((each) => 'numChildren' in each && each.numChildren).length;
  await lookAt(city, 5180, 1200);
  expect(moving()).toBeGreaterThan(1);
  await lookAt(city, 600, 600);
  expect(moving()).toBe(0);
});

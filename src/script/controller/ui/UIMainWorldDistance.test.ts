/*
 * Moves the middle of the screen once round the player's city, a degree at a time, and gathers the
 * directions for which the arrow stands or points wrongly. Afterwards a tap on the arrow has to
 * bring the city back into view, which hides the arrow.
 */
import { expect, it, onTestFinished } from 'vitest';
import { advance, tap } from '../../../../tests/kit';
import { enterWorld } from '../../../../tests/kit/world';
import { stage } from '../../../engine';
import { FW } from '../../../framework/FW';
import { UIMainWorldDistance } from './UIMainWorldDistance';
import { worldView } from './WorldView';

const RADIAN = Math.PI / 180;

it('stands where the way to the city leaves the rectangle, points there and leads back, on a tall screen too', async () => {
  const { width, height } = stage;
  onTestFinished(() => stage.set({ width, height }));
  stage.set({ width: 640, height: 1422 });
  await enterWorld();
  const map = worldView()!;
  map.cameraAtGridPos(10, 10);
  await advance(100);
  const part = FW.GameUIMgr.getGameUI(UIMainWorldDistance)!;
  const { com } = part;
  const arrow = com.tm('组件_距离图标');
  const { minX, minY, worldType } = map.myPoint!;
  const city = { ...map.getBuildingCenterPos(minX, minY, worldType) };
  const wrong: object[] = [];
  for (let degrees = 0; degrees < 360; degrees++) {
    // The middle is put 1500 pixels back from the city, so that seen from there the city lies in
    // the direction `dx`, `dy`.
    const [dx, dy] = [Math.cos(degrees * RADIAN), Math.sin(degrees * RADIAN)];
    part.updateWorldPoint(city.x - 1500 * dx, city.y - 1500 * dy);
    // Half of 640 by 1422. Less the margins of the arrow's rectangle, this leaves 114 to the right
    // (320 - 206), 64 to the left (320 - 256) and 311 up and down (711 - 400).
    const [x, y] = [arrow.x - 320, arrow.y - 711];
    // On the left it stays clear of the lists of marches, 212 pixels wide
    const isOnEdge = Math.abs(Math.max(x / 114, -x / 64, Math.abs(y) / 311) - 1) < 1e-6;
    // Beside the name of what stands in the middle, which hangs there
    const isAside = dy > 0 && ((x === -64 && y === 50) || x === 172);
    const isOnWay = isAside || (isOnEdge && Math.abs(x * dy - y * dx) < 1e-6 && x * dx + y * dy > 0);
    const coversName = Math.abs(x) < 172 && y > 50 && y < 276;
    // The tip of the picture is its lower end
    const tip = (arrow.rotation + 90) * RADIAN;
    const pointsThere = Math.cos(tip) * dx + Math.sin(tip) * dy > 0.9999;
    if (!isOnWay || coversName || !pointsThere) wrong.push({ degrees, x, y, tip });
  }
  expect(wrong).toEqual([]);
  // Nothing was awaited since the loop, so no frame has yet put the map's own middle in place of
  // the last one set there.
  expect([com.tmc('显示').selectedPage, arrow.tm('组件_正立', 'title').text]).toEqual(['是', '11KM']);
  await advance(100);
  await tap(com, '组件_距离图标');
  await advance(100);
  expect(com.tmc('显示').selectedPage).toBe('否');
});

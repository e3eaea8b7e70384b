/*
 * Enters the world and hands the part one place for each degree of a circle around the city,
 * checking each time where the arrow lies and where it points. The places go straight to
 * updateWorldPoint, so the map itself need not move for them. At the end a tap on the arrow must
 * bring the city into view, which hides the arrow.
 */
import { expect, it } from 'vitest';
import { advance, tap } from '../../../../tests/kit';
import { enterWorld } from '../../../../tests/kit/world';
import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import { UIMainWorldDistance } from './UIMainWorldDistance';
import { worldView } from './WorldView';

const RADIAN = Math.PI / 180;

it('glides along a free line, points to the city and leads back', async () => {
  await enterWorld();
  const map = worldView()!;
  map.cameraAtGridPos(10, 10);
  await advance(100);
  const part = FW.GameUIMgr.getGameUI(UIMainWorldDistance)!;
  const { com } = part;
  const arrow = com.tm('组件_距离图标');
  const { minX, minY, worldType } = map.myPoint!;
  // Copied, because the map may share its points and updateWorldPoint asks for this one again in
  // each round.
  const city = { ...map.getBuildingCenterPos(minX, minY, worldType) };
  const wrong: object[] = [];
  let before: number | undefined;
  for (let degrees = 0; degrees < 360; degrees++) {
    const [dx, dy] = [Math.cos(degrees * RADIAN), Math.sin(degrees * RADIAN)];
    // At 0 degrees the middle of the screen lies 1500 pixels to the left of the city, so the arrow
    // has to point right.
    part.updateWorldPoint(city.x - 1500 * dx, city.y - 1500 * dy);
    // Between the lists of marches and the columns of buttons, below the bar at the top
    const isFree = arrow.x >= 268 && arrow.x <= 350 && arrow.y === 214 + EngineUtil.liuhaiHeight;
    const glides = !before || Math.abs(arrow.x - before) < 4;
    before = arrow.x;
    // The tip of the picture is its lower end
    const tip = (arrow.rotation + 90) * RADIAN;
    // Product of two directions of length 1: above 0.9999 they differ by less than about 0.8
    // degrees.
    const pointsThere = Math.cos(tip) * dx + Math.sin(tip) * dy > 0.9999;
    if (!isFree || !glides || !pointsThere) wrong.push({ degrees, x: arrow.x, y: arrow.y, tip });
  }
  expect(wrong).toEqual([]);
  // 1500 pixels shown as 11KM means a scale above 125 and up to about 136.
  expect([com.tmc('显示').selectedPage, arrow.tm('组件_正立', 'title').text]).toEqual(['是', '11KM']);
  await advance(100);
  await tap(com, '组件_距离图标');
  await advance(100);
  expect(com.tmc('显示').selectedPage).toBe('否');
});

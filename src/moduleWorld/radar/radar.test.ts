import { beforeEach, expect, it } from 'vitest';
import { tap, texts, until } from '../../../tests/kit';
import { panel, settled } from '../../../tests/kit/game';
import { enterWorld } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import { PanelRadarMap } from './PanelRadarMap';
import { PanelRadarUILeft } from './PanelRadarUILeft';

beforeEach(async () => {
  PanelRadarMap.showType = undefined;
  await enterWorld();
});

async function openRadar() {
  const bottom = FW.GameUIMgr.getGameUIByClassName('UIMainBottomWorld')!;
  await tap(bottom.com!, '按钮_雷达地图');
  const map = await panel(PanelRadarMap);
  const bar = await panel(PanelRadarUILeft);
  await until(() => map.com.getChild('gridLayer')!.alpha === 1);
  return { map, bar };
}

const isOpen = (): boolean[] =>
  [PanelRadarMap, PanelRadarUILeft].map((each) => !!FW.GamePanelMgr.getGamePanelByClass<never>(each as never));

it('opens from the HUD with all zones, and closes as a whole', async () => {
  const { bar, map } = await openRadar();
  expect(texts(map.com).filter((text) => text === '可攻占').length).toBeGreaterThan(5);
  await tap(bar.com, '组件_模式_区域');
  expect(texts(map.com)).toEqual(expect.arrayContaining(['Emberreach', "Lion's Gate"]));
  await tap(bar.com, '按钮_返回');
  await settled();
  expect(isOpen()).toEqual([false, false]);
});

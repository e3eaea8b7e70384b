import { expect, it, onTestFinished } from 'vitest';
import { advance, until } from '../../../tests/kit';
import { panel, sleep } from '../../../tests/kit/game';
import { isDrawn, layersOf, markersOn } from '../../../tests/kit/radar';
import { enterWorld } from '../../../tests/kit/world';
import { PanelRadarMap } from '../../../src/moduleWorld/radar/PanelRadarMap';
import { Game } from '../../../src/script/Game';
import type { Loader } from '../../../src/uikit';
import { joinLeague } from '../people/leagues';
import { landmarks } from '../world/population';
import { zoneAt, zones } from '../world/land';
import { BATTLE, conquer, phaseNow, switchServerWar } from './serverWar';

const [BLUE, RED] = [1, 2];
const FORT = 1603;
const TARGET = 6;

it('has each fort in its zone', () => {
  const forts = landmarks.flatMap(({ worldType, x, y }) =>
    worldType > 1600 && worldType < 1700 ? [[worldType, zoneAt(x, y)]] : [],
  );
  const told = [...zones.values()].flatMap(({ battleFortType, id }) => (battleFortType ? [[battleFortType, id]] : []));
  expect(new Map(told as [number, number][])).toEqual(new Map(forts as [number, number][]));
});

it('shows on the radar who holds the land during a war, and where to attack', async () => {
  const { player } = await enterWorld();
  onTestFinished(() => switchServerWar(false));
  player.change(() => joinLeague(player.store));
  switchServerWar(true);
  sleep(361_000);
  const { ModelCrossService: war } = Game.ModelMgr;
  await until(() => phaseNow() === BATTLE && war.isStateAttack());
  conquer(FORT, RED);
  conquer(1604, BLUE);
  void (await Game.CtrlMgr.getCtrlWorldMap())!.showPanelRadarMap();
  const map = await panel(PanelRadarMap);
  await until(() => isDrawn(map));
  await advance(100);
  const soils = [5, 8, 1].map((color) => Game.RefMgr.RefLeagueColor.getData(color)!.soilImg);
  const tiles = layersOf(map)[0]!.children as readonly Loader[];
  // The enemy holds a fort and stands before both; two others are in his own world
  expect(soils.map((soil) => tiles.filter(({ url }) => url.endsWith(soil)).length)).toEqual([3, 59, 2]);
  expect(markersOn(map, TARGET)).toHaveLength(3);
});

import { expect, it } from 'vitest';
import { tap, until } from '../../tests/kit';
import { panel } from '../../tests/kit/game';
import type { Player } from '../../tests/kit/game';
import { isDrawn } from '../../tests/kit/radar';
import { CITY, enterWorld, worldPoint } from '../../tests/kit/world';
import { FW } from '../framework/FW';
import { CmdMarchStatus } from '../netProto/CmdInterface';
import { WorldItem } from '../script/controller/worldCommon/WorldItem';
import { Game } from '../script/Game';
import { serverNow } from '../script/utils/serverCalendar';
import { ViewPlayerHead } from '../script/view/ViewPlayerHead';
import { Component, Root } from '../uikit';
import { PanelRadarMap } from './radar/PanelRadarMap';
import { World } from './world/World';

const FROST = 1_010_004;
const FACE = 'heads/jorun.png';
const ADA = { id: 9n, name: 'Ada', img: FACE, gender: 2, level: 3, headFrameRefId: 0 };

function tapped(worldType: number, kind: string, extension: object) {
  const worldItem = new WorldItem();
  worldItem.setCmdWorldPoint(worldPoint(worldType, 7, 9, {}, [kind, extension]));
  return { minX: 200, minY: 600, maxX: 300, maxY: 700, worldItem };
}

/** Her heads on the screen: whether each has the frame of those who have none. */
function frames(view: Component = Root.instance): boolean[] {
  if (view instanceof ViewPlayerHead && view.tm('组件_头像').url.endsWith(FACE)) return [view.tmc('默认头像框').isOn];
  return view.children.flatMap((child) => (child instanceof Component && child.visible ? frames(child) : []));
}

it.each<[where: string, show: (client: Player) => unknown]>([
  [
    'the card of a stronghold',
    ({ server }) => {
      server.answers.CmdWorldMajorCityInfoReqMsg = () => ({ occupyPlayerName: 'Ada', occupyPlayerImg: FACE });
      const held = { worldZoneId: 3003, status: 1, playerId: ADA.id };
      void Game.CtrlMgr.CtrlWorld!.showPanelWorldMajorCityInfo(tapped(601, 'CmdWorldMajorCityExtend', held));
    },
  ],
  [
    'the card of the capital',
    ({ server }) => {
      server.answers.CmdWorldCapitalInfoReqMsg = () => ({ cmdBasePlayer: ADA });
      void Game.CtrlMgr.CtrlWorld!.showPanelWorldCapitalInfo(tapped(801, 'CmdWorldCapitalExtend', { status: 2 }));
    },
  ],
  [
    'the label of a carrier',
    ({ player, server }) => {
      server.answers.CmdWorldMarchInfoReqMsg = () => ({ cmdBasePlayer: ADA, number: 1 });
      const way = { fromX: CITY.x, fromY: CITY.y, toX: CITY.x + 2, toY: CITY.y, toType: 1301 };
      const times = { startTime: serverNow() - 50, endTime: serverNow() + 50 };
      const cmdMarchStatus = CmdMarchStatus.treasure_back_major_city;
      player.put('CmdMarch', { id: 1, playerId: ADA.id, relationType: 5, cmdMarchStatus, ...way, ...times }, 1);
      World.instance!.march!.setFollowMarchId(1);
    },
  ],
  [
    'the radar',
    async ({ server }) => {
      const held = { worldZoneId: 3003, status: 1, endTime: serverNow() + 99, cmdBasePlayer: ADA };
      server.answers.CmdWorldRadarReqMsg = () => ({ tlCmdWorldMajorCityLeague: [held] });
      PanelRadarMap.showType = undefined;
      await tap(FW.GameUIMgr.getGameUIByClassName('UIMainBottomWorld')!.com!, '按钮_雷达地图');
      const map = await panel(PanelRadarMap);
      await until(() => isDrawn(map));
    },
  ],
])("has nobody wear the viewer's own frame on %s", async (_, show) => {
  const client = await enterWorld();
  client.player.put('CmdOrnament', { refId: FROST, type: 4, isUsed: true, Priority: 0 }, FROST);
  await until(() => Game.ModelMgr.ModelPlayer.getCmdOrnamentUse_headFrame()?.refId === FROST);
  await show(client);
  await until(() => frames().length > 0);
  expect(frames()).not.toContain(false);
});

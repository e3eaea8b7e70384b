import { beforeEach, expect, it } from 'vitest';
import { advance, tap, until } from '../../../tests/kit';
import { panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { isDrawn, layersOf, markersOn } from '../../../tests/kit/radar';
import { CITY, enterWorld } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import { CmdBattleCrossServerState } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import { PanelRadarMap } from './PanelRadarMap';
import { PanelRadarUILeft } from './PanelRadarUILeft';
import { RadarMapShowType } from './RadarMapShowType';

const {
  CmdBattleCrossServerState_battle: BATTLE,
  CmdBattleCrossServerState_contribute: CONTRIBUTE,
  CmdBattleCrossServerState_normal: NORMAL,
} = CmdBattleCrossServerState;

const HOME = 1;
const ENEMY = 2;
const MEMBER = 2;

let client: Player;
beforeEach(async () => {
  PanelRadarMap.showType = RadarMapShowType.WorldZoneType;
  client = await enterWorld();
  // Members of leagues stand for what differs between the two worlds
  const [home, enemy] = client.servers;
  home!.answers.CmdWorldRadarReqMsg = () => ({ memberTlCmdWorldPosition: [{ x: 10, y: 10 }] });
  enemy!.answers.CmdWorldRadarReqMsg = () => ({ memberTlCmdWorldPosition: [10, 20, 30].map((x) => ({ x, y: x })) });
  enemy!.answers.CmdPlayerLoginReqMsg = () => ({ status: 0, sdkUserType: 0, sdkLinkKey: '' });
});

async function tell(battleState: number): Promise<void> {
  const sides = { blueServerId: HOME, redServerId: ENEMY, winServerId: 0 };
  client.player.push('CmdBattleCrossServerBroMsg', { battleState, enermyServerId: ENEMY, startTime: 0, ...sides });
  await advance(50);
}

async function openRadar() {
  void (await Game.CtrlMgr.getCtrlWorldMap())!.showPanelRadarMap();
  return { map: await panel(PanelRadarMap), bar: await panel(PanelRadarUILeft) };
}

/** No clouds hide the map. */
const isClear = (): boolean => !FW.GamePanelMgr.getGamePanelByClassName('PanelMainWorldChange');

const members = (map: PanelRadarMap): number => markersOn(map, MEMBER).length;

it('shows the world of the enemy instead of the own one, until the war is over', async () => {
  await tell(CONTRIBUTE);
  const { map } = await openRadar();
  await until(() => client.server.received.includes('CmdWorldRadarReqMsg'));
  // The own one is still being drawn
  await advance(60);
  await tap(map.com.tm(map.com.tmc('左').selectedPage === '是' ? '按钮_左' : '按钮_右').localToGlobal(20, 20));
  await until(() => isDrawn(map));
  await advance(600);
  const { name } = Game.ModelMgr.ModelServer.getServerInfoById(ENEMY)!;
  expect([members(map), layersOf(map)[0]!.numChildren, map.com.tm('文本_名字').text]).toEqual([3, 64, name]);
  await tell(NORMAL);
  await until(() => isDrawn(map));
  expect([members(map), client.tips]).toEqual([1, ['跨服战已经结束']]);
});

it('shows no strongholds while servers fight', async () => {
  PanelRadarMap.showType = RadarMapShowType.MajorCityType;
  await tell(BATTLE);
  const { bar } = await openRadar();
  await tap(bar.com, '组件_模式_要塞');
  await settled();
  expect([PanelRadarMap.showType, client.tips]).toEqual([
    RadarMapShowType.WorldZoneType,
    ['跨服战准备、战斗阶段无法查看要塞地图'],
  ]);
});

it('leads home from the world of the enemy when the war is over', async () => {
  await tell(BATTLE);
  const { ModelCrossService: war } = Game.ModelMgr;
  war.showServerId = ENEMY;
  await Game.CtrlMgr.CtrlWorld!.checkLoadSceneGoWorld(140, 280);
  await until(() => Game.onWorld && isClear());
  expect(war.isNowInOtherServer).toBe(true);
  await tell(NORMAL);
  await advance(2000);
  await until(() => Game.onWorld && isClear());
  const { x, y } = Game.CtrlMgr.CtrlWorld!.world!.getStageCenterGridPos();
  expect([war.isNowInOtherServer, Math.hypot(x - CITY.x, (y - CITY.y) / 2) < 3]).toEqual([false, true]);
});

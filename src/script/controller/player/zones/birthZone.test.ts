import { expect, it, vi } from 'vitest';
import { Refusal } from '../../../../../localserver/game/requests';
import { tap, texts, until } from '../../../../../tests/kit';
import { enterGame, open, panel } from '../../../../../tests/kit/game';
import { foundCity } from '../../../../../tests/kit/world';
import { FW } from '../../../../framework/FW';
import type { Component } from '../../../../uikit';
import { Game } from '../../../Game';
import { PanelPlayerChangeZone } from './PanelPlayerChangeZone';
import { PanelPlayerRegisterZone } from './PanelPlayerRegisterZone';

it('founds the city in the zone that the player chooses, and asks again when the server refuses', async () => {
  const game = await enterGame();
  const { player, server } = game;
  player.put('CmdPlayer', { level: 5 });
  server.answers.CmdWorldBornZoneReqMsg = () => ({ worldZoneId: 6003 });
  server.answers.CmdWorldInitReqMsg = () => {
    throw new Refusal('full');
  };
  await until(() => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('world'));
  const arrive = vi.fn<(isThere: boolean) => void>();
  await (await Game.CtrlMgr.getCtrlWorld())!.checkLoadScene(undefined, undefined, arrive);
  const { com } = await panel(PanelPlayerRegisterZone);
  const zone = com.tm('文本_区域', 'title');
  expect(zone.text).toBe('Clayport');
  await tap(com, '按钮_透明');
  const row = com.tm('list').children.find((each) => texts(each as Component).includes('Saltmarch'));
  await tap(row as Component);
  expect([zone.text, com.tmc('显示下拉').selectedPage]).toEqual(['Saltmarch', '否']);

  await tap(com, '按钮_确定');
  expect(com.visible).toBe(false);
  await until(() => com.visible && !Game.CtrlMgr.CtrlLoading.isShowLoading());
  expect([server.lastRequest('CmdWorldInitReqMsg'), arrive.mock.calls]).toEqual([
    { worldZoneId: 6004, minX: -15, maxX: 15, minY: -60, maxY: 60 },
    [],
  ]);
  server.answers.CmdWorldInitReqMsg = () => {
    foundCity(game);
    return { tlCmdWorldPoint: [] };
  };
  await tap(com, '按钮_确定');
  await until(() => arrive.mock.calls.length === 1);
  const { x, y } = Game.CtrlMgr.CtrlWorld!.world!.getStageCenterGridPos();
  expect([arrive.mock.calls, FW.GamePanelMgr.isNoPanel(), x, y]).toEqual([[[true]], true, 100, 180]);
});

it('tells that the city stays when its player is at home elsewhere, and asks where to found it otherwise', async () => {
  await enterGame();
  const [ask, explain] = ['你的城市将屹立在世界的哪个地方？', '别人会在你的资料上看到这个地区，城市不会搬动。'];
  const said = (com: Component): string[] => texts(com).filter((text) => ['建立城市', '修改地区', ask, explain].includes(text));
  const { com } = await open(PanelPlayerChangeZone, { zoneId: 6004, changeZoneIdTimes: 0 });
  expect(said(com)).toEqual(['修改地区', explain]);
  await FW.GamePanelMgr.removeAllGamePanel();
  // It has the same view
  expect(said((await open(PanelPlayerRegisterZone, {})).com)).toEqual(['建立城市', ask]);
});

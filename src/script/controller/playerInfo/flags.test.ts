import { expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import { PanelTip } from '../tip/boxes/PanelTip';
import { PanelPlayerSelectFlag } from './PanelPlayerSelectFlag';

const isOpen = (): boolean => !!FW.GamePanelMgr.getRunningGamePanel();

async function choose(isToWorld?: boolean) {
  void Game.CtrlMgr.CtrlPlayerInfo.showPanelFlagSelect(isToWorld);
  const { com } = await panel(PanelPlayerSelectFlag);
  const pick = async (list: 'listBtn' | 'list', index: number): Promise<void> => {
    await tap(com.tm(list).children[index] as Component);
  };
  return { com, pick };
}

it('flies the first flag for free, and asks before the next is paid for', async () => {
  const { player, tips } = await enterGame();
  player.put('CmdPlayer', { diamond: 150 });
  const own = (): unknown[] => [player.store.get('CmdPlayer')!.flag, player.store.get('CmdPlayer')!.diamond];
  const first = await choose();
  await first.pick('listBtn', 2);
  await first.pick('list', 0);
  await tap(first.com, '按钮_修改');
  await until(() => !isOpen());
  const { id } = Game.RefMgr.RefFlag.getData('GB')!;
  expect([own(), Game.ModelMgr.ModelPlayer.changeFlagTimes]).toEqual([[id, 150], 1]);

  const second = await choose();
  tips.length = 0;
  await tap(second.com, '按钮_修改');
  expect(tips).toEqual(['请先选择旗帜!']);
  await second.pick('list', 1);
  await tap(second.com, '按钮_修改');
  const question = await panel(PanelTip);
  expect(own()).toEqual([id, 150]);
  await tap(question.com, '按钮_确定');
  await until(() => !isOpen());
  expect(own()).toEqual([Game.RefMgr.RefFlag.getData('CN')!.id, 50]);
});

it('leads on into the world, also without a choice', async () => {
  await enterGame();
  const enter = vi.spyOn(Game.CtrlMgr.CtrlUI, 'goToWorld').mockResolvedValue();
  const { com } = await choose(true);
  await tap(com, '按钮_取消');
  await settled();
  expect([enter.mock.calls.length, isOpen()]).toEqual([1, false]);
});

it.each([
  { country: 'JP', flag: 'JP' },
  { country: 'AQ', flag: 'REALM' },
])('suggests the flag of the device, which is chosen as the first one: $flag in $country', async ({ country, flag }) => {
  const { player } = await enterGame();
  FW.SdkConfig.nativeDeviceData = { country };
  const { com } = await choose();
  const { icon, id } = Game.RefMgr.RefFlag.getData(flag)!;
  expect(com.tm('组件_推荐国旗', 'flagIcon').url).toContain(icon);
  await tap(com, '按钮_修改');
  await until(() => !isOpen());
  expect(player.store.get('CmdPlayer')!.flag).toBe(id);
});

it('has all continents, also where the table numbers them otherwise', async () => {
  await enterGame();
  vi.spyOn(Game.RefMgr.RefFlagArea, 'getData').mockReturnValue(undefined);
  const { com, pick } = await choose();
  expect(texts(com.tm('listBtn'))).toEqual(['亚洲', '美洲', '欧洲', '大洋洲', '非洲']);
  await pick('listBtn', 2);
  expect(com.tm('list').numItems).toBe(Game.RefMgr.RefFlag.getTlRef().filter(({ data }) => data.area === 3).length);
});

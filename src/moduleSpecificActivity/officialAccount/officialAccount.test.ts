import { expect, it, onTestFinished, vi } from 'vitest';
import { Manners } from '../../../localserver/hosts/Manners';
import { SDKDravo } from '../../../localserver/hosts/publisher';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelPrivilegeAsk } from '../../script/controller/tip/PanelPrivilegeAsk';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import { PanelActivityGZH } from './PanelActivityGZH';

const open = async (): Promise<unknown> => (await Game.CtrlMgr.getCtrlActivityGZH())!.showPanelActivityGZH();

it('pays whoever has said who he is and follows the account, once', async () => {
  const { player, tips } = await enterGame();
  vi.spyOn(FW.SdkConfig, 'isTestQuDao').mockReturnValue(true);
  const diamonds = () => player.store.get('CmdPlayer')!.diamond;
  await open();
  const { com } = await panel(PanelActivityGZH);
  await until(() => com.tmc('状态').selectedPage === '授权');
  await tap(com, '按钮_授权');
  await tap((await panel(PanelPrivilegeAsk)).com, '按钮_确定');
  await until(() => com.tmc('状态').selectedPage === '未完成');
  expect(tips).toEqual(['授权成功']);
  await tap(com, '按钮_测试');
  await until(() => com.tmc('状态').selectedPage === '可领取');
  await tap(com, '按钮_领取');
  await panel(PanelShowReward);
  expect(diamonds()).toBe(50);
  const isOpen = (): boolean => !!FW.GamePanelMgr.getGamePanelByClass(PanelActivityGZH);
  await until(() => !isOpen());
  await open();
  await until(() => !isOpen());
});

it('asks the publisher whether the player follows the account', async () => {
  const backing = { signIn: async () => undefined, buy: async () => false, watchAd: async () => 'none' as const };
  const publisher = Object.assign(new SDKDravo(backing, new Manners()), { isFollowing: true });
  Object.assign(globalThis, { SDKDravo: publisher, __sdkType: 'Dravo_xcx_tavi' });
  onTestFinished(() => {
    for (const name of ['SDKDravo', '__sdkType']) Reflect.deleteProperty(globalThis, name);
  });
  await enterGame();
  await open();
  const { com } = await panel(PanelActivityGZH);
  await until(() => com.tmc('状态').selectedPage === '可领取');
});

it('stays closed in editions without an account', async () => {
  await enterGame();
  await open();
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelActivityGZH));
});

import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../../../tests/kit';
import { enterGame, open, panel } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import { SdkEventType } from '../../../../framework/sdk/SdkBase';
import { Game } from '../../../Game';
import { PanelTip } from '../../tip/boxes/PanelTip';
import { PanelShowReward } from '../../tip/rewards/PanelShowReward';
import { PanelDance } from './PanelDance';
import { PanelGuideAni } from './PanelGuideAni';
import { PanelHurtDragon } from './PanelHurtDragon';
import { PanelTaskTimeChangeAni } from './PanelTaskTimeChangeAni';

let game: Player;
beforeEach(async () => {
  game = await enterGame();
});

const { end_opening_cg: end, enter_mainScene: enter, skip_opening_cg: skip, start_opening_cg: start } = SdkEventType;

it.each([
  { skips: true, told: [start, skip, end, enter] },
  { skips: false, told: [start, end, enter] },
])('tells the opening within a minute, and ends at once for whoever skips it: $skips', async ({ skips, told }) => {
  const submit = vi.spyOn(Game.AppSdk, 'submitData');
  const { com } = await open(PanelGuideAni);
  if (skips) await tap(com, '组件_按钮');
  else await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelGuideAni));
  await advance(100);
  expect(submit.mock.calls.flat()).toEqual(told);
  const counted = game.server.received.filter((name) => name === 'CmdGuideBiLoggerReqMsg');
  expect(counted.length).toBe(skips ? 2 : 1);
  expect(FW.GamePanelMgr.getRunningGamePanel()?.className).toBe('PanelDance');
  // Without a tutorial that goes on from here, the player does so himself
  await tap({ x: 320, y: 800 });
  expect(FW.GamePanelMgr.getGamePanelByClass(PanelDance)).toBeUndefined();
});

it('flies to the button of the menu, or is gone at once', async () => {
  const { CtrlGuide } = Game.CtrlMgr;
  const isFlying = (): boolean => !!FW.GamePanelMgr.getGamePanelByClassName('PanelGoodsFly');
  await CtrlGuide.showPanelGoodsFly('beibao', 11);
  await advance(800);
  expect(isFlying()).toBe(true);
  await advance(300);
  expect(isFlying()).toBe(false);
  await CtrlGuide.showPanelGoodsFly('elsewhere', 11);
  await advance(100);
  expect(isFlying()).toBe(false);
});

const dragon = () => Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey('shoushangdejulong');

it('heals the dragon for diamonds, once', async () => {
  game.player.put('CmdPlayer', { diamond: 60 });
  const rewards = [11, 12, 15].map((refId) => ({ refId, number: 1 }));
  const setting = vi.spyOn(Game.RefMgr.RefGameConfig, 'setting').mockReturnValueOnce(50).mockReturnValueOnce(rewards);
  const { com } = await open(PanelHurtDragon, Number(dragon()!.id));
  expect([setting.mock.calls.slice(0, 2).flat(), com.tm('good3').visible]).toEqual([
    ['saveDragonConsume', 'saveDragonReward'],
    true,
  ]);
  await until(() => com.tmc('是否邀请').selectedPage === '否');
  await tap(com, '按钮_购买');
  await panel(PanelShowReward);
  expect([dragon(), Game.ModelMgr.ModelPlayer.getNumPropertyByKey('diamond')]).toEqual([undefined, 10]);
});

it('sends it off for nothing, after a question', async () => {
  const { com } = await open(PanelHurtDragon, Number(dragon()!.id));
  await until(() => com.tmc('是否邀请').selectedPage === '否');
  await tap(com, '按钮_求助');
  const question = await panel(PanelTip);
  await tap(question.com, '按钮_确定');
  await until(() => !dragon());
  expect(FW.GamePanelMgr.getGamePanelByClass(PanelHurtDragon)).toBeUndefined();
});

it('shows the picture that an era brings for its beginning', async () => {
  const era = Game.ModelMgr.ModelPlayer.eraAt()!;
  vi.spyOn(Game.ModelMgr.ModelPlayer, 'eraAt').mockReturnValue({ ...era, timeChangeAni: 'ui://guideIcon/组件_新手引导_图标飞' });
  const { com } = await open(PanelTaskTimeChangeAni);
  expect(com.tm('loaderAni').url).toBe('ui://guideIcon/组件_新手引导_图标飞');
});

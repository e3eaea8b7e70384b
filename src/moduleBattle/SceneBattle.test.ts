import { expect, it, vi } from 'vitest';
import { advance, expectReport, tap, until } from '../../tests/kit';
import { battleReport } from '../../tests/kit/battle';
import { enterGame, panel, settled } from '../../tests/kit/game';
import type { Player } from '../../tests/kit/game';
import { enterWorld } from '../../tests/kit/world';
import { clock } from '../engine';
import { FW } from '../framework/FW';
import { PanelMainWorldChange } from '../script/controller/hud/PanelMainWorldChange';
import { Game } from '../script/Game';
import { Battle } from './battle/Battle';
import { PanelBattleFinishWin } from './results/PanelBattleFinishWin';

/** What the player has on his screen. */
function screen() {
  const { tlMainCityUI, tlWorldUI } = Game.CtrlMgr.CtrlUI;
  return {
    battle: Game.CtrlMgr.CtrlScene.onBattle,
    scene: FW.GameSceneMgr.getRunningGameScene()!.isVisible(),
    clouds: !!FW.GamePanelMgr.getGamePanelByClass(PanelMainWorldChange),
    cityHud: tlMainCityUI.length > 0 && tlMainCityUI.every((part) => part.isVisible()),
    worldHud: tlWorldUI.length > 0 && tlWorldUI.every((part) => part.isVisible()),
    speed: clock.scale,
  };
}
const FIGHT = { battle: true, scene: false, clouds: false, cityHud: false, worldHud: false, speed: 1 };
const CITY = { ...FIGHT, battle: false, scene: true, cityHud: true };
const WORLD = { ...FIGHT, battle: false, scene: true, worldHud: true };

/** Two waves, and two blows in each. */
const SHORT = battleReport({ attackers: [{ 1: [90] }], defenders: [{ 1: [50] }, { 2: [50] }] });

async function ctrlOf({ server }: Player) {
  server.answers.CmdBattleTestReqMsg = server.answers.CmdBattleReportReqMsg = () => ({ cmdBattleWrap: SHORT });
  return (await Game.CtrlMgr.getCtrlBattle())!;
}

it('plays a fight to its end, and brings the player back to his city', async () => {
  const game = await enterGame();
  const ctrl = await ctrlOf(game);
  await ctrl.playTestBattle();
  await settled();
  expect(screen()).toEqual(FIGHT);
  Battle.instance!.changeTimeType();
  expect(clock.scale).toBe(2);
  await until(() => !!FW.GamePanelMgr.getGamePanelByClass(PanelBattleFinishWin));
  const { com } = await panel(PanelBattleFinishWin);
  await settled();
  expect(screen()).toEqual(FIGHT);
  await tap(com, '按钮_关闭');
  await until(() => !Game.CtrlMgr.CtrlScene.onBattle);
  await settled();
  expect(screen()).toEqual(CITY);

  // The server keeps the speed
  await ctrl.playTestBattle();
  await until(() => Battle.instance!.batchIndex === 1);
  expect(screen()).toEqual({ ...FIGHT, speed: 2 });
  // The next one takes its place. Whoever leaves the game in the middle of it leaves nothing behind
  await ctrl.playTestBattle();
  await advance(100);
  expect([Battle.instance!.batchIndex, screen()]).toEqual([0, { ...FIGHT, speed: 2 }]);
});

it('shows reports behind clouds, and brings the player back to the world', async () => {
  const ctrl = await ctrlOf(await enterWorld());
  await ctrl.playReportBattle('7 exercisePersonal');
  await until(() => !screen().clouds);
  expect([screen(), Battle.instance!.battleType]).toEqual([FIGHT, 3]);
  // Its end tells how much was done
  expect(Number(Battle.instance!.otherParam?.curDamage)).toBeGreaterThan(0);
  Battle.instance!.isNeedExit = true;
  await until(() => !Game.CtrlMgr.CtrlScene.onBattle);
  await settled();
  expect(screen()).toEqual(WORLD);
});

it('begins without pictures that do not come, and leaves the player where he was when nothing could be seen', async () => {
  const game = await enterGame();
  const ctrl = await ctrlOf(game);
  const { addUIPackage } = FW.PackageMgr;
  let missing = 'effect_skill_huzhao';
  vi.spyOn(FW.PackageMgr, 'addUIPackage').mockImplementation((name, ...more) =>
    name === missing ? new Promise(() => {}) : addUIPackage.call(FW.PackageMgr, name, ...more),
  );
  const begun = clock.now;
  await ctrl.playReportBattle('7');
  expect(clock.now - begun).toBeLessThan(7000);
  Battle.instance!.isNeedExit = true;
  await until(() => !Game.CtrlMgr.CtrlScene.onBattle);

  const expectNoBattle = async (fault: string): Promise<void> => {
    game.tips.length = 0;
    await ctrl.playReportBattle('7');
    expectReport(fault);
    await until(() => !screen().clouds);
    expect([screen(), game.tips]).toEqual([CITY, ['无法打开战斗']]);
  };
  missing = 'battle';
  await expectNoBattle('The pictures of battles are missing');
  missing = '';
  // The last of its systems
  vi.spyOn(Battle.getOrCreate().tips, 'init').mockRejectedValueOnce(new Error('No such soldier'));
  await expectNoBattle('No such soldier');
  await ctrl.playReportBattle('7');
  expect(Game.CtrlMgr.CtrlScene.onBattle).toBe(true);
});

import { expect, it, vi } from 'vitest';
import { advance, expectReport, tap, until } from '../../../../tests/kit';
import { enterGame, open, settled } from '../../../../tests/kit/game';
import { stage } from '../../../engine';
import { enterWorld, foundCity } from '../../../../tests/kit/world';
import { FW } from '../../../framework/FW';
import { GamePanel } from '../../../framework/gsm/GamePanel';
import type { AppGameUI } from '../../base/AppGameUI';
import { Game } from '../../Game';
import { PanelMainWorldChange } from './PanelMainWorldChange';
import { UIMainBottomMainCity } from './bottom/UIMainBottomMainCity';
import { UIMainBottomWorld } from './bottom/UIMainBottomWorld';
import { UIMainRight } from './right/UIMainRight';
import { UIMainUp } from './up/UIMainUp';

const names = (parts: readonly AppGameUI[]): string[] => parts.map(({ className }) => className.replace('UIMain', ''));
const isVeiled = (): boolean => Game.CtrlMgr.CtrlLoading.isShowLoading();
const clouds = () => FW.GamePanelMgr.getGamePanelByClass(PanelMainWorldChange);
/** Those that can be seen, as far as they themselves are concerned. */
function shown(): string[] {
  const { tlMainCityUI, tlWorldUI } = Game.CtrlMgr.CtrlUI;
  return names([...new Set([...tlMainCityUI, ...tlWorldUI])].filter((part) => part.isVisible()));
}

const CITY = ['Chat', 'Up', 'Task', 'Right', 'BottomMainCity', 'MainCityLeft', 'Warning'];
const WORLD = ['Up', 'Chat', 'Task', 'Right', 'BottomWorld', 'WorldDistance', 'WorldLeft', 'Warning'];

it('has a set of parts for the city and one for the world, which share most of them', async () => {
  const game = await enterGame();
  const { tips } = game;
  const { CtrlUI } = Game.CtrlMgr;
  const city = FW.GameUIMgr.getGameUI(UIMainBottomMainCity)!.com;
  const top = FW.GameUIMgr.getGameUI(UIMainUp);
  expect([names(CtrlUI.tlMainCityUI), shown()]).toEqual([CITY, CITY]);
  await tap(city, '按钮_世界');
  expect([tips, Game.onMainCity]).toEqual([['The world map opens at level 5'], true]);

  foundCity(game);
  await settled();
  // What comes with the level
  await FW.GamePanelMgr.removeAllGamePanel();
  void tap(city, '按钮_世界');
  void tap(city, '按钮_世界');
  await until(() => expect(Game.onWorld && !clouds()).toBe(true));
  expect([names(CtrlUI.tlWorldUI), shown().sort(), FW.GameUIMgr.getGameUI(UIMainUp), isVeiled()]).toEqual([
    WORLD,
    WORLD.toSorted(),
    top,
    false,
  ]);

  // What has stepped aside in the world is there again in the city
  const world = FW.GameUIMgr.getGameUI(UIMainBottomWorld)!.com;
  await tap(world, '按钮_隐藏');
  await advance(300);
  expect([world.tm('按钮_显示').visible, Game.ModelMgr.ModelPlayer.isHideWorldUI]).toEqual([true, true]);
  const menu = FW.GameUIMgr.getGameUI(UIMainRight)!.getBtnByComFlag('btn_beibao');
  expect(menu.localToGlobal(0, 0).y).toBeGreaterThanOrEqual(stage.height);
  await CtrlUI.worldToMainCity();
  await advance(1000);
  expect([shown(), world.tm('按钮_显示').visible, Game.ModelMgr.ModelPlayer.isHideWorldUI]).toEqual([CITY, false, false]);
});

it('is complete again after the game was left while it was being built', async () => {
  await enterGame();
  const { GameUtil, CtrlMgr } = Game;
  await GameUtil.exitGameToLogin();
  let exit: Promise<void> | undefined;
  const { getOrAddGameUI } = FW.GameUIMgr;
  vi.spyOn(FW.GameUIMgr, 'getOrAddGameUI').mockImplementationOnce((...part) => {
    exit = GameUtil.exitGameToLogin();
    return getOrAddGameUI.apply(FW.GameUIMgr, part);
  });
  await GameUtil.enterGameAfterLogin();
  await GameUtil.enterMainCity();
  await exit;
  expect([CtrlMgr.CtrlUI.tlMainCityUI, FW.GameUIMgr.gcomponent.numChildren]).toEqual([[], 0]);
  await GameUtil.enterGameAfterLogin();
  await GameUtil.enterMainCity();
  expect(names(CtrlMgr.CtrlUI.tlMainCityUI)).toEqual(CITY);
});

it('builds nothing for a player who leaves while the city loads', async () => {
  await enterGame();
  const { GameUtil } = Game;
  await GameUtil.exitGameToLogin();
  let exit: Promise<void> | undefined;
  vi.spyOn(FW.GameSceneMgr, 'loadGameScene').mockImplementationOnce(async () => void (exit = GameUtil.exitGameToLogin()));
  const build = vi.spyOn(FW.GameUIMgr, 'getOrAddGameUI');
  await GameUtil.enterGameAfterLogin();
  await GameUtil.enterMainCity();
  await exit;
  expect([!!exit, build.mock.calls]).toEqual([true, []]);
});

it('parts the clouds over whatever is there when a scene breaks', async () => {
  await enterWorld();
  const { CtrlMainCity, CtrlUI } = Game.CtrlMgr;
  const load = vi.spyOn(CtrlMainCity, 'loadSceneMainCity').mockRejectedValueOnce(new Error('broken scene'));
  await CtrlUI.worldToMainCity();
  expectReport('broken scene');
  await until(() => expect([clouds(), isVeiled()]).toEqual([undefined, false]));
  await CtrlUI.worldToMainCity();
  expect([load.mock.calls.length, Game.onMainCity]).toEqual([2, true]);
});

it('tells once that the clouds have parted, however they end', async () => {
  await enterGame();
  const { CtrlUI } = Game.CtrlMgr;
  const told: string[] = [];
  const curtain = (await CtrlUI.showPanelMainWorldChange())!;
  await curtain.playClose();
  curtain.playOpen(() => told.push('first'));
  curtain.playOpen(() => told.push('second'));
  await FW.GamePanelMgr.removeAllGamePanel();
  curtain.playOpen(() => told.push('late'));
  await advance(1000);
  expect(told).toEqual(['first', 'second', 'late']);

  // They part as soon as they have come
  void CtrlUI.showChangeLoadingAni();
  CtrlUI.closeChangeLoadingAni();
  await advance(2000);
  expect(clouds()).toBeUndefined();
});

class SceneBattle extends GamePanel {
  static override readonly __cname: string = 'SceneBattle';
  override notLoadCom = true;
  getComUrl(): undefined {}
  init(): void {}
}
class PanelFull extends SceneBattle {
  static override readonly __cname: string = 'PanelFull';
  override isFull = true;
}

it('gives way to full screens and battles, and comes back as it was', async () => {
  await enterGame();
  const { CtrlUI } = Game.CtrlMgr;
  const layer = FW.GameUIMgr.gcomponent;
  for (const cover of [PanelFull, SceneBattle]) {
    const panel = await open(cover);
    expect(layer.visible).toBe(false);
    await panel.closePanel();
    await settled();
    expect(layer.visible).toBe(true);
  }

  await CtrlUI.setGuideBuildUI();
  const lesson = ['Chat', 'Up', 'Task', 'BottomMainCity'];
  CtrlUI.setBattleUI();
  expect(shown()).toEqual([]);
  await CtrlUI.resetUI();
  expect(shown()).toEqual(lesson);
  await CtrlUI.setStartGuideUI();
  expect(shown()).toEqual(['Up']);
});

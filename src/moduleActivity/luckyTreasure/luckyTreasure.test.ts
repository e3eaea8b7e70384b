/*
 * Plays the lucky draw against the local server with simulated time. Before each test a player
 * with 1000 diamonds enters on a day when the activity runs, and its tab is opened in the hub. The
 * tests then tap buttons and watch which panels open, how the state changes, and what a refusal,
 * an exit or the end of the activity does to a draw.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../tests/kit';
import { daysLater } from '../../../tests/kit/days';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelTip3 } from '../../script/controller/tip/boxes/PanelTip3';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { PanelActivity } from '../activity/PanelActivity';
import type { TabLuckyTreasure } from './TabLuckyTreasure';

/** From Wednesday on. */
const FRIDAY = 2;

let game: Player;
let hub: PanelActivity;
let page: TabLuckyTreasure;
beforeEach(async () => {
  // The day has to be set before the game is entered.
  daysLater(FRIDAY);
  game = await enterGame();
  game.player.put('CmdPlayer', { diamond: 1000 });
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabLuckyTreasure');
  hub = await panel(PanelActivity);
  page = hub.getRunningGameTab() as TabLuckyTreasure;
  await settled();
});

const isOpen = (name: string): boolean => !!FW.GamePanelMgr.getGamePanelByClassName(name);
const rewarded = (): Promise<void> => until(() => isOpen('PanelShowReward'));
const diamonds = (): number => game.player.store.get('CmdPlayer')!.diamond;

/** By its button, which also has the question answered. */
async function buy(button: '按钮_1' | '按钮_10'): Promise<void> {
  await tap(page.com, button);
  await tap((await panel(PanelTip3)).com, '资源按钮');
}

it('rests on what a free draw has won; until then taps begin nothing', async () => {
  const { com } = page;
  await tap(com, '按钮_免费');
  await advance(1000);
  // The light is still running, so `buy` returns at once and the question doesn't open.
  await tap(com, '按钮_10');
  expect([isOpen('PanelTip3'), isOpen('PanelShowReward')]).toEqual([false, false]);
  await rewarded();
  const { lastIndex } = game.server.answers.CmdLuckyTreasureInfoReqMsg!({}, game.player) as { lastIndex: number };
  const lit = ([1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const).filter((place) => com.tm(`组件_幸运夺宝_项${place}`).tmc('亮').isOn);
  // The text is exact to the second, so the simulated time that the light takes is part of what is
  // checked.
  expect([lit, com.tm('按钮_免费').reallyShown, com.tm('文本_免费倒计时').text]).toEqual([[lastIndex], false, '07:59:57']);
});

it('shows all of ten draws at once, with what was promised', async () => {
  const shown = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward');
  const before = diamonds();
  await buy('按钮_10');
  await rewarded();
  // Prizes may be diamonds themselves, so the balance can even rise: 360 - 10 * 500 allows a gain
  // of up to 4640. The 11 rewards are ten draws and the promised one.
  expect([before - diamonds() >= 360 - 10 * 500, shown.mock.calls[0]![0]!.length]).toEqual([true, 11]);
  expect(page.com.tm('文本_可夺宝次数').text).toContain('40');
});

it('works again after a refusal', async () => {
  game.server.misbehaviour.refuse = { name: 'CmdLuckyTreasureDrawReqMsg', content: 'No' };
  await tap(page.com, '按钮_免费');
  await settled();
  game.server.misbehaviour.refuse = undefined;
  // This tap works only if the refused draw has let go of the page.
  await tap(page.com, '按钮_免费');
  await rewarded();
});

it('tells at once what was won when the player leaves', async () => {
  await tap(page.com, '按钮_免费');
  // Well within the run, since the first test finds no reward panel even after 1000 ms.
  await advance(500);
  await hub.closePanel();
  await advance(100);
  expect(isOpen('PanelShowReward')).toBe(true);
});

it('ends with its last day, but not before the draw that is under way', async () => {
  await tap(page.com, '按钮_免费');
  await advance(500);
  // From here on the model calls the activity closed, while the light still runs.
  Game.ModelMgr.ModelLuckyTreasure.checkIsOpen = () => false;
  Game.dispatchEvent(EventCenterEventType.theNextDay);
  await settled();
  expect(page.isDestroyed()).toBe(false);
  await rewarded();
  // The tab goes only after the reward has been shown.
  await until(() => !hub.has('TabLuckyTreasure'));
});

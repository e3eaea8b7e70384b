/*
 * Plays the lantern activity through its panels against a local server, with a new veteran player
 * for each test. The helpers page() and riddle() open a screen and return once it is ready, and
 * sent() records requests while still passing them on. The tests then tap, let time pass with
 * advance, and wait with until for the view to reach a state, since answers and animations take
 * their time.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../tests/kit';
import { celebrateLanterns } from '../../../localserver/veteran/winter';
import { enterGame, open, panel, reconnect, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import type { Component, ViewAt } from '../../uikit';
import { PanelActivityLantern } from './PanelActivityLantern';
import { PanelLanternAnswer } from './PanelLanternAnswer';
import type { TabLanternBuy } from './TabLanternBuy';
import type { TabLanternCharpter } from './TabLanternCharpter';

const TICKET = 503_207;
const [STEP, ANSWER] = ['CmdActivityLanternFestivalVisitReqMsg', 'CmdActivityLanternFestivalAnswerReqMsg'] as const;

let game: Player;

beforeEach(async () => {
  game = await enterGame('veteran');
  // The festival is put into the player's store after he has entered, and settled() lets the
  // client take in the change before a test begins.
  game.player.change(() => celebrateLanterns(game.player.store));
  await settled();
});

/** Requests of a name that the client sends from now on. */
function sent(name: string): unknown[] {
  // Handed out while still empty and filled as requests go out, so a test reads it after its taps.
  const requests: unknown[] = [];
  // Bound before the spy takes its place; otherwise the replacement would call itself.
  const send = Game.AppNetwork.send.bind(Game.AppNetwork) as (...given: unknown[]) => unknown;
  vi.spyOn(Game.AppNetwork, 'send').mockImplementation(((...given: unknown[]) => {
    if (given[0] === name) requests.push(given[1]);
    return send(...given);
  }) as never);
  return requests;
}

async function page<T>(name: string): Promise<T> {
  await (await Game.CtrlMgr.getCtrlActivityLantern())!.showActivityPanel(name);
  const hub = await panel(PanelActivityLantern);
  // The hub may still be running another page, so wait for the wanted one before handing it out.
  await until(() => !!hub.getRunningGameTab()?.className.startsWith(name));
  await settled();
  return hub.getRunningGameTab() as T;
}

const tickets = (): number => game.player.store.get('CmdItem', String(TICKET))!.number;

// ---- The garden ----

const lit = ({ com }: TabLanternCharpter): number =>
  ([1, 2, 3, 4, 5, 6, 7, 8] as const).filter((n) => com.tm(`组件_元宵游园_项${n}`).tmc('通过').isOn).length;
const cost = ({ com }: TabLanternCharpter): string => com.tm('按钮_游园').tm('文本_消耗').text;
const isBusy = ({ com }: TabLanternCharpter): boolean => com.tmc('表现中').isOn;

it('walks one station for two quick taps, lights its lantern and then tells what the next one costs', async () => {
  const garden = await page<TabLanternCharpter>('TabLanternCharpter');
  const steps = sent(STEP);
  const figure = garden.com.tm('当前');
  // Read before the taps: four lanterns lit, a price of 3 and 12 energy.
  const before = [lit(garden), cost(garden), garden.com.tm('文本_数量').text];
  await tap(garden.com, '按钮_游园');
  // Emitted without a pause after the first tap, so it arrives while that step is under way and
  // has to be dropped.
  garden.com.tm('按钮_游园').emit('click', undefined as never);
  await until(() => lit(garden) === 5);
  const spot = garden.com.tm('组件_元宵游园_项_站5');
  expect([steps.length, figure.x, figure.y]).toEqual([1, spot.x, spot.y]);
  // The energy falls at once, 12 - 3 = 9, but the price still reads 3: walkOn writes only the
  // energy, and the price waits until the page is updated again.
  expect([before, cost(garden), garden.com.tm('文本_数量').text]).toEqual([[4, '3', '12'], '3', '9']);
  await until(() => !!FW.GamePanelMgr.getGamePanelByClass(PanelShowReward));
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShowReward);
  // Closing the reward brings the player back to the garden, and then the price of station 6
  // appears.
  await until(() => cost(garden) === '4');
});

it('shows where the player is when he comes back from another page during a step', async () => {
  const garden = await page<TabLanternCharpter>('TabLanternCharpter');
  await tap(garden.com, '按钮_游园');
  await advance(300);
  await page('TabLanternAnswer');
  await advance(300);
  // The hub gives back the same page object, so the step begun earlier goes on in it and
  // updateView must not disturb it.
  expect(await page('TabLanternCharpter')).toBe(garden);
  await until(() => !isBusy(garden) && lit(garden) === 5);
});

it('shows what a step has brought to whoever closes the garden meanwhile', async () => {
  const garden = await page<TabLanternCharpter>('TabLanternCharpter');
  await tap(garden.com, '按钮_游园');
  // Long enough for the step to be under way, too short for it to be over.
  await advance(300);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelActivityLantern);
  await panel(PanelShowReward);
});

it('frees the button after a refused step', async () => {
  const garden = await page<TabLanternCharpter>('TabLanternCharpter');
  // A refused request gives walkOn no answer, so it returns early and only the finally block in
  // step() frees the button.
  game.server.misbehaviour.refuse = { name: STEP, content: 'No' };
  await tap(garden.com, '按钮_游园');
  await until(() => !isBusy(garden));
  game.server.misbehaviour.refuse = undefined;
  // The second tap shows that the page is really usable again: the walk goes from station 4 to 5.
  await tap(garden.com, '按钮_游园');
  await until(() => lit(garden) === 5);
});

// ---- Riddles ----

const riddle = async (): Promise<PanelLanternAnswer> => {
  void (await Game.CtrlMgr.getCtrlActivityLantern())!.showPanelLanternAnswer();
  const open = await panel(PanelLanternAnswer);
  // The panel opens before the question can be answered, so wait for the page on which options are
  // chosen.
  await until(() => open.com.tmc('状态').selectedPage === '选题');
  await settled();
  return open;
};
/**
 * Undefined as long as the result page isn't showing, which lets a test tell "not decided yet"
 * from a result.
 */
const outcome = ({ com }: PanelLanternAnswer): string | undefined =>
  com.tmc('状态').selectedPage === '结果' ? com.tmc('结果').selectedPage : undefined;
/**
 * Options count from 1 here and children from 0, so option 1 is children[0].
 */
const option = ({ com }: PanelLanternAnswer, n: number): Component => com.tm('list').children[n - 1] as Component;

it('sends one answer to a riddle, whatever the player taps and the clock says', async () => {
  const held = tickets();
  const quiz = await riddle();
  const answers = sent(ANSWER);
  // Opening the riddle has already cost one ticket.
  expect(tickets()).toBe(held - 1);
  // Answering late matters: 18,500 and the 3,000 below make 21,500 ms, past the 20,500 after which
  // the next test expects the time to have run out. A second request from the clock would show up
  // in the list.
  await advance(18_500);
  option(quiz, 1).emit('click', undefined as never);
  option(quiz, 2).emit('click', undefined as never);
  await until(() => !!outcome(quiz));
  await advance(3000);
  expect(answers).toEqual([{ activityId: 6, answerId: 1 }]);
  expect(Game.ModelMgr.ModelLantern.getAnswerData()).toBeUndefined();
});

it('ends a riddle that nobody answers, also when the server refuses that at first', async () => {
  const quiz = await riddle();
  await tap(quiz.com, '按钮_关闭');
  // Closing an open riddle asks for confirmation first; this tip is left standing to see that the
  // timeout removes it.
  await panel(PanelTip);
  game.server.misbehaviour.refuse = { name: ANSWER, content: 'No' };
  await advance(20_500);
  await settled();
  expect([outcome(quiz), FW.GamePanelMgr.getGamePanelByClass(PanelTip)]).toEqual([undefined, undefined]);
  game.server.misbehaviour.refuse = undefined;
  // Nobody taps again, so the panel itself has to repeat the refused request until the server
  // accepts it.
  await until(() => outcome(quiz) === '超时');
});

it.each([
  { when: 'is still open', wait: 0, expected: undefined },
  { when: 'is over', wait: 30_000, expected: '超时' },
])('shows a riddle again after a reconnect when its time $when', async ({ expected, wait }) => {
  const quiz = await riddle();
  const words = quiz.com.tm('文本_题目').text;
  // Counted after the ticket was taken, so an equal number later proves that showing the riddle
  // again is free.
  const held = tickets();
  await FW.GamePanelMgr.removeAllGamePanel();
  await advance(wait);
  await reconnect(game);
  const again = await panel(PanelLanternAnswer);
  await advance(2500);
  expect([again.com.tm('文本_题目').text, tickets()]).toEqual([words, held]);
  if (expected) await until(() => outcome(again) === expected);
  else expect(outcome(again)).toBeUndefined();
});

// ---- Offers ----

it('sells a pack until its limit, and counts no other purchase as one of it', async () => {
  const shop = await page<TabLanternBuy>('TabLanternBuy');
  // Payment is replaced, so the tap only records what would be paid for and delivers nothing.
  const pay = vi.spyOn(Game.AppSdk, 'pay').mockResolvedValue(undefined);
  const card = () => shop.com.tm('list').children[2] as ViewAt<'ui://activityLantern/组件_元宵购买_礼包'>;
  await tap(card(), '按钮_购买');
  // This payment result doesn't name the pack, so the card must stay on sale.
  game.player.push('CmdPayResultBroMsg', () => ({ tlCmdPayResult: [{ payExtra: '' }] }));
  await settled();
  expect([pay.mock.calls.length, card().tmc('可购买').selectedPage]).toEqual([1, '是']);
  // The fourth argument is the text that ties a payment to its pack; the recharge command below
  // sends it back, and the server then books the purchase for that pack.
  const [, , , extra] = pay.mock.calls[0]!;
  expect(JSON.parse(extra!)).toEqual({ fromType: 'activity', id: 6, contentId: 3 });
  pay.mockRestore();
  await Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd: `recharge 13 ${extra}` });
  await until(() => card().tmc('可购买').selectedPage === '否');
  // A new spy starts from zero calls, so the sold-out tap can be checked on its own.
  const again = vi.spyOn(Game.AppSdk, 'pay').mockResolvedValue(undefined);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShowReward);
  await settled();
  await tap(card(), '按钮_购买');
  expect([again.mock.calls.length, game.tips.at(-1)]).toEqual([0, '购买次数已用完']);
});

it('asks nothing when the festival is over', async () => {
  for (const { id } of game.player.store.rows('CmdActivitySimple')) game.player.remove('CmdActivitySimple', { id }, id);
  await settled();
  // Not awaited, because the panel is expected to give a hint and close itself.
  void open(PanelLanternAnswer);
  await until(() => game.tips.includes('活动已结束'));
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelLanternAnswer));
});

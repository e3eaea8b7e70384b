/*
 * Checks the rules of the draws from a player's side: what is told, what is paid and what is
 * refused. Every test calls `enter` first, which moves the clock by some days, enters the game and
 * sets fixed stocks of diamonds and badges, so that later totals can be worked out exactly. Most
 * requests go through `send`, where a refusal shows up as an undefined answer; the wheel test
 * calls its functions on the store itself. Fixing `Math.random` makes the prizes predictable.
 */
import { BADGE } from './sacredAnimals';
import { drawWelfare, notePack, startState } from './startWelfare';
import { expect, it, vi } from 'vitest';
import { daysLater } from '../../../tests/kit/days';
import { enterGame, sleep } from '../../../tests/kit/game';
import { Game } from '../../../src/script/Game';
import type { AppNetwork } from '../../../src/script/net/AppNetwork';
import type { Session } from '../Session';
import { productOf } from '../trade/purchases';

// From Wednesday on
const [FRIDAY, MONDAY] = [2, 5];

let player: Session;
let send: AppNetwork['send'];
const enter = async (days = 0): Promise<void> => {
  daysLater(days);
  ({ player } = await enterGame());
  player.put('CmdPlayer', { diamond: 1000 });
  player.put('CmdItem', { refId: BADGE, number: 30 }, BADGE);
  // Bound, because `send` is called on its own later and would lose its `this` otherwise.
  send = Game.AppNetwork.send.bind(Game.AppNetwork);
};
const diamonds = (): number => player.store.get('CmdPlayer')!.diamond;
const badges = (): number | undefined => player.store.get('CmdItem', String(BADGE))?.number;

it('tells each line of the animal board once, as soon as it is complete', async () => {
  await enter();
  // Nothing but dragons
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const told: string[][] = [];
  // Cell 3 completes the first row. The second 5 is refused, as that cell is already uncovered,
  // and the last request names no cell, so it opens 4, 6, 7, 8 and 9 together.
  for (const index of [1, 2, 3, 5, 5, undefined]) {
    const answer = await send('CmdSacredAnimalDrawOpenReqMsg', index ? { index } : {});
    told.push(answer?.tlCmdSacredAnimalDrawLine.map(({ rewardId, tlIndex }) => `${tlIndex.join('')}=${rewardId}`) ?? ['refused']);
  }
  const rest = ['456=1', '789=1', '147=1', '258=1', '369=1', '159=1', '357=1'];
  // Nine cells cost nine of the 30 badges, which leaves 21; the refused request took none.
  expect([told, badges()]).toEqual([[[], [], ['123=1'], [], ['refused'], rest], 21]);
});

it('covers a full board for nothing, and any other for diamonds', async () => {
  await enter();
  // Kylins, whose lines bring no diamonds
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const reset = async (isConsumeDiamond: boolean) =>
    (await send('CmdSacredAnimalDrawResetReqMsg', { isConsumeDiamond }))?.canResetTimes;
  // Refused, since nothing is uncovered yet.
  const left = [await reset(true)];
  await send('CmdSacredAnimalDrawOpenReqMsg', { index: 4 });
  // One open cell is too few for the free reset, while the paid one goes through: 50 diamonds, and
  // 4 resets left of 5.
  left.push(await reset(false), await reset(true));
  await send('CmdSacredAnimalDrawOpenReqMsg', {});
  // With all nine open it costs nothing, and the count of paid resets stays at 4.
  left.push(await reset(false));
  expect([left, diamonds()]).toEqual([[undefined, undefined, 4, 4], 950]);
});

it('brings the promised treasure with each tenth draw', async () => {
  await enter(FRIDAY);
  // The blueprints of the first place
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const draw = async (isTenTimes: boolean, isFree = false) =>
    (await send('CmdLuckyTreasureDrawReqMsg', { isTenTimes, isFree }))?.tlRewardIds;
  const blueprints = Array.from({ length: 10 }, () => 1);
  // The second free draw comes too early. The ten take the day's count from 1 to 11, past the
  // tenth, so prize 6 follows them; they cost 360 of the 1000 diamonds.
  expect([await draw(false, true), await draw(false, true), await draw(true), diamonds()]).toEqual([
    [1],
    undefined,
    [...blueprints, 6],
    640,
  ]);
});

it('has no draws on other days', async () => {
  await enter(MONDAY);
  const answers = [
    await send('CmdSacredAnimalDrawOpenReqMsg', { index: 1 }),
    await send('CmdLuckyTreasureDrawReqMsg', { isTenTimes: true }),
  ];
  // The day is checked before payment, so both stocks are untouched.
  expect([answers, diamonds(), badges()]).toEqual([[undefined, undefined], 1000, 30]);
});

it('keeps a bought turn of the start wheel beyond the week, and no free one', async () => {
  await enter(MONDAY);
  const { store } = player;
  const times = (): number => startState(store).times;
  const wait = (days: number): void => sleep(days * 24 * 3_600_000);
  drawWelfare(store);
  notePack(store, { id: 1, contentId: 0, product: productOf('11')! });
  const before = times();
  // Two weeks pass in all, as 7, 1 and 6 days, with five more draws after the eighth day.
  wait(7);
  const after = times();
  wait(1);
  for (let i = 0; i < 5; i++) drawWelfare(store);
  wait(6);
  expect([before, after, times()]).toEqual([2, 3, 2]);
});

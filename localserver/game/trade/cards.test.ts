import { expect, it } from 'vitest';
import { enterGame, reconnect, sleep } from '../../../tests/kit/game';
import { rowsOf } from '../../tables';
import type { CmdGoodsList, CmdTaskDaily } from '../../../src/netProto/messages';
import { Game } from '../../../src/script/Game';
import { DIAMOND } from '../goods';
import { mailsOf } from '../people/mails';
import { dailyTasks, finishDaily } from '../tasks/dailyTasks';
import type { PayChannel } from '../../../src/script/ref/rows/payment';
import { buyWeekCard, monthCardBought, takeOfMonthCard, takeOfWeekCard } from './cards';
import { sendMissedGifts } from './missedGifts';
import { deliverTo } from './purchases';
import { thanks } from './presents';
import { buyTier, takeChosen } from './weekCards';

const DAY = 24 * 3_600_000;

it('brings a gift on as many days as the card says, also to whoever buys it twice', async () => {
  const { store } = (await enterGame()).player;
  const [week, month] = rowsOf<{ payChannelKey: number }>('rechargeCardType').map(({ payChannelKey }) => payChannelKey);
  const daysOf = (take: () => unknown): number => {
    let days = 0;
    try {
      for (; days < 99; days++, sleep(DAY)) take();
    } catch {
      // The card has ended
    }
    return days;
  };
  buyWeekCard(store, week!);
  expect(daysOf(() => takeOfWeekCard(store))).toBe(7);
  for (let i = 0; i < 2; i++) store.put('CmdRecharge', monthCardBought(store.get('CmdRecharge'), month!));
  expect(daysOf(() => takeOfMonthCard(store, 1))).toBe(60);
});

it('sends by mail what was paid for and not fetched on its day', async () => {
  const { player, server } = await enterGame();
  const { store } = player;
  const [card] = rowsOf<{ payChannelKey: number }>('rechargeCardType');
  const sent = (): number[] => {
    sendMissedGifts(store);
    return mailsOf(store)
      .filter(({ content }) => content.includes('mail_missed'))
      .map(({ cmdGameExtend }) => {
        const { clazzName: clazz, message: data } = cmdGameExtend!;
        return store.unpack<CmdGoodsList>({ clazz, data }).tlCmdGoods.find(({ refId }) => refId === DIAMOND)!.number;
      });
  };
  buyWeekCard(store, card!.payChannelKey);
  takeOfWeekCard(store);
  store.put('CmdPlayer', { diamond: 1000 });
  const [{ refId, rewardRatio }] = dailyTasks(store).tlCmdTaskDaily as [CmdTaskDaily];
  finishDaily(store, refId);
  expect(sent()).toEqual([]);
  sleep(3 * DAY);
  // Two days of the card, and the task
  expect([sent(), sent().length]).toEqual([[120 + 2 * rewardRatio], 1]);
  sleep(DAY);
  // The server hasn't noticed yet that another day has begun
  await Game.AppNetwork.send('CmdShopCardWeeklyTakeRewardReqMsg', {});
  expect(sent()[0]).toBe(60);
  sleep(9 * DAY);
  expect(sent()[0]).toBe(120);
  sleep(9 * DAY);
  const product = rowsOf<PayChannel>('payChannel').find(({ key }) => key === card!.payChannelKey)!;
  deliverTo(player.role!, server, { payExtra: '', product, offered: { day: 0 } });
  // He was away when it was paid for, and has missed nothing yet
  expect(sent().length).toBe(3);
  sleep(DAY);
  // The first day of the card, and the gift for whoever buys something
  expect([sent()[0], thanks.infoOf(store).curDay]).toEqual([140, 2]);
});

it('has the next gift ready for whoever comes back on another day', async () => {
  const client = await enterGame();
  const { store } = client.player;
  buyTier(store, 1);
  takeChosen(store);
  const isTaken = (): boolean => store.get('CmdRechargeWeekCard')!.recevie;
  expect(isTaken()).toBe(true);
  await reconnect(client, () => sleep(DAY));
  expect(isTaken()).toBe(false);
});

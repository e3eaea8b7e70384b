import { expect, it, vi } from 'vitest';
import { startGame } from '../../../../tests/kit/game';
import { NetSocket } from '../../../framework/net/NetSocket';
import type { CmdPayResultBroMsg } from '../../../netProto/messages';
import { Game } from '../../Game';
import { sells } from './purchases';

it('tells each page of its own packs only, and of nothing that has no name', async () => {
  await startGame();
  vi.spyOn(Game.AppSdk, 'pay').mockResolvedValue();
  const [shop, pass] = [{}, {}];
  const sold: string[] = [];
  const buy = sells<string>(shop, { sold: (pack) => sold.push(pack) });
  sells<string>(pass, { sold: () => sold.push('of another page') });
  const paid = (...extras: string[]): void =>
    NetSocket.msgEventProxy.dispatchEvent(
      'CmdPayResultBroMsg',
      { tlCmdPayResult: extras.map((payExtra) => ({ payExtra })) } as unknown as CmdPayResultBroMsg,
      'default',
    );

  const product = { key: 1, rmb: '6' };
  await buy('small', { fromType: 'activity', id: 5, contentId: 1 }, product);
  await buy('large', { fromType: 'activity', id: 5, contentId: 2 }, product);
  paid('{"fromType":"activity","id":5,"contentId":1}', '{"fromType":"rechargeTaskToken","id":0,"contentId":1}', 'no offer');
  paid('');
  expect(sold).toEqual(['small']);

  NetSocket.msgEventProxy.removeCallerListener(shop);
  paid('{"fromType":"activity","id":5,"contentId":2}');
  expect(sold).toHaveLength(1);
});

import { expect, it, vi } from 'vitest';
import { startGame } from '../../../../tests/kit/game';
import { NetSocket } from '../../../framework/net/NetSocket';
import type { CmdPayResultBroMsg } from '../../../netProto/messages';
import { Game } from '../../Game';
import { sells } from './purchases';

it('tells each page of its own packs, and the page of the last choice what nobody has named', async () => {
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
  expect(sold).toEqual(['small', 'large', 'large']);

  NetSocket.msgEventProxy.removeCallerListener(shop);
  paid('');
  expect(sold).toHaveLength(3);
});

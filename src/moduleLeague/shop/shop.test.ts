/*
 * Walks one player through the league's shop against the local server: he buys up one ware, is
 * turned away while it is sold out, sees the stock return and then can't pay for another. The
 * numbers rest on his 260 of contribution and on the places of the goods in the list.
 */
import { expect, it } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../../tests/kit/game';
import { joinLeague } from '../../../localserver/game/people/leagues';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelLeagueShop } from './PanelLeagueShop';
import { PanelLeagueShopBuy } from './PanelLeagueShopBuy';

it('sells as much as contribution and stock allow, until new goods come', async () => {
  const { player, tips } = await enterGame();
  player.change(() => {
    joinLeague(player.store);
    player.store.put('CmdPlayerLeagueInfo', { leagueContribution: 260 });
  });
  void (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeagueShop();
  const { com } = await panel(PanelLeagueShop);
  await until(() => com.tm('列表_商品列表').numItems > 0);
  await settled();
  // A moment may pass before the text is read, so a time just below twelve hours is taken, too.
  expect(com.tm('文本_倒计时').text).toMatch(/^(12:00:00|11:59:\d\d)$/);
  // Looked up anew at each use, as a virtual list may put another card in the same place.
  const rations = () => com.tm('列表_商品列表').itemAt(3) as ViewAt<'ui://league/组件_联盟_商品'>;
  const left = (): string => rations().tm('文本_剩余数量').text;
  await tap(rations());
  const purchase = await panel(PanelLeagueShopBuy);
  const chooser = purchase.com.tm('组件_数量选择');
  // Five taps ask for more than there is: the number stops at the stock of 3, and 3 at 40 each
  // make 120. That leaves 260 - 120 = 140.
  for (let i = 0; i < 5; i++) await tap(chooser, '按钮_加');
  expect(purchase.com.tm('文本_总价').text).toBe('总价： 120');
  await tap(purchase.com, '按钮_购买');
  await (await panel(PanelShowReward)).closePanel();
  await until(() => left() === '剩余:0');
  await settled();
  expect(com.tm('文本_贡献').text).toBe('140');
  await tap(rations());
  expect(tips).toEqual(['暂无购买次数,请等待商店刷新']);
  // Nothing is tapped after this: the open panel has to ask for the new goods by itself.
  sleep(12 * 3_600_000);
  await until(() => left() === '剩余:3');
  // Who can't pay for one is told so
  await tap(com.tm('列表_商品列表').itemAt(0)!);
  const dear = await panel(PanelLeagueShopBuy);
  await tap(dear.com, '按钮_购买');
  await until(() => tips.at(-1) === 'Not enough contribution');
});

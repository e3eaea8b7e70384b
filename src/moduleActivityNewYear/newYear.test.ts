/*
 * Plays the New Year festival as a veteran player against the local server's store. Each test
 * starts in a freshly entered game with the festival set up, opens a page of the hub through the
 * controller and compares what the page shows with what the store holds. The cases cover both
 * exchange counters, the exchange badge and a purchase of surprises.
 */
import { beforeEach, expect, it } from 'vitest';
import { tap, texts, until } from '../../tests/kit';
import { celebrateNewYear } from '../../localserver/veteran/winter';
import { enterGame, panel, settled } from '../../tests/kit/game';
import type { Player } from '../../tests/kit/game';
import { FW } from '../framework/FW';
import { PanelExchageMore } from '../script/controller/ActivityCommon/PanelExchageMore';
import { RedDotType } from '../script/controller/redDot/RedDotType';
import { PanelShowReward } from '../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../script/Game';
import type { ViewAt } from '../uikit';
import type { NewYearCounter } from './NewYearCounter';
import { PanelActivityNewYear } from './PanelActivityNewYear';
import type { TabActivityNewYearSuprise } from './TabActivityNewYearSuprise';

const [SPARKLER, LANTERN, RATIONS] = [504_160, 504_161, 500_108];

let game: Player;

beforeEach(async () => {
  game = await enterGame('veteran');
  game.player.change(() => celebrateNewYear(game.player.store));
  // The store is changed after the game has been entered, so the client needs time to catch up
  // before a test looks at it.
  await settled();
});

async function page<T>(name: string): Promise<T> {
  await (await Game.CtrlMgr.getCtrlActivityNewYear())!.showActivityPanel(name);
  const hub = await panel(PanelActivityNewYear);
  // Opening the panel does not mean that the wanted tab is already running, so the class name is
  // polled. The cast to T below is unchecked; the caller has to name the matching type.
  await until(() => !!hub.getRunningGameTab()?.className.startsWith(name));
  await settled();
  return hub.getRunningGameTab() as T;
}

/**
 * An item without a stored row counts as 0.
 */
const owned = (id: number): number => game.player.store.get('CmdItem', String(id))?.number ?? 0;

it.each([
  { name: 'TabActivityNewYearExchange', pays: SPARKLER, cost: 3 },
  { name: 'TabActivityNewarYearExchangeLimit', pays: LANTERN, cost: 3 },
])('takes at each counter what belongs there: $name', async ({ cost, name, pays }) => {
  const before = owned(pays);
  const counter = await page<NewYearCounter>(name);
  const rows = (counter.com as ViewAt<'ui://activityNewYear2021/组件_元旦活动_兑换'>).tm('list')
    .children as ViewAt<'ui://common/组件_通用_兑换'>[];
  expect(rows).toHaveLength(5);
  // Four rows are limited and the last is not, which for the lantern counter also checks that a
  // limit of 0 is turned into none.
  expect(rows.map((row) => row.tmc('次数').selectedPage)).toEqual(['有限', '有限', '有限', '有限', '无限']);
  // The fourth row opens a dialog, and only the button there sends the exchange, so the cost of 3
  // is awaited after the second tap.
  await tap(rows[3]!, '按钮_兑换');
  await tap((await panel(PanelExchageMore)).com, '按钮_兑换');
  await until(() => owned(pays) === before - cost);
});

it('reminds of the exchange until the player has seen it', async () => {
  const badge = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDActivityNewYearExchange);
  expect(badge.getNumber()).toBe(1);
  await page('TabActivityNewYearExchange');
  expect(badge.getNumber()).toBe(0);
});

it('gives more with surprises to whoever has bought crates, and shows all of it', async () => {
  // The server's recharge command takes the place of a payment; the offer tells it which content
  // was bought.
  const buy = async (product: number, contentId: number): Promise<void> => {
    const offer = JSON.stringify({ fromType: 'activity', id: 2, contentId });
    await Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd: `recharge ${product} ${offer}` });
  };
  await buy(11, 11);
  const { com } = await page<TabActivityNewYearSuprise>('TabActivityNewYearSuprise');
  expect(com.tmc('状态').selectedPage).toBe('已激活');
  const before = owned(RATIONS);
  const { pay } = Game.AppSdk;
  // Payment is rerouted to the same command, with the content id read from the offer that the page
  // itself passes.
  Game.AppSdk.pay = (_key, _name, _question, offer) => buy(11, (JSON.parse(offer!) as { contentId: number }).contentId);
  await tap(com.tm('list').children[0] as ViewAt<'ui://common/组件_通用_惊喜礼包'>, '按钮_购买');
  const shown = await panel(PanelShowReward);
  Game.AppSdk.pay = pay;
  await settled();
  // Rations grow by 6, the sum of the last two amounts shown, 4 and 2.
  expect([owned(RATIONS) - before, texts(shown.com.tm('list'))]).toEqual([6, ['60', '4', '2']]);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShowReward);
});

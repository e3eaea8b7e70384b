/*
 * Checks both gift pages against the local server, from the states they show to the goods they
 * bring. Before each test the player's diamonds are set to 0, so that later amounts are what the
 * gifts have brought, and the reward window is replaced, so that no claim has to close one. visit
 * opens a page by the name of its class and returns its view. weekOf and chestsOf turn the states
 * on it into short strings that can be compared at once.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { today } from '../../../localserver/game/daily';
import { login } from '../../../localserver/game/trade/presents';
import type { NamedClass } from '../../framework/base/BaseImpl';
import { SdkBase } from '../../framework/sdk/SdkBase';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelShop } from '../../moduleShop/shop/PanelShop';
import { PanelActivity } from '../activity/PanelActivity';
import { TabActivitySignGift } from './TabActivitySignGift';
import { TabActivityThanks } from './TabActivityThanks';

const GOLD_CHEST = 500_106;

let game: Player;

beforeEach(async () => {
  game = await enterGame();
  game.player.put('CmdPlayer', { diamond: 0 });
  vi.spyOn(SdkBase.prototype, 'isShowPayBtn').mockReturnValue(true);
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
});

async function visit<T extends TabActivitySignGift | TabActivityThanks>(
  page: (new (...args: never) => T) & NamedClass,
): Promise<T['com']> {
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel(page.__cname);
  const hub = await panel(PanelActivity);
  // The panel can be there before the wanted tab is running, and the view of another tab would
  // have other children.
  await until(() => hub.getRunningGameTab() instanceof page);
  await settled();
  return (hub.getRunningGameTab() as T).com;
}

/** Signs of all that can be taken, in its order. */
const SIGN = { 未开启: '-', 未领取: '-', 未完成: '-', 可领取: '!', 已领取: '+' } as const;
/**
 * Seven signs, six from the small cells and one from the seventh day's own controller. What is not
 * open and what is not taken share a sign, so ++++++- means six days taken and the last still to
 * come.
 */
const weekOf = (com: TabActivitySignGift['com']): string =>
  ([1, 2, 3, 4, 5, 6] as const).map((place) => SIGN[com.tm(`道具${place}`).tmc('状态').selectedPage]).join('') +
  SIGN[com.tmc('最后一天').selectedPage];
const chestsIn = (com: TabActivitySignGift['com']) =>
  com.tm('组件_里程碑', 'list').children as ViewAt<'ui://activitySignGift/组件_登录礼物_宝箱'>[];
const chestsOf = (com: TabActivitySignGift['com']): string =>
  chestsIn(com)
    .map((chest) => SIGN[chest.tmc('状态').selectedPage])
    .join('');

// count is how many gifts have been taken, and isTaken says that today's is among them. A count of
// 13 with isTaken is day 13, the sixth of its week. A count of 6 without it makes today day 7,
// whose gift waits.
it.each([
  { count: 0, first: '第1天', week: '!------', chests: '----' },
  { count: 6, first: '第1天', week: '++++++!', chests: '----' },
  { count: 7, first: '第8天', week: '!------', chests: '!---' },
  { count: 13, isTaken: true, first: '第8天', week: '++++++-', chests: '!---' },
  { count: 14, isTaken: true, first: '第8天', week: '+++++++', chests: '!!--' },
  // All begins anew
  { count: 28, first: '第1天', week: '!------', chests: '----' },
])('shows the week of the player after $count days', async ({ chests, count, first, isTaken = false, week }) => {
  // A last gift of today leaves nothing to take, and one of yesterday leaves today's waiting.
  Object.assign(login.bookOf(game.player.store), { count, last: today() - (isTaken ? 0 : 1) });
  const com = await visit(TabActivitySignGift);
  expect([com.tm('道具1', '文本_天数').text, weekOf(com), chestsOf(com)]).toEqual([first, week, chests]);
});

it('gives each day once, and a chest after seven', async () => {
  const { store } = game.player;
  // Six gifts up to yesterday make the next one the seventh, which also completes the first chest.
  Object.assign(login.bookOf(store), { count: 6, last: today() - 1 });
  const badge = (): number => Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDPresentLogin).getNumber();
  const diamonds = (): number => store.get('CmdPlayer')!.diamond;
  const com = await visit(TabActivitySignGift);
  await tap(com, '按钮_透明');
  await until(() => weekOf(com) === '+++++++');
  // The gift is taken, yet the badge stays at 1 because the chest now waits.
  expect([diamonds(), chestsOf(com), badge()]).toEqual([40, '!---', 1]);
  // A second claim on the same day gets no answer, even when it is sent past the page.
  expect(await Game.AppNetwork.sendQuiet('CmdPresentSignRewardReqMsg', {})).toBeUndefined();
  await tap(chestsIn(com)[0]!, '按钮_透明');
  await until(() => chestsOf(com) === '+---');
  // The chest adds 50 to the 40 of the gift, and with nothing left to take the badge goes out.
  expect([diamonds(), badge()]).toEqual([90, 0]);
  // Emptied so that the check below can show that a tap on a taken chest sends no request.
  game.server.received.length = 0;
  await tap(chestsIn(com)[0]!, '按钮_透明');
  expect([game.tips.at(-1), game.server.received]).toEqual(['已经领取', []]);
});

it('brings what a finished round has left behind with the first gift of the next', async () => {
  const { store } = game.player;
  // All 28 days are done, and chests names three of the four, so the first one is left over.
  Object.assign(login.bookOf(store), { count: 28, last: today() - 1, chests: [2, 3, 4] });
  const com = await visit(TabActivitySignGift);
  await tap(com.tm('道具1'), '按钮_透明');
  await until(() => weekOf(com) === '+------');
  // The 50 diamonds are what the first chest gave in the test above, 90 - 40. They come with a
  // claim of day 1, without a tap on any chest.
  expect([store.get('CmdPlayer')!.diamond, store.get('CmdItem', String(GOLD_CHEST))?.number]).toEqual([50, 1]);
});

it('opens the day of thanks as soon as the player comes back from a purchase', async () => {
  const com = await visit(TabActivityThanks);
  const stateOfFirst = () => com.tm('组件_新手七日签到项1').tmc('状态').selectedPage;
  expect([stateOfFirst(), com.tmc('今日').selectedPage]).toEqual(['未开启', '未开启']);
  await tap(com, '按钮_前往');
  const shop = await panel(PanelShop);
  // The command takes the place of a real purchase. It is sent while the shop covers the page,
  // which is not opened again afterwards and so has to notice the change by itself.
  await Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd: 'recharge 2' });
  await shop.closePanel();
  await until(() => stateOfFirst() === '可领取');
  await tap(com.tm('组件_新手七日签到项1'), '按钮_透明');
  await until(() => stateOfFirst() === '已领取');
});

import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { PanelTip3 } from '../../script/controller/tip/boxes/PanelTip3';
import { Game } from '../../script/Game';
import { PanelActivity2 } from '../activity/PanelActivity2';
import { PanelStarPrayReward } from './PanelStarPrayReward';
import { PanelStarPrayShop } from './PanelStarPrayShop';
import type { TabActivityStarPray } from './TabActivityStarPray';
import type { TabStarPrayShop } from './TabStarPrayShop';

const [GEM, TICKET] = [504_070, 500_407];
const ACTIVITY = 140;

let game: Player;
let hub: PanelActivity2;
let page: TabActivityStarPray;
beforeEach(async () => {
  game = await enterGame();
  game.player.put('CmdPlayer', { diamond: 1000 });
});

async function openPage(): Promise<void> {
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabActivityStarPray');
  hub = await panel(PanelActivity2);
  await until(() => !!hub.getRunningGameTab());
  page = hub.getRunningGameTab() as TabActivityStarPray;
  await settled();
  await advance(1000);
}

const isOpen = (name: string): boolean => !!FW.GamePanelMgr.getGamePanelByClassName(name);
const diamonds = (): number => game.player.store.get('CmdPlayer')!.diamond;
const lit = (): number =>
  ([1, 2, 3] as const).filter((n) => page.com.tm('组件_星辰祈福_表现').tm(`星${n}`).tmc('亮').isOn).length;
const state = () => page.com.tmc('状态').selectedPage;
const busy = (): boolean => page.com.tmc('表现中').isOn;

/** How far the server goes through its chances from now on. */
const luck = (share: number): unknown => vi.spyOn(Math, 'random').mockReturnValue(share);
/** A green ball with one star, or success with a raise. */
const GREEN = 0.1;
/** An orange ball with two stars. */
const ORANGE = 0.9;

async function buy(button: '按钮_开始' | '按钮_高级'): Promise<void> {
  await tap(page.com, button);
  await tap((await panel(PanelTip3)).com, '资源按钮');
  await until(() => !busy());
  await settled();
}

it('lights a star with each wish that raises the ball, until another colour ends the round with a reward', async () => {
  await openPage();
  luck(ORANGE);
  await buy('按钮_开始');
  expect([state(), lit(), diamonds()]).toEqual(['进行中', 2, 920]);
  luck(GREEN);
  await buy('按钮_高级');
  expect([state(), lit(), diamonds()]).toEqual(['进行中', 3, 870]);
  await buy('按钮_高级');
  expect([state(), lit(), diamonds()]).toEqual(['空', 3, 770]);
  const { com } = await panel(PanelStarPrayReward);
  await settled();
  expect(com.tm('list').numItems).toBe(2);
  vi.restoreAllMocks();
});

it('gives the reward that was chosen, and begins anew', async () => {
  luck(ORANGE);
  await Game.AppNetwork.send('CmdActivityStarPrayReqMsg', { activityId: ACTIVITY, isAdvance: true });
  vi.restoreAllMocks();
  await openPage();
  expect([state(), lit()]).toEqual(['进行中', 2]);
  await tap(page.com, '按钮_领取');
  const { com } = await panel(PanelStarPrayReward);
  await settled();
  await tap(com, '按钮_领取');
  expect(game.tips.at(-1)).toBe('请先选择领取的物品');
  const [, second] = com.tm('list').children;
  await tap(second!);
  await tap(com, '按钮_领取');
  await until(() => isOpen('PanelShowReward'));
  const owned = (id: number): number => game.player.store.get('CmdItem', String(id))?.number ?? 0;
  expect([owned(TICKET), owned(GEM), state(), lit()]).toEqual([2, 0, '开始', 0]);
});

it('shows what the server has when the player comes back from elsewhere while a wish is under way', async () => {
  luck(GREEN);
  await openPage();
  await tap(page.com, '按钮_开始');
  await tap((await panel(PanelTip3)).com, '资源按钮');
  await advance(500);
  hub.swithToTab('TabExploreGiftLimit');
  await until(() => hub.getRunningGameTab() !== page);
  await advance(300);
  hub.swithToTab('TabActivityStarPray');
  await until(() => hub.getRunningGameTab() === page && !busy());
  expect([state(), lit()]).toEqual(['进行中', 1]);
  vi.restoreAllMocks();
});

it('asks again by a tap when it knows nothing, and after a refused wish', async () => {
  game.server.misbehaviour.refuse = { name: 'CmdActivityStarPrayInfoReqMsg', content: 'No' };
  await openPage();
  game.server.misbehaviour.refuse = undefined;
  await tap(page.com, '按钮_开始');
  await settled();
  expect(isOpen('PanelTip3')).toBe(false);
  game.server.misbehaviour.refuse = { name: 'CmdActivityStarPrayReqMsg', content: 'No' };
  await buy('按钮_开始');
  game.server.misbehaviour.refuse = undefined;
  await buy('按钮_开始');
  expect([state(), diamonds()]).toEqual(['进行中', 920]);
});

it('exchanges at both counters what belongs to neither', async () => {
  const { answers } = game.server;
  const ask = answers.CmdActivityJsonReqMsg!;
  answers.CmdActivityJsonReqMsg = (question, session) => {
    const { content } = ask(question, session) as { readonly content: string };
    return { content: content.replaceAll(/"type":\d+,?/g, '') };
  };
  await openPage();
  await tap(page.com, '按钮_商店');
  const shop = await panel(PanelStarPrayShop);
  const counts = [];
  for (const name of ['TabStarPrayShop', 'TabStarPrayShop1']) {
    shop.swithToTab(name);
    await settled();
    counts.push((shop.getRunningGameTab() as TabStarPrayShop).com.tm('list').numItems);
  }
  expect(counts).toEqual([8, 8]);
});

it('ends the round with a free try that brings another colour', async () => {
  luck(ORANGE);
  await Game.AppNetwork.send('CmdActivityStarPrayReqMsg', { activityId: ACTIVITY, isAdvance: true });
  await openPage();
  luck(GREEN);
  await tap(page.com, '按钮_免费');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => state() === '空');
  expect(diamonds()).toBe(920);
  vi.restoreAllMocks();
});

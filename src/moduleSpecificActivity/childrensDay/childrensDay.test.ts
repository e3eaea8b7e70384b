/*
 * Plays the festival's tabs against the local server, from the open hub to the goods in the
 * player's store. Each test enters the game as a veteran with the activity kept on, and `page`
 * brings up the tab it needs. Client and server share no state here, so steps that cross between
 * them wait for the result.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { activity } from '../../../localserver/game/festivals/childrensDay/activity';
import { countOutcome } from '../../../localserver/game/tasks/progress';
import { keepOn } from '../../../localserver/game/activities';
import { tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelHeroProbability } from '../../moduleHero/recruit/PanelHeroProbability';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelActivityChildrensDay } from './PanelActivityChildrensDay';
import type { TabChildrensDayGift } from './TabChildrensDayGift';
import type { TabChildrensDayTask } from './TabChildrensDayTask';

const RATIONS = 500_108;

let game: Player;

beforeEach(async () => {
  game = await enterGame('veteran');
  game.player.change(() => keepOn(game.player.store, activity));
  await settled();
});

/**
 * Resolves only when the hub runs the wanted tab and things have settled, so that tests can read
 * the view at once. The type is the caller's word; nothing checks it.
 */
async function page<T>(name: string): Promise<T> {
  await (await Game.CtrlMgr.getCtrlActivityChildrensDay())!.showActivityPanel(name);
  const hub = await panel(PanelActivityChildrensDay);
  // Compares just the beginning, which leaves room for something after the class's name.
  await until(() => !!hub.getRunningGameTab()?.className.startsWith(name));
  await settled();
  return hub.getRunningGameTab() as T;
}

/**
 * Reads the server's side, not the client's view of it. Goods that were never owned count as 0.
 */
const owned = (id: number): number => game.player.store.get('CmdItem', String(id))?.number ?? 0;

it('lists tasks by their places, those that are done first, and rewards each once', async () => {
  const { store } = game.player;
  const tasks = await page<TabChildrensDayTask>('TabChildrensDayTask');
  // A function, since the list is drawn anew and its order changes during the test.
  const rows = () => tasks.com.tm('list').children as ViewAt<'ui://common/组件_通用_节日任务'>[];
  // The name is what stands before the full-width colon; the progress after it would change with
  // each step.
  const states = () => rows().map((row) => [row.tm('文本_登入').text.split('：')[0], row.tmc('领取状态').selectedPage]);
  expect(
    states()
      .slice(0, 3)
      .map(([name]) => name),
  ).toEqual(['吹泡泡', '搭积木', '排排坐']);

  // Ten wins complete one task, which then moves ahead of the one that is first by its place.
  countOutcome(store, 'jungle_win', 10);
  await tasks.updateView();
  expect(states().slice(0, 2)).toEqual([
    ['捉迷藏', '领取'],
    ['吹泡泡', '未完成'],
  ]);
  // Counted before the tap, as a veteran may already own some.
  const before = owned(RATIONS);
  await tap(rows()[0]!, '按钮_领取');
  await panel(PanelShowReward);
  expect(owned(RATIONS)).toBe(before + 1);
  // Once rewarded, the task gives up its lead, and the first by place is on top again.
  await until(() => states()[0]![0] === '吹泡泡');
  // No row offers a claim any more, so the reward can't be taken twice.
  expect(states().filter(([, state]) => state === '领取')).toEqual([]);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelShowReward);
});

it('shows what chests and the maps in them hold, in two sizes', async () => {
  const { com } = await page<TabChildrensDayGift>('TabChildrensDayGift');
  expect(com.tm('列表藏宝图').numChildren).toBe(4);
  // The view has three buttons, but the tab sells two packs, so the last one is hidden.
  expect((['按钮_购买1', '按钮_购买2', '按钮_购买3'] as const).map((name) => com.tm(name).visible)).toEqual([true, true, false]);
});

it('sells the first two packs of a longer table, and tells no chance that nobody knows', async () => {
  const packs = [1, 2, 3].map((id) => ({ id, payChannelKey: 11, rewards: [{ refId: RATIONS, number: id }] }));
  // Must be in place before the page opens, since the tab gets its packs then.
  game.server.answers.CmdActivityJsonReqMsg = () => ({ content: JSON.stringify({ childrenDayRecharge: packs }) });
  const { RefLostLandConfig } = Game.RefMgr;
  // Fetched before the spy is set, which keeps the real finds and turns all other settings, the
  // chance among them, into undefined.
  const finds = RefLostLandConfig.setting('randomReward');
  vi.spyOn(RefLostLandConfig, 'setting').mockImplementation((key) => (key === 'randomReward' ? finds : undefined));
  const { com } = await page<TabChildrensDayGift>('TabChildrensDayGift');
  expect((['按钮_购买1', '按钮_购买2', '按钮_购买3'] as const).map((name) => com.tm(name).visible)).toEqual([true, true, false]);
  await tap(com, '按钮_概率');
  const rows = (await panel(PanelHeroProbability)).com.tm('列表').children;
  // The finds may still be listed, but without a percentage.
  expect(rows.flatMap(texts).filter((words) => words.includes('%'))).toEqual([]);
});

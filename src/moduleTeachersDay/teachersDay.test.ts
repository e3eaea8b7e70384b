/*
 * Plays the festival's hub against the local server: what the puzzle uncovers and which chests it
 * opens, that a line pays once, when sharing is offered, and how runes are spent. Before each test
 * a veteran player enters and the activity is kept on; `visit` then opens one tab and returns its
 * view. Some tests put their own task states in the server's mouth with `tell`, while the others
 * rely on what the veteran already has.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { tap, until } from '../../tests/kit';
import { enterGame, open, panel, settled } from '../../tests/kit/game';
import type { Player } from '../../tests/kit/game';
import { activity } from '../../localserver/game/festivals/teachersDay/activity';
import { dropsFor } from '../../localserver/game/activities';
import { FEATHER, RUNES } from '../../localserver/game/festivals/teachersDay/goods';
import { keepOn } from '../../localserver/game/activities';
import { EngineUtil } from '../framework/EngineUtil';
import { CmdTaskStatusEnum } from '../netProto/CmdInterface';
import { PanelShowRewardMiddleTips } from '../script/controller/tip/rewards/PanelShowRewardMiddleTips';
import { Game } from '../script/Game';
import { ShareType } from '../script/sdk/AppSdk';
import type { ViewAt } from '../uikit';
import { PanelActivityTeachersDay } from './PanelActivityTeachersDay';

type Jigsaw = ViewAt<'ui://activityTeacherDay/组件_教师节_拼图'>;

const LINES = [1, 2, 3] as const;
const CHESTS = ['box_row1', 'box_row2', 'box_row3', 'box_col1', 'box_col2', 'box_col3', 'box_all'] as const;
const { TaskStatus_complete: DONE, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;

let game: Player;
/**
 * An item without a record counts as none.
 */
const held = (refId: number): number => game.player.store.get('CmdItem', String(refId))?.number ?? 0;

beforeEach(async () => {
  game = await enterGame('veteran');
  game.player.change(() => keepOn(game.player.store, activity));
  await settled();
  // Each gain would open this panel; the stub keeps it away while the tests go on tapping the tab.
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
});

async function visit<V>(name: string): Promise<V> {
  const hub = await open(PanelActivityTeachersDay, name);
  // The hub may be there before its tab is, so this waits until the running tab is the one asked
  // for.
  await until(() => hub.getRunningGameTab()?.className.startsWith(name) === true);
  await settled();
  return hub.getRunningGameTab()!.com as V;
}

/** Lets the server tell of tasks by their ids, which are row and column. */
function tell(states: Readonly<Record<number, CmdTaskStatusEnum>>): void {
  const tlCmdActivityTask = Object.entries(states).map(([id, cmdTaskStatusEnum]) => ({
    refId: Number(id),
    tlCmdTaskCondition: [],
    cmdTaskStatusEnum,
  }));
  // Must be in place before `visit`, since the tab asks for its tasks as it opens. No chest counts
  // as taken here.
  game.server.answers.CmdActivityTeachersDayTaskInfoReqMsg = () => ({ tlCmdActivityTask, tlBoxId: [], shareReward: false });
}

/**
 * An id is ten times the row plus the column: 23 is row 2, column 3. `covered` returns its numbers
 * in the same form.
 */
const all = { 11: OPEN, 12: OPEN, 13: OPEN, 21: OPEN, 22: OPEN, 23: OPEN, 31: OPEN, 32: OPEN, 33: OPEN };
const openChests = (page: Jigsaw): string[] => CHESTS.filter((name) => page.tm(name).tmc('可领取').selectedPage === '是');
const covered = (page: Jigsaw): number[] =>
  LINES.flatMap((row) => LINES.filter((column) => page.tm(`拼图_${row}_${column}`).visible).map((column) => row * 10 + column));

// `left` is nine less the pieces whose tasks are complete. The diagonal 11, 22, 33 uncovers three
// pieces but no line, so it opens nothing. The last two cases leave out tasks, which must count as
// open and must not make the picture whole.
it.each([
  { name: 'a row', states: { ...all, 21: DONE, 22: DONE, 23: DONE }, chests: ['box_row2'], left: 6 },
  { name: 'a column', states: { ...all, 13: DONE, 23: DONE, 33: DONE }, chests: ['box_col3'], left: 6 },
  { name: 'no line', states: { ...all, 11: DONE, 22: DONE, 33: DONE }, chests: [], left: 6 },
  { name: 'tasks in another state', states: { ...all, 11: REWARDED, 12: REWARDED, 13: REWARDED }, chests: [], left: 9 },
  { name: 'all', states: Object.fromEntries(Object.keys(all).map((id) => [id, DONE])), chests: [...CHESTS], left: 0 },
  { name: 'a row, and nothing else has begun', states: { 11: DONE, 12: DONE, 13: DONE }, chests: ['box_row1'], left: 6 },
  { name: 'no tasks at all', states: {}, chests: [], left: 9 },
])('uncovers what is done and opens the chests of whole lines: $name', async ({ chests, left, states }) => {
  tell(states);
  const page = await visit<Jigsaw>('TabTeachersDayPuzzle');
  // A piece is hidden only when its transition ends, so the count has to be waited for.
  await until(() => covered(page).length === left);
  expect(openChests(page)).toEqual(chests);
  // `tell` sends no conditions, so the progress is 0, while the target after the slash comes from
  // the table. The text is filled in for done tasks too, though it is hidden then.
  expect(page.tm('文本_描述3_3').text).toMatch(/\S\n\(0\/\d+\)$/);
});

it('pays for a line once, and shows what is in the others', async () => {
  const page = await visit<Jigsaw>('TabTeachersDayPuzzle');
  // The veteran has three tasks done, so six pieces are left, and the first row's chest is ready.
  await until(() => covered(page).length === 6);
  const before = held(FEATHER);
  await tap(page, 'box_row1');
  await until(() => page.tm('box_row1').tmc('可领取').selectedPage === '已领取');
  // The second tap must bring only the tip: the feathers grow by 5 once, not by 10.
  await tap(page, 'box_row1');
  expect([held(FEATHER) - before, game.tips]).toEqual([5, ['您已经领取过奖励']]);
  await tap(page, 'box_all');
  expect(await panel(PanelShowRewardMiddleTips)).toBeDefined();
});

it.each([true, false])('offers to share the whole picture where players can: %s', async (onHost) => {
  // The tab reads this while it draws, so it has to be set before the visit.
  vi.spyOn(EngineUtil, 'onQQOrWxGame', 'get').mockReturnValue(onHost);
  const share = vi.spyOn(Game.AppSdk, 'shareAppMessage').mockReturnValue(true);
  tell(Object.fromEntries(Object.keys(all).map((id) => [id, DONE])));
  const page = await visit<Jigsaw>('TabTeachersDayPuzzle');
  expect(page.tmc('分享').isOn).toBe(onHost);
  if (!onHost) return;
  await tap(page, '按钮_分享');
  expect(share).toHaveBeenCalledWith(ShareType.friend);
  expect(game.server.lastRequest('CmdActivityTeachersDayShareRewardReqMsg')).toEqual({ activityId: activity.id });
});

it('takes one of each rune for a spell, and none if one is missing', async () => {
  // Takes away the fourth rune, which the first spell needs and the second does not.
  game.player.put('CmdItem', { refId: RUNES[3], number: 0 }, RUNES[3]);
  const page = await visit<ViewAt<'ui://activityTeacherDay/组件_教师节_兑换'>>('TabTeachersDaysLetterExchange');
  const spells = () => page.tm('list').children as ViewAt<'ui://activityTeacherDay/组件_教师节_咒语'>[];
  const amounts = (): number[] => RUNES.map(held);
  expect([amounts(), spells()[0]!.tmc('消耗数量').selectedPage]).toEqual([[2, 1, 3, 0], '4']);
  await tap(spells()[0]!, '按钮_兑换');
  expect(game.tips).toEqual(['道具数量不足，无法兑换']);
  // Monsters have the one that is missing
  expect(dropsFor(game.player.store)).toContainEqual({ refId: RUNES[3], number: 1 });
  await tap(spells()[1]!, '按钮_兑换');
  // The player's second rune falls from 1 to 0 once the server has taken the price.
  await until(() => held(RUNES[1]) === 0);
  // From 2, 1, 3, 0 each of the first three falls by one. The refused first spell has cost
  // nothing.
  expect(amounts()).toEqual([1, 0, 2, 0]);
});

/*
 * Plays the task screens against a simulated game: which tab opens first, how tasks are claimed
 * and dealt anew, how chests and promotions work, and what the list of functions tells. Tests
 * enter as a newcomer or as a veteran, put rows into the player's caches where they need a certain
 * state, and then tap through the views as a player would. What they expect is read from the texts
 * and pages of the views, from the tips, and from the requests that the server received. Most
 * steps end in a wait, since answers and redraws come later than the tap.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../tests/kit';
import { enterGame, open, panel, settled, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import { PanelFullTab2 } from '../../script/controller/common/PanelFullTab2';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { PanelTip2 } from '../../script/controller/tip/boxes/PanelTip2';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { PanelArmyRankUp } from './PanelArmyRankUp';
import { PanelFuncList } from './PanelFuncList';
import type { PanelTask } from './PanelTask';
import { PanelTaskBoxReward } from './PanelTaskBoxReward';
import type { TabArmyRankTask } from './TabArmyRankTask';
import { TabDailyTask } from './TabDailyTask';
import type { TabMainTask } from './TabMainTask';

const { TaskStatus_complete: COMPLETE, TaskStatus_uncomplete: RUNNING } = CmdTaskStatusEnum;

/** As players do it: `tabName` is what somebody else wants to show. */
async function openTasks(tabName?: string): Promise<PanelTask> {
  // Two waits in one line: first for the controller, then for its panel. The `!` make a missing
  // one fail here and not in some later expectation.
  const opened = (await (await Game.CtrlMgr.getCtrlTask())!.showPanelTask(tabName))!;
  await settled();
  return opened;
}

describe('for a newcomer', () => {
  let client: Player;
  beforeEach(async () => {
    client = await enterGame();
  });

  // Puts a task straight into a cache, finished unless told otherwise. The progress stays '0' even
  // then, so it is the status that makes it claimable, not the count.
  const waits = (cache: 'CmdTask' | 'CmdTaskTimeChange', refId: number, cmdTaskStatusEnum = COMPLETE): void =>
    client.player.put(cache, { refId, cmdTaskStatusEnum, tlCmdTaskCondition: [{ type: 3, number: '0' }] }, refId);

  // `tab` is what has to open, `wanted` is what is asked for. Cases without `wanted` leave the
  // choice to the panel, and cases without `tip` also check that no tip appears.
  it.each<{ what: string; tab: string; before?: () => unknown; wanted?: string; tip?: string }>([
    { what: 'the first one', tab: 'TabMainTask' },
    {
      what: 'the chapter, once there is one',
      tab: 'TabSocialTimeTask',
      // Running and not finished, so the chapter is chosen merely because it exists.
      before: () => waits('CmdTaskTimeChange', 710_011, RUNNING),
    },
    {
      what: 'the chapter before all others that wait',
      tab: 'TabSocialTimeTask',
      before() {
        // Both are finished here, which makes the order between the tabs decide.
        waits('CmdTaskTimeChange', 710_011);
        waits('CmdTask', 700_001);
      },
    },
    {
      what: 'what waits before the chapter',
      tab: 'TabMainTask',
      before() {
        // The counterpart of the case before: the chapter is still running, so the finished main
        // task wins.
        waits('CmdTaskTimeChange', 710_011, RUNNING);
        waits('CmdTask', 700_001);
      },
    },
    {
      what: 'where the player was last',
      tab: 'TabArmyRankTask',
      async before() {
        // Level 9 is needed first, as the tab of the ranks opens there. The panel is then closed
        // on that tab, so that the next opening can return to it.
        client.player.put('CmdPlayer', { level: 9 });
        await (await openTasks('TabArmyRankTask')).closePanel();
      },
    },
    {
      what: 'the first one for one that is closed yet',
      tab: 'TabMainTask',
      wanted: 'TabArmyRankTask',
      tip: 'Army ranks open at level 9',
    },
    {
      what: 'the first one before there is a chapter',
      tab: 'TabMainTask',
      before: () => client.player.put('CmdPlayer', { level: 3 }),
      wanted: 'TabSocialTimeTask',
      tip: '4级开启下一篇章“A Roof and a Fire”，先去完成支线任务吧',
    },
  ])('opens $what', async ({ before, tab, tip, wanted }) => {
    // Some cases prepare nothing and some prepare asynchronously; `await` takes both.
    await before?.();
    // Badges are counted a third at a time
    await until(() => true);
    await settled();
    await Game.CtrlMgr.getCtrlTask();
    // Brings the badges up to date by hand, in the order that the model keeps, so that the choice
    // of the tab doesn't depend on how far the counting has come.
    for (const type of Game.ModelMgr.ModelRedDot['order']) Game.ModelMgr.ModelRedDot.getRD(type).updateChanged();
    const opened = await openTasks(wanted);
    expect(opened.getRunningGameTab()?.className).toBe(tab);
    // Compares the whole list, so a second tip would fail the case as well.
    expect(client.tips).toEqual(tip ? [tip] : []);
  });

  // Each change is laid over copies of the chapters: one takes the needed level away, the other
  // moves the numbers, so that chapter 1 would become 11.
  it.each<{ what: string; change: (chapter: { id: number; needLevel: number }) => object }>([
    { what: 'has no levels', change: () => ({ needLevel: undefined }) },
    { what: 'begins with another number', change: ({ id }) => ({ id: id + 10 }) },
  ])('has no page for chapters before the first one, where the table $what', async ({ change }) => {
    const { RefTimeChapter } = Game.RefMgr;
    const chapters = RefTimeChapter.getTlRef().map(({ data }) => ({ data: { ...data, ...change(data) } }));
    // Has to be in place before the panel opens, because the tabs are made then.
    vi.spyOn(RefTimeChapter, 'getTlRef').mockReturnValue(chapters as never);
    const opened = await openTasks();
    // The third place stays undefined, which shows that the tab is missing and not just empty.
    expect([0, 1, 2].map((i) => opened.getComTab(i)?.text)).toEqual(['支线任务', '军衔任务', undefined]);
  });

  it('claims a task by a tap anywhere on its row, and leads to the others', async () => {
    // Replaced, so that the tap is recorded but leads nowhere and the list stays open for the
    // claim that follows.
    const go = vi.spyOn(Game.CtrlMgr.CtrlCondition, 'onClickGo').mockResolvedValue();
    waits('CmdTask', 700_002);
    const { com } = (await openTasks('TabMainTask')).getRunningGameTab() as TabMainTask;
    // Read anew at each call, since claiming changes which task stands in which row.
    const rows = () => com.tm('列表_任务').children as ViewAt<'ui://taskMain/组件_任务_主线任务行'>[];
    expect(rows().map((row) => row.tm('文本_任务要求').text)).toEqual([
      '(0/2) Build 2 buildings',
      '(0/1) Merge two buildings',
      '(0/1) Collect gold from a dwelling',
    ]);
    // The second row is still running, so its button leads on instead of claiming.
    await tap(rows()[1]!, '按钮_点击');
    expect(go.mock.calls).toEqual([['PanelTask', [{ type: 3, number: 1 }]]]);
    // The finished task 700002 stands on top. It is claimed although its text says 0 of 2, because
    // the status counts.
    await tap(rows()[0]!, '按钮_点击');
    await (await panel(PanelShowReward)).closePanel();
    expect(client.server.lastRequest('CmdTaskTakeRewardReqMsg')).toEqual({ refId: 700_002 });
    // The next task has moved up into the first row.
    expect(texts(rows()[0]!)).toContain('(0/1) Merge two buildings');
  });
});

it('has tasks for everybody, of which the best can be finished at once', async () => {
  // A panel with this one tab, so that the tab can be opened without the ones that `PanelTask`
  // would show.
  class PanelDay extends PanelFullTab2 {
    static override readonly __cname: string = 'PanelDay';
    override _tlBtnList = [{ _class: TabDailyTask, btnPage: 'Daily' }];
  }
  // All tasks pay five times as much
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  const { player } = await enterGame();
  // Enough for the three refreshes below, at 20 each.
  player.put('CmdPlayer', { diamond: 1000 });
  await Game.CtrlMgr.getCtrlTask();
  const opened = await open(PanelDay);
  await settled();
  const { com } = opened.getRunningGameTab() as TabDailyTask;
  const rows = () => com.tm('列表_任务').children as ViewAt<'ui://task/组件_任务_每日任务行'>[];
  // The button is taken from row 0, then 1, then 2, while the task that it finishes is looked for
  // in row 0, where finished ones come up.
  for (const finished of [1, 2, 3]) {
    // Where the last one was claimed
    await tap(rows()[finished - 1]!, '按钮_刷新');
    // The refresh costs diamonds, so it has to be confirmed first.
    await tap((await panel(PanelTip2)).com, '按钮_左图');
    await until(() => rows()[0]!.tmc('任务状态').selectedPage === '已完成');
    await tap(rows()[0]!, '按钮_透明');
    await (await panel(PanelShowReward)).closePanel();
    // The next round finds its row by position, so it must not begin before the claim has arrived
    // in the list.
    await until(() => com.tm('文本_任务进度').text === `（${finished}/10）`);
  }
  // Three points reach the first chest but not the second.
  expect([com.tm('宝箱1').tmc('宝箱状态').selectedPage, com.tm('宝箱2').tmc('宝箱状态').selectedPage]).toEqual([
    '已完成',
    '未完成',
  ]);
  // With the chest the sum below comes to 980.
  await tap(com.tm('宝箱1'), '按钮_点击');
  await (await panel(PanelShowReward)).closePanel();
  // Three tasks at 20 diamonds that bring 10 each, and a chest with as much
  expect(player.store.get('CmdPlayer')!.diamond).toBe(1000 - 3 * 20 + 3 * 10 + 10);
});

describe('for a soldier of rank', () => {
  let client: Player;
  let tab: TabArmyRankTask;
  beforeEach(async () => {
    // Has the same tasks dealt each time, at the lowest rate: the city asks for them, too
    const random = vi.spyOn(Math, 'random').mockReturnValue(0);
    client = await enterGame('veteran');
    // Takes away whatever entering the game has opened, so that the tasks open on an empty screen.
    await FW.GamePanelMgr.removeAllGamePanel();
    tab = (await openTasks('TabArmyRankTask')).getRunningGameTab() as TabArmyRankTask;
    // The tasks must be dealt before the random numbers become real again, or the rows would
    // differ from run to run.
    await until(() => tab.com.tm('列表_任务').numItems === 6);
    random.mockRestore();
  });

  const chest = (n: 1 | 2 | 3 | 4) => tab.com.tm(`宝箱${n}`);

  it('opens the chests that the points of the day reach, and tells what is in the others', async () => {
    expect(([1, 2, 3, 4] as const).map((n) => chest(n).tmc('宝箱状态').selectedPage)).toEqual([
      '已完成',
      '已完成',
      '未完成',
      '未完成',
    ]);
    // A chest out of reach shows its contents and gives nothing.
    await tap(chest(3), '按钮_点击');
    await (await panel(PanelTaskBoxReward)).closePanel();
    await tap(chest(1), '按钮_点击');
    await (await panel(PanelShowReward)).closePanel();
    await until(() => chest(1).tmc('宝箱状态').selectedPage === '已领取');
    // The third kind of tap: a claimed chest answers with a tip and opens no panel.
    await tap(chest(1), '按钮_点击');
    expect(client.tips.at(-1)).toBe('已经领取');
  });

  it('deals a task anew for free, then for diamonds, and asks before the best is given away', async () => {
    const { player } = client;
    const random = vi.spyOn(Math, 'random');
    const list = tab.com.tm('列表_任务');
    /** The first one that is open. */
    const row = () => {
      // The page is '未完成免费' or '未完成钻石', depending on how the next deal is paid, so the common
      // beginning is compared. The row is looked up again each time, because a new deal may move
      // it.
      const rows = list.children as ViewAt<'ui://taskArmyRank/组件_任务_军衔任务行'>[];
      const index = rows.findIndex((each) => each.tmc('任务状态').selectedPage.startsWith('未完成'));
      list.scrollToView(index);
      return rows[index]!;
    };
    const before = player.store.get('CmdPlayer')!.diamond;
    // The lowest rate, twice, then the highest one
    for (const [i, draw] of [0, 0, 0.999].entries()) {
      random.mockReturnValue(draw);
      // Remembers how many requests there were, so that the wait below looks at those after this
      // tap and isn't satisfied by an earlier one.
      const asked = client.server.received.length;
      // Two deals are free; the third, at index 2, costs diamonds.
      expect(row().tmc('任务状态').selectedPage).toBe(i < 2 ? '未完成免费' : '未完成钻石');
      await tap(row(), i < 2 ? '按钮_刷新' : '按钮_钻石刷新');
      await until(() => client.server.received.slice(asked).includes('CmdTaskCaptainInfoReqMsg'));
      await settled();
    }
    // Only the third deal was paid, hence 20 less, and its draw of 0.999 gave the highest rate.
    expect([player.store.get('CmdPlayer')!.diamond, row().tm('文本_倍数').text]).toEqual([before - 20, 'X5']);
    // At X5 a further deal could only lose, so a question comes before it.
    await tap(row(), '按钮_钻石刷新');
    expect(texts((await panel(PanelTip)).com)).toContain('当前是最高任务奖励倍数，确定刷新吗？');
  });

  it('rises in the army', async () => {
    const { com } = tab;
    await until(() => com.tmc('晋升红点').selectedPage === '显示');
    expect([com.tm('文本_名称').text, com.tm('文本_战功').text]).toEqual(['Major', '1400']);
    await tap(com, '按钮_晋升');
    const step = await panel(PanelArmyRankUp);
    // The promotion takes 1350 of the 1400 points, which leaves the 50 expected below.
    await until(() => step.com.tm('progress2').max === 1350);
    await tap(step.com, '按钮_晋升');
    await until(() => com.tm('文本_名称').text === 'Colonel' && com.tm('文本_战功').text === '50');
    expect(com.tmc('晋升红点').selectedPage).toBe('隐藏');
  });

  it('asks anew when the server begins its day, also if the clock was ahead of it', async () => {
    const { ModelTime } = Game.ModelMgr;
    const { received } = client.server;
    const isAsked = (): boolean => received.includes('CmdTaskCaptainInfoReqMsg');
    // Emptied in place, because `received` is the very array that the server goes on filling.
    received.length = 0;
    // Five seconds past the next reset, turned from seconds into milliseconds: a reset 60 seconds
    // away gives 65000.
    sleep((ModelTime.getNextResetTime() - serverNow() + 5) * 1000);
    await ModelTime.syncTimeByServer();
    await until(isAsked);
    await settled();
    // Emptied again, so that the second wait can only be met by what the broadcast sets off.
    received.length = 0;
    client.player.push('CmdGameResetBroMsg', {});
    await until(isAsked);
  });

  it('rises for whatever the next rank takes, and tells no chances that the table hasn’t', async () => {
    const GOODS = 1_700_009;
    const { RefPlayerCaptain } = Game.RefMgr;
    // Taken and bound before the spy is set. Otherwise the replacement would call itself without
    // end.
    const getData = RefPlayerCaptain.getData.bind(RefPlayerCaptain);
    vi.spyOn(RefPlayerCaptain, 'getData').mockImplementation((key) => {
      const rank = getData(key, false);
      // A rank that doesn't exist stays missing, so the end of the ladder isn't hidden by the
      // made-up cost.
      return rank && { ...rank, consume: [{ refId: GOODS, number: 3 }], randomRate: { 1: 'a', 2: 'b' } as never };
    });
    // The player owns 2 of the 3 goods, which the bar has to show as its value and its maximum.
    client.player.put('CmdSundries', { refId: GOODS, number: 2 }, GOODS);
    await tap(tab.com, '按钮_晋升');
    const { com } = await panel(PanelArmyRankUp);
    await until(() => com.tm('progress2').max === 3);
    expect([com.tm('progress2').value, texts(com.tm('listName1')).length]).toEqual([2, 2]);
  });

  it('names all functions, also where the table doesn’t, and leaves open what isn’t known of the tower', async () => {
    const { RefFunclist } = Game.RefMgr;
    // Copies with empty names, so the rows of the real table keep theirs.
    const rows = RefFunclist.getTlRef().map(({ data }) => ({ data: { ...data, name: '' } }));
    vi.spyOn(RefFunclist, 'getTlRef').mockReturnValue(rows as never);
    // Without information on the tower, its text is '未选择难度' and not the number of revivals.
    vi.spyOn(Game.ModelMgr.ModelBaseBuilding, 'getCmdCmdBaseTower').mockReturnValue(undefined);
    await (await Game.CtrlMgr.getCtrlTask())!.showPanelFuncList();
    const { com } = await panel(PanelFuncList);
    await until(() => com.tm('list').numItems > 0);
    const shown = (com.tm('list').children as ViewAt<'ui://funcList/组件_功能列表_行'>[]).map((row) => [
      row.tm('文本_名字').text,
      row.tm('desc').text,
    ]);
    // The third name comes from the code's own list here; the test after this one finds 'Army
    // Ranks' in the same place, from the table.
    expect(shown.slice(1, 4)).toEqual([
      ['Sky Tower', '未选择难度'],
      ['Proving Ground', '剩余挑战次数：5'],
      ['军衔任务', '今日完成次数:0/6'],
    ]);
    expect(shown.filter(([name]) => !name)).toEqual([]);
  });

  it('finds in one list what else there is to do, and goes there', async () => {
    await FW.GamePanelMgr.removeAllGamePanel();
    await (await Game.CtrlMgr.getCtrlTask())!.showPanelFuncList();
    const { com } = await panel(PanelFuncList);
    await until(() => com.tm('list').numItems > 0);
    const rows = com.tm('list').children as ViewAt<'ui://funcList/组件_功能列表_行'>[];
    expect(rows.map((row) => [row.tm('文本_名字').text, row.tm('desc').text]).slice(0, 4)).toEqual([
      ['Gem Mine', '未挖矿'],
      ['Sky Tower', '复活剩余次数：3'],
      ['Proving Ground', '剩余挑战次数：5'],
      ['Army Ranks', '今日完成次数:0/6'],
    ]);
    // Row 2 is the Proving Ground, so its own panel has to be the running one afterwards.
    await tap(rows[2]!, '按钮_确定');
    await until(() => FW.GamePanelMgr.getRunningGamePanel()?.className === 'PanelTrail');
  });
});

it('tells newcomers, too, what there is to do, and when the rest opens', async () => {
  await enterGame();
  await (await Game.CtrlMgr.getCtrlTask())!.showPanelFuncList();
  const { com } = await panel(PanelFuncList);
  await until(() => com.tm('list').numItems > 0);
  const rows = com.tm('list').children as ViewAt<'ui://funcList/组件_功能列表_行'>[];
  const tower = rows.find((row) => row.tm('文本_名字').text === 'Sky Tower');
  // A closed function says so, and neither asks to build nor tells a state of the day.
  expect(tower?.tm('desc').text).toBe('未开启');
});

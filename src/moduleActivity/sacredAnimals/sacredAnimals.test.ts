/*
 * Plays the animal board against a test server, tapping the real buttons and reading the views.
 * Before each test a new game starts and `visit` opens the page, which sets `hub` and `page` for
 * the helpers. `own` sets the badges and `answerWith` fixes the outcome of a draw, so that the
 * tests can follow lines and prizes. They cover the order of prizes, the cost in badges, boards
 * that disagree with the server, and interruptions during a draw.
 */
import { beforeEach, expect, it } from 'vitest';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelActivity } from '../activity/PanelActivity';
import { PanelSacredAnimalDrawReward } from './PanelSacredAnimalDrawReward';
import { PanelSacredAnimalDrawTask } from './PanelSacredAnimalDrawTask';
import type { TabSacredAnimalDraw } from './TabSacredAnimalDraw';

const BADGE = 501_014;
const CELLS = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const;

let game: Player;
let hub: PanelActivity;
let page: TabSacredAnimalDraw;
beforeEach(async () => {
  game = await enterGame();
  await visit();
});

/**
 * Also used in the middle of a test, after the hub has been closed: `page` must then point to the
 * new tab, or the helpers would look at the destroyed one.
 */
async function visit(): Promise<void> {
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabSacredAnimalDraw');
  hub = await panel(PanelActivity);
  page = hub.getRunningGameTab() as TabSacredAnimalDraw;
  await settled();
}

/**
 * Sets the number and doesn't add to it: `own(7)` after `own(10)` leaves 7.
 */
async function own(number: number): Promise<void> {
  game.player.put('CmdItem', { refId: BADGE, number }, BADGE);
  await settled();
}

/** The server's board becomes one of kylins and dragons, in which the given lines are complete. */
function answerWith(...lines: { readonly tlIndex: number[]; readonly rewardId: number }[]): void {
  // The whole board comes back whichever tile was tapped: animal 1 on cells 1 to 3 and animal 2 on
  // 4 to 9.
  game.server.answers.CmdSacredAnimalDrawOpenReqMsg = () => ({
    tlCmdSacredAnimalDraw: CELLS.map((index) => ({ index, animal: index < 4 ? 1 : 2 })),
    tlCmdSacredAnimalDrawLine: lines,
  });
}

const top = { tlIndex: [1, 2, 3], rewardId: 1 };
const middle = { tlIndex: [4, 5, 6], rewardId: 2 };

const prize = (): PanelSacredAnimalDrawReward | undefined => FW.GamePanelMgr.getGamePanelByClass(PanelSacredAnimalDrawReward);
/** Whatever the lines have brought. */
const closePrizes = (): Promise<void> =>
  until(() => {
    // Repeated until the page has stopped playing, since a further prize may open after one is
    // closed.
    void prize()?.closePanel();
    return !page.com.tmc('表现中').isOn;
  });
const requests = (): number => game.server.received.filter((name) => name === 'CmdSacredAnimalDrawOpenReqMsg').length;

it('shows one line after the other, and takes no taps until the last prize is closed', async () => {
  await own(20);
  answerWith(top, middle);
  await tap(page.com, '按钮_全部开启');
  await advance(300);
  // Tapped while the first line is still being shown. The last expectation proves that no reset
  // was sent.
  await tap(page.com, '按钮_免费重置');
  const names = [];
  for (const line of ['line0', 'line1'] as const) {
    const shown = await panel(PanelSacredAnimalDrawReward);
    names.push(shown.com.tm('文本_标题').text);
    expect(page.com.tm(line).tmc('亮').isOn).toBe(true);
    await tap(shown.com, '按钮_确定');
    // Without this wait the next round could pick up the same panel again and read its title
    // twice.
    await until(() => prize() !== shown);
  }
  expect([names, game.server.received.includes('CmdSacredAnimalDrawResetReqMsg')]).toEqual([
    ['Three Dragons', 'Three of a Kind'],
    false,
  ]);
  await until(() => !page.com.tmc('表现中').isOn);
});

it('uncovers with the badges that there are, and covers a full board for nothing', async () => {
  await own(10);
  await tap(page.com, '组件_神兽拼图_项5');
  await settled();
  await tap(page.com, '组件_神兽拼图_项5');
  // The second tap hits an open tile: it sends nothing and costs nothing, so one request is
  // counted and 10 - 1 = 9 badges are left.
  expect([requests(), page.com.tm('文本_拥有').text]).toEqual([1, 'x9']);
  // Eight tiles are still covered, one more than there are badges, so the tip appears in place of
  // a draw. Its cancel button leads to the shop.
  await own(7);
  await tap(page.com, '按钮_全部开启');
  await tap((await panel(PanelTip)).com, '按钮_取消');
  await panel('PanelSacredAnimalDrawBuy');
  await FW.GamePanelMgr.removeGamePanelByName('PanelSacredAnimalDrawBuy');
  expect(requests()).toBe(1);
  // Exactly as many as there are covered tiles, which is enough.
  await own(8);
  await tap(page.com, '按钮_全部开启');
  await closePrizes();
  await tap(page.com, '按钮_免费重置');
  await settled();
  expect(CELLS.some((cell) => page.com.tm(`组件_神兽拼图_项${cell}`).tmc('翻开').isOn)).toBe(false);
});

it('covers tiles of which the server tells nothing, and lists tasks that it does not name', async () => {
  const { answers, misbehaviour } = game.server;
  misbehaviour.late = true;
  await own(5);
  await tap(page.com, '组件_神兽拼图_项5');
  await settled();
  expect(page.com.tm('文本_拥有').text).toBe('x4');
  // The answer knows nothing of tile 5, which is open on the page, so the update has to cover it.
  answers.CmdSacredAnimalDrawInfoReqMsg = () => ({
    canResetTimes: 1,
    tlCmdSacredAnimalDraw: [],
    tlCmdSacredAnimalDrawLine: [],
  });
  await page.updateView();
  await settled();
  await tap(page.com, '组件_神兽拼图_项5');
  await settled();
  // The second request shows that tile 5 could be uncovered again.
  expect(requests()).toBe(2);
  answers.CmdSacredAnimalDrawTaskInfoReqMsg = () => ({
    buyNum: 0,
    tlCmdTaskSacredAnimalDraw: [2, 99].map((refId) => ({ refId, tlCmdTaskCondition: [], cmdTaskStatusEnum: 1 })),
  });
  await tap(page.com, '按钮_获取弹药');
  const { com } = await panel(PanelSacredAnimalDrawTask);
  await settled();
  const list = com.tm('list');
  const first = list.itemAt(0) as ViewAt<'ui://activitySacredAnimalDraw/组件_神兽拼图_任务'>;
  expect([list.numItems, first.tmc('状态').selectedPage, first.tm('文本_任务进度').text]).toEqual([7, '未领取', '0/10']);
});

it.each([
  { what: 'a refusal', happens: async () => void (game.server.misbehaviour.refuse = undefined) },
  { what: 'midnight', happens: async () => Game.dispatchEvent(EventCenterEventType.theNextDay) },
  {
    what: 'another page',
    async happens() {
      // The page goes away during the draw, yet the prize is still expected to open.
      await hub.closePanel();
      await tap((await panel(PanelSacredAnimalDrawReward)).com, '按钮_确定');
      await visit();
    },
  },
])('works on after $what in the middle of a draw', async ({ happens, what }) => {
  await own(20);
  answerWith(top);
  // Set before the tap, so that the draw itself is refused; `happens` lifts it again for the later
  // one.
  if (what === 'a refusal') game.server.misbehaviour.refuse = { name: 'CmdSacredAnimalDrawOpenReqMsg', content: 'No' };
  await tap(page.com, '组件_神兽拼图_项1');
  await advance(200);
  await happens();
  await closePrizes();
  // The server knows nothing of what it has told above
  await page.updateView();
  await tap(page.com, '组件_神兽拼图_项9');
  await settled();
  // One request for tile 1, counted even when refused, and one for tile 9. The second could not
  // have been sent if the page were still stuck in the first draw.
  expect(requests()).toBe(2);
});

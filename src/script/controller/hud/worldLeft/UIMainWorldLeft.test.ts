/*
 * Runs the left side of the world screen against a local test server and checks what it shows and
 * which requests it causes. A test puts records into the player's store on the server side, lets
 * time pass so that they reach the client and are drawn, and then reads pages, texts and positions
 * from the view. beforeEach enters a new world for each test and sets the shared client and left,
 * which the helpers below rely on. Taps go through the real panels; a few tests replace single
 * model answers to fix a condition.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { now } from '../../../../../localserver/protocol';
import { advance, tap, until } from '../../../../../tests/kit';
import { panel } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { enterWorld } from '../../../../../tests/kit/world';
import { FW } from '../../../../framework/FW';
import { GamePanel } from '../../../../framework/gsm/GamePanel';
import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { PanelTip } from '../../tip/boxes/PanelTip';
import { MarchQueueTipsType } from '../hud';
import { PanelMarchSpeedUp } from '../march/PanelMarchSpeedUp';
import { UIMainWorldLeft } from './UIMainWorldLeft';

const { collect, major_city_defend, march_back, march_mass, march_to, wait_mass } = CmdMarchStatus;
/**
 * The refId under which the speed-up test gives the player one item.
 */
const HORSESHOE = 501_003;

/**
 * A full-screen panel without a component of its own; it merely covers the view in the last test.
 */
class PanelCovering extends GamePanel {
  static override readonly __cname = 'PanelCovering';
  override notLoadCom = true;
  override isFull = true;
  getComUrl(): undefined {}
  init(): void {}
}

let client: Player;
let left: UIMainWorldLeft;

beforeEach(async () => {
  client = await enterWorld();
  left = FW.GameUIMgr.getGameUI(UIMainWorldLeft)!;
  // Waits for three cache subscriptions, so that records put by a test find the client listening.
  await until(() => client.server.received.filter((name) => name === 'CmdCacheSubReqMsg').length >= 3);
  await advance(100);
});

const to = { toX: 110, toY: 180, toType: 201 };
/**
 * A march of ten fields in a straight line, from x 100 to 110. Status and id are left to the
 * caller.
 */
const base = { fromX: 100, fromY: 180, ...to, speedUpTimes: 0, marchSkin: 0, relationType: 1, tlCmdMarchFormation: [] };

/**
 * By default a march is halfway through 200 seconds, so 100 seconds remain. The caller's fields
 * are spread last and override these. The wait at the end lets the view redraw before a test reads
 * it.
 */
async function send(march: Partial<CmdMarch> & { id: number }): Promise<void> {
  const playerId = client.player.role!.id;
  const times = { startTime: now() - 100, endTime: now() + 100 };
  client.player.put('CmdMarch', { ...base, playerId, ...times, ...march }, march.id);
  await advance(600);
}

/**
 * Undefined when the list has no such row, despite the cast; the last test relies on that.
 */
const row = (index = 0) => left.com.tm('组件_行军队列').itemAt(index) as ViewAt<'ui://worldMinMap/组件_世界左UI_行军'>;
/**
 * The three pages in a fixed order: state, rally, button. The expected arrays below follow it.
 */
const pagesOf = (view: ReturnType<typeof row>) =>
  (['状态', '集结', '显示按钮'] as const).map((name) => view.tmc(name).selectedPage);

it("shows a rally's march to its members, and calls back their own", async () => {
  // March 7 belongs to another player and leads the rally; march 8 is the player's own and points
  // to it through massMarchId.
  await send({ id: 7, playerId: 5n, cmdMarchStatus: march_mass, toX: 140, toY: 150, leaguemassId: 3 });
  await send({ id: 8, cmdMarchStatus: march_mass, massMarchId: 7, leaguemassId: 3 });
  // The place is that of march 7, 140 and 150, not the 110 and 180 that march 8 carries from base.
  expect([...pagesOf(row()), row().tm('文本_坐标x').text, row().tm('文本_坐标y').text]).toEqual([
    '攻',
    '队员出发',
    '召回',
    '140',
    '150',
  ]);
  await tap(row(), '按钮_透明加速');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => row().tmc('状态').selectedPage === '返回');
  // The request names the rally and the player's own march, 8, rather than the leading one.
  expect(client.server.lastRequest('CmdLeagueMassCallBackReqMsg')).toEqual({ leagueMassId: 3, marchId: 8 });
});

it('opens nothing for a march that has left its rally before it was called back', async () => {
  await send({ id: 7, playerId: 5n, cmdMarchStatus: march_mass });
  await send({ id: 8, cmdMarchStatus: march_mass, massMarchId: 7 });
  await tap(row(), '按钮_透明加速');
  const { com } = await panel(PanelTip);
  // The march disappears while the question is still open, so the confirmation meets a march that
  // no longer exists.
  client.player.remove('CmdMarch', { id: 8 }, 8);
  await advance(600);
  await tap(com, '按钮_确定');
  await advance(600);
  expect(FW.GamePanelMgr.isNoPanel()).toBe(true);
});

// shows lists state, rally and button page as pagesOf returns them, and bar is value divided by
// max. The default times explain 0.5 and 00:01:40: 100 of 200 seconds have passed and 100 remain.
// A targetMarchId takes away the speed-up button, and a massMarchId turns '撤回' into '召回' and
// empties the time.
it.each([
  { what: 'on its way', march: { cmdMarchStatus: march_to }, shows: ['攻', '无', '加速'], bar: 0.5, time: '00:01:40' },
  {
    what: 'to a robbery',
    march: { cmdMarchStatus: march_to, targetMarchId: 4 },
    shows: ['攻', '无', '否'],
    bar: 0.5,
    time: '00:01:40',
  },
  { what: 'its own rally', march: { cmdMarchStatus: wait_mass }, shows: ['攻', '等', '撤回'], bar: 1, time: '00:01:40' },
  { what: 'another rally', march: { cmdMarchStatus: wait_mass, massMarchId: 4 }, shows: ['攻', '等', '召回'], bar: 1, time: '' },
  {
    what: 'a stronghold',
    march: { cmdMarchStatus: major_city_defend, worldZoneId: 4 },
    shows: ['驻守', '无', '放弃'],
    bar: 1,
    time: '',
  },
])('tells what a march does: $what', async ({ march, shows, bar, time }) => {
  vi.spyOn(Game.ModelMgr.ModelCrossService, 'isStateAttack').mockReturnValue(true);
  // No second passes meanwhile
  vi.spyOn(Game.ModelMgr.ModelTime, 'serverTime', 'get').mockReturnValue(now());
  await send({ id: 1, ...march });
  const { max, value } = row().tm('组件_进度条');
  expect([...pagesOf(row()), row().tm('title').text]).toEqual([...shows, time]);
  // One digit of precision accepts a difference below 0.05.
  expect(value / max).toBeCloseTo(bar, 1);
});

it('calls an army back, which comes home', async () => {
  // Three fields from home keep the way back short, and the distant end keeps the collecting from
  // finishing by itself.
  await send({ id: 1, cmdMarchStatus: collect, toX: 103, endTime: now() + 5000 });
  expect(left.com.tm('文本_队列数量').text).toBe('1/1');
  await tap(row(), '按钮_透明加速');
  await until(() => row().tmc('状态').selectedPage === '返回');
  // The count drops only once the army is home; while it returns, its row is still there.
  await until(() => left.com.tm('文本_队列数量').text === '0/1');
});

it("ends the player's own rally once he is sure", async () => {
  await send({ id: 1, cmdMarchStatus: wait_mass, leaguemassId: 3, toX: 103 });
  await tap(row(), '按钮_透明加速');
  const { com } = await panel(PanelTip);
  // Opening the question alone must not change the march.
  expect(row().tmc('状态').selectedPage).toBe('攻');
  await tap(com, '按钮_确定');
  await until(() => row().tmc('状态').selectedPage === '返回');
});

it('makes a march faster by items and then for diamonds, until it is there', async () => {
  client.server.misbehaviour.late = true;
  // One item and 50 diamonds: enough for one use of the item and one payment of 30.
  client.player.put('CmdItem', { refId: HORSESHOE, number: 1 }, HORSESHOE);
  client.player.put('CmdPlayer', { diamond: 50 });
  await send({ id: 1, cmdMarchStatus: march_to, endTime: now() + 40 });
  await tap(row(), '按钮_透明加速');
  const { com } = await panel(PanelMarchSpeedUp);
  const page = com.tmc('有加速道具');
  expect([page.selectedPage, com.tm('按钮_加速1', 'title').text]).toEqual(['是', '使用']);
  await tap(com, '按钮_加速1');
  // The only item is used up, so the panel turns to its page for diamonds, and the same button now
  // costs 30.
  await until(() => page.selectedPage === '否');
  expect([com.tm('按钮_加速1', 'title').text, com.tm('文本_消耗1').text]).toEqual(['加速', '30']);
  await tap(com, '按钮_加速1');
  await until(() => client.player.store.get('CmdPlayer')!.diamond === 20);
  const { cmdMarchStatus, endTime } = client.player.store.get('CmdMarch', '1')!;
  // 40 seconds were left at the start; after both speed-ups fewer than 11 remain, and the march is
  // still on its way out.
  expect([cmdMarchStatus, endTime - now() < 11]).toEqual([march_to, true]);
  // It turns round and can be made faster still, until it is home
  await until(() => client.player.store.get('CmdMarch', '1')!.cmdMarchStatus === march_back);
  // The panel has to survive the change from marching out to marching back, and closes only when
  // the march is removed.
  expect(FW.GamePanelMgr.getGamePanelByClassName('PanelMarchSpeedUp')).toBeDefined();
  client.player.remove('CmdMarch', { id: 1 }, 1);
  await until(() => !FW.GamePanelMgr.getGamePanelByClassName('PanelMarchSpeedUp'));
});

it('tells the server once that the extra march is over, also while the list is closed', async () => {
  const { server, player } = client;
  // The buff behind the extra march runs out after three seconds, well within the six that pass
  // below while the view is hidden.
  const buff = { buffKey: '2_1', type: 2, subType: 1, endTime: now() + 3, effect: [] };
  player.put('CmdBuff', buff, '2_1');
  player.put('CmdMarchQueue', { maxQueue: 3 });
  await advance(600);
  expect([left.com.tmc('额外队列倒计时').selectedPage, left.com.tm('文本_队列数量').text]).toEqual(['是', '0/3']);
  await tap(left.com, '按钮_出征显示');
  // Folding the list also puts away the countdown.
  expect(left.com.tmc('额外队列倒计时').selectedPage).toBe('否');
  left.setVisible(false);
  await advance(6000);
  // Exactly one message: none would mean that the hidden view missed the end, more that it
  // repeated itself.
  expect(server.received.filter((name) => name === 'CmdBuffOverReqMsg')).toHaveLength(1);
  left.setVisible(true);
  await until(() => left.com.tm('文本_队列数量').text === '0/1');
});

// At level 29 the month card is offered first and, once owned, the task token. At level 30 with
// one queue, tech comes first; with two it is the card, and with three and the card owned it is
// the token. When the card and the pass are both owned, tech is offered again.
it.each([
  { level: 29, queues: 2, hasCard: false, offer: MarchQueueTipsType.MONTH_CARD },
  { level: 29, queues: 2, hasCard: true, offer: MarchQueueTipsType.TASK_TOKEN },
  { level: 30, queues: 1, hasCard: false, offer: MarchQueueTipsType.TECH },
  { level: 30, queues: 2, hasCard: false, offer: MarchQueueTipsType.MONTH_CARD },
  { level: 30, queues: 3, hasCard: true, offer: MarchQueueTipsType.TASK_TOKEN },
  { level: 30, queues: 3, hasCard: true, hasPass: true, offer: MarchQueueTipsType.TECH },
])('offers one more march: %j', async ({ level, queues, hasCard, hasPass = false, offer }) => {
  const { player, server } = client;
  const token = server.answers.CmdTaskTokenRewardInfoReqMsg!({}, player);
  // Keeps the server's usual answer and replaces just the buy field, so the rest of the token
  // stays plausible.
  server.answers.CmdTaskTokenRewardInfoReqMsg = () => ({ cmdTaskPlayerToken: { ...token.cmdTaskPlayerToken, buy: hasPass } });
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(true);
  vi.spyOn(Game.ModelMgr.ModelRecharge, 'getHaveMonthCard').mockReturnValue(hasCard);
  const open = vi.spyOn(Game.CtrlMgr.CtrlUI, 'showPanelOpenMarchQueue').mockResolvedValue(undefined);
  player.put('CmdPlayer', { level });
  player.put('CmdMarchQueue', { maxQueue: queues });
  await advance(600);
  await tap(left.com, '按钮_添加队列');
  // The offer is worked out asynchronously after the tap, so the call is awaited before its
  // argument is compared.
  await until(() => !!open.mock.lastCall);
  expect(open.mock.lastCall).toEqual([offer]);
});

it('flies the dragon along its lines, one after the other', async () => {
  const line = { startPoint: { x: 0, y: 0 }, endPoint: { x: 160, y: 320 } };
  // Only the second and fourth lines are filled, so the search has to pass over the missing ones.
  // The fourth flies the same way back and starts in the second that the other ends.
  client.player.put('CmdTreasure', {
    secondCmdTreasureMarchLine: { ...line, startTime: now() - 5, endTime: now() + 5 },
    fourthCmdTreasureMarchLine: {
      startPoint: line.endPoint,
      endPoint: line.startPoint,
      startTime: now() + 5,
      endTime: now() + 9,
    },
  });
  const radar = left.com.tm('组件_雷达');
  const dragon = () => radar.children.find(({ resourceObjName }) => resourceObjName === '组件_雷达巨龙');
  await until(() => !!dragon());
  // Half of the way to the middle of the world
  expect([dragon()!.x / radar.width, dragon()!.y / radar.height, dragon()!.rotation]).toEqual([
    expect.closeTo(0.25, 1),
    expect.closeTo(0.25, 1),
    0,
  ]);
  // On the way back y decreases, which turns the dragon by half a circle; the sign of 180 does not
  // matter.
  await until(() => Math.abs(dragon()!.rotation) === 180);
  await until(() => !dragon());
});

it('marks treasure boxes for as long as they are there', async () => {
  const radar = left.com.tm('组件_雷达');
  // Looks the markers up again at each call, since they come and go with the cache.
  const boxes = () =>
    radar.children.filter(({ resourceObjName }) => resourceObjName === '组件_空投') as ViewAt<'ui://worldMinMap/组件_空投'>[];
  client.player.put('CmdTreasureBox', { x: 9, y: 9, gridId: 1, status: 1 }, 1);
  client.player.put('CmdTreasureBox', { x: 90, y: 90, gridId: 2, status: 2 }, 2);
  await advance(600);
  expect(boxes().map((box) => box.tmc('状态').selectedPage)).toEqual(['可领取', '被领取']);
  // The transition started when a box is added has to be over by now.
  expect(boxes().some((box) => box.getTransition('t0').playing)).toBe(false);
  client.player.remove('CmdTreasureBox', { gridId: 1 }, 1);
  await advance(600);
  // Only the box that was removed loses its marker; the other keeps its state.
  expect(boxes().map((box) => box.tmc('状态').selectedPage)).toEqual(['被领取']);
});

it("gives up works on the map, and hides them while another server's world is shown", async () => {
  // Subscribed here first, so that the record put below reaches the client.
  await Game.AppNetwork.send('CmdCacheSubReqMsg', { tlCacheSubEnum: [52] });
  // Building ended five seconds ago and protection lasts 100 more, so the row is in its second
  // span.
  const times = { buildStartTime: now() - 9, buildEndTime: now() - 5, defendEndTime: now() + 100 };
  client.player.put('CmdWorldResBuilding', { worldType: 301, x: 96, y: 190, ...times }, 301);
  await advance(600);
  const shown = left.com.tmc('资源设施');
  // The works stay in the cache throughout; only the answer about the shown world changes, so
  // hiding and showing again are due to it alone.
  const home = vi.spyOn(Game.ModelMgr.ModelCrossService, 'isServerSameMyWorldBuild', 'get').mockReturnValue(false);
  await advance(600);
  expect(shown.selectedPage).toBe('no');
  home.mockReturnValue(true);
  await until(() => shown.selectedPage === 'yes');
  const works = left.com.tm('组件_资源设施', 'list').itemAt(0) as ViewAt<'ui://worldMinMap/组件_世界左UI_设施'>;
  await tap(works, '按钮_操作');
  const { com } = await panel(PanelTip);
  expect(com.tm('组件_内容', '文本_提示内容').text).toContain('Gold Workshop');
  await tap(com, '按钮_确定');
  await until(() => shown.selectedPage === 'no');
});

it('goes where the small map is tapped, with the frame', async () => {
  const radar = left.com.tm('组件_雷达');
  const frame = radar.tm('范围');
  await tap(radar, 't5');
  await advance(100);
  // The frame's middle is compared, because its corner depends on the size of the screen.
  expect([frame.x + frame.width / 2, frame.y + frame.height / 2].map(Math.round)).toEqual([
    Math.round(radar.width / 2),
    Math.round(radar.height / 2),
  ]);
  await tap(radar, '自己');
  await advance(100);
  // Two pixels of tolerance cover the rounding down of the frame's size.
  expect(Math.abs(frame.x + frame.width / 2 - radar.tm('自己').x)).toBeLessThan(2);
});

it('shows at once what has happened below a full screen', async () => {
  await FW.GamePanelMgr.addGamePanel(PanelCovering);
  await advance(100);
  expect(left.container.reallyShown).toBe(false);
  await send({ id: 9, cmdMarchStatus: march_to, toX: 123 });
  // While covered, the view does not draw the new march, although it has arrived.
  expect(row()).toBeUndefined();
  await FW.GamePanelMgr.removeGamePanelByClass(PanelCovering);
  // Much shorter than the 600 that send waits, so the row must come from a redraw on being
  // uncovered, not from a later regular one.
  await advance(50);
  expect(row().tm('文本_坐标x').text).toBe('123');
});

import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../../tests/kit';
import { panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { enterWorld, worldPoint } from '../../../../tests/kit/world';
import { FW } from '../../../framework/FW';
import { CmdMarchStatus } from '../../../netProto/CmdInterface';
import type { CmdResFieldCollect } from '../../../netProto/messages';
import { PanelTip } from '../../../script/controller/tip/boxes/PanelTip';
import { PanelMainInvestigation } from '../../../script/controller/hud/march/PanelMainInvestigation';
import { PanelDefendInfoResfield } from '../../../script/controller/worldCommon/garrison/PanelDefendInfoResfield';
import { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { serverNow } from '../../../script/utils/serverCalendar';
import type { Component } from '../../../uikit';
import { PanelWorldResourceInfo } from './PanelWorldResourceInfo';
import { PanelWorldResourceInfoBuild } from './PanelWorldResourceInfoBuild';
import { PanelWorldResourceInfoBuild1 } from './PanelWorldResourceInfoBuild1';
import { PanelWorldResourceSoldierDetail } from './PanelWorldResourceSoldierDetail';

const OIL = 501;
const OTHER = 9n;
const [X, Y] = [7, 9];

let client: Player;
let me: bigint;
let marches: unknown[][];
beforeEach(async () => {
  client = await enterWorld();
  me = client.player.role!.id;
  client.player.put('CmdPlayer', { level: 20, stamina: 50 });
  await settled();
  marches = [];
  const CtrlBattle = (await Game.CtrlMgr.getCtrlBattle())!;
  vi.spyOn(CtrlBattle, 'showPanelWorldMarch').mockImplementation(async (...march) => void marches.push(march));
});

/** Taps a field, of which the server tells this. */
function open(collect: Partial<CmdResFieldCollect>, extension: object = {}): void {
  const worldItem = new WorldItem();
  worldItem.setCmdWorldPoint(worldPoint(OIL, X, Y, {}, ['CmdWorldResFieldExtend', extension]));
  client.server.answers.CmdWorldResFieldInfoReqMsg = () => ({ cmdResFieldCollect: { product: '3600', ...collect } });
  void Game.CtrlMgr.CtrlWorld!.checkShowPanelWorldResourceInfo({ minX: 200, minY: 700, maxX: 300, maxY: 800, worldItem });
}

const isScouting = (): boolean => !!FW.GamePanelMgr.getGamePanelByClass(PanelMainInvestigation);

const ada = (level: number) => ({ id: OTHER, name: 'Ada', level, img: '', gender: 2 });

const put = (id: number, cmdMarchStatus: CmdMarchStatus): void => {
  const way = { fromX: 1, fromY: 1, toX: X, toY: Y, toType: OIL, startTime: serverNow(), endTime: serverNow() + 99 };
  client.player.put('CmdMarch', { id, playerId: me, cmdMarchStatus, ...way }, id);
};

it('sends an army to a free field without asking for stamina', async () => {
  client.player.put('CmdPlayer', { stamina: 0 });
  open({ status: 0 });
  const body = (await panel(PanelWorldResourceInfo)).com.tm('组件_弹窗');
  expect([body.tmc('采集状态').selectedPage, body.tmc('建造').selectedPage]).toEqual(['空闲', 'no']);
  expect([body.tm('文本_产量').text, body.tm('组件_获得', 'list').numItems]).toEqual(['3600', 1]);
  await tap(body, '按钮_采集');
  await until(() => FW.GamePanelMgr.isNoPanel());
  expect(marches).toMatchObject([[X, Y, OIL, false, undefined, {}]]);
});

it('is noted with the level that its card tells', async () => {
  const favorites = (await Game.CtrlMgr.getCtrlFavorites())!;
  const note = vi.spyOn(favorites, 'showPanelFavoritesOperateByWordItem').mockResolvedValue();
  open({ status: 0 });
  const body = (await panel(PanelWorldResourceInfo)).com.tm('组件_弹窗');
  const told = body.tm('文本_名字').text;
  await tap(body, '按钮_收藏');
  await until(() => note.mock.calls.length > 0);
  expect([note.mock.calls[0]![2] > 1, told]).toEqual([true, expect.stringMatching(`Lv. ${note.mock.calls[0]![2]}$`)]);
});

it('follows what the own army gathers, shows who is there and calls the right one back', async () => {
  put(4, CmdMarchStatus.march_back);
  put(5, CmdMarchStatus.collect);
  await settled();
  const times = { curProduct: '5', totalProduct: '8', collectEndTime: serverNow() + 60 };
  open({ status: 2, cmdBasePlayer: { ...ada(20), id: me } as never, ...times });
  const body = (await panel(PanelWorldResourceInfo)).com.tm('组件_弹窗');
  const progress = body.tm('组件_进度');
  expect(progress.tm('文本_进度').text).toMatch(/^[67]\/8$/);
  await until(() => progress.tm('文本_进度').text === '8/8');
  expect(progress.tm('组件_进度条').value).toBe(1);
  client.server.answers.CmdMarchDetailReqMsg = () => ({
    tlCmdMarchSoldierInfo: [{ refId: 200_001, num: 7 }],
    tlCmdMarchHeroInfo: [{ refId: 1_200_003, level: 3, star: 1 }],
  });
  await tap(body, '按钮_出征详情');
  const detail = await panel(PanelWorldResourceSoldierDetail);
  await until(() => detail.com.tm('list').numItems === 2);
  const cells = detail.com.tm('list').children as Component[];
  expect(cells.map((cell) => cell.getController('类型')!.selectedPage)).toEqual(['英雄', '士兵']);
  expect(texts(cells[1]!)).toContain('7');
  await detail.closePanel();
  client.server.answers.CmdMarchMidwayReturnReqMsg = () => ({});
  await tap(body, '按钮_撤回');
  await until(() => FW.GamePanelMgr.isNoPanel());
  expect(client.server.lastRequest('CmdMarchMidwayReturnReqMsg')).toEqual({ id: 5, midX: X, midY: Y });
});

it('attacks whoever gathers there, and shows against whom', async () => {
  open({ status: 3, cmdBasePlayer: ada(20) as never });
  await tap((await panel(PanelWorldResourceInfo)).com.tm('组件_弹窗'), '按钮_攻击');
  await until(() => FW.GamePanelMgr.isNoPanel());
  expect(marches[0]![5]).toMatchObject({ isLoadPlayer: true, cmdGameExtend: { cmdBasePlayer: { name: 'Ada' } } });
});

it.each([
  { level: 29, scouts: true },
  { level: 30, scouts: false },
])('scouts an enemy of level $level: $scouts', async ({ level, scouts }) => {
  client.server.answers.CmdMarchInvestigationReqMsg = () => ({});
  open({ status: 3, cmdBasePlayer: ada(level) as never });
  const body = (await panel(PanelWorldResourceInfo)).com.tm('组件_弹窗');
  expect(body.tm('按钮_侦查').greyed).toBe(!scouts);
  await tap(body, '按钮_侦查');
  await settled();
  expect(isScouting()).toBe(scouts);
  expect(client.tips).toEqual(scouts ? [] : ['等级差距大于等于10级，无法侦查']);
});

it('builds where the player has learned it, once he knows the price', async () => {
  const talent = Game.RefMgr.RefConductTalentByKey.getData('oil_build')!.id;
  vi.spyOn(Game.CtrlMgr.CtrlCondition, 'checkLimit').mockResolvedValue(false);
  await Game.ModelMgr.ModelCommandCollege.initCache();
  client.player.put('CmdConduct', { jobId: 2 });
  client.player.put('CmdConductTalent', { refId: talent, level: 2 }, talent);
  await settled();
  client.server.answers.CmdWorldResBuildingBuildReqMsg = () => ({});
  open({ status: 0 });
  await tap((await panel(PanelWorldResourceInfo)).com.tm('组件_弹窗'), '按钮_建造');
  const { com } = await panel(PanelTip);
  expect(com.tm('组件_内容', '文本_提示内容').text).toBe('建造Oil Workshop需要消耗Gold，并且需要200K才能建造完成，确定建造吗');
  await tap(com, '按钮_确定');
  await until(() => FW.GamePanelMgr.isNoPanel());
  expect(client.server.lastRequest('CmdWorldResBuildingBuildReqMsg')).toEqual({ x: X, y: Y, operateType: 0 });
});

// ---- Works ----

const LEAGUE = 5n;
const HOUR = 3600;

it.each([
  { whose: 'his own, unfinished', builder: undefined, ends: HOUR, page: '放弃' },
  { whose: 'those of a friend, unfinished', builder: OTHER, leagueId: LEAGUE, ends: HOUR, page: '空' },
  { whose: 'those of a stranger, unfinished', builder: OTHER, ends: HOUR, page: '空' },
  { whose: 'those of a stranger', builder: OTHER, ends: -HOUR, page: '攻击' },
  { whose: 'his own', builder: undefined, ends: -HOUR, state: '自己' },
  { whose: 'those of a friend', builder: OTHER, leagueId: LEAGUE, ends: -HOUR, state: '其他' },
])('shows a player works: $whose', async ({ builder = me, ends, leagueId = 0n, page, state }) => {
  client.player.put('CmdPlayerLeagueInfo', { leagueId: LEAGUE });
  await settled();
  const times = { buildEndTime: serverNow() + ends, defendEndTime: serverNow() + 2 * HOUR };
  open({ cmdBasePlayer: ada(3) as never, durability: 90 }, { buildPlayerId: builder, leagueId, ...times });
  if (page) {
    const body = (await panel(PanelWorldResourceInfoBuild)).com.tm('组件_弹窗');
    expect([body.tmc('操作').selectedPage, body.tm('文本_耐久').text]).toEqual([page, '90']);
  } else {
    const body = (await panel(PanelWorldResourceInfoBuild1)).com.tm('组件_弹窗');
    expect([body.tm('组件_按钮').tmc('状态').selectedPage, body.tm('组件_获得').visible]).toEqual([state, true]);
  }
});

it('shows the finished works as soon as they are, and no scouts any more', async () => {
  client.server.answers.CmdMarchInvestigationReqMsg = () => ({});
  const times = { buildEndTime: serverNow() + 2, defendEndTime: serverNow() + HOUR };
  open({ cmdBasePlayer: ada(3) as never }, { buildPlayerId: me, leagueId: 0n, ...times });
  const card = await panel(PanelWorldResourceInfoBuild);
  card['onClickInvestigation']();
  await until(isScouting);
  await panel(PanelWorldResourceInfoBuild1);
  await settled();
  expect([isScouting(), !!FW.GamePanelMgr.getGamePanelByClass(PanelWorldResourceInfoBuild)]).toEqual([false, false]);
});

it('has one army gather in works of a kind, beside those of friends', async () => {
  const times = { buildEndTime: 1, defendEndTime: serverNow() + HOUR };
  const works = (): void => open({ cmdBasePlayer: ada(3) as never }, { buildPlayerId: me, leagueId: 0n, ...times });
  works();
  await tap((await panel(PanelWorldResourceInfoBuild1)).com.tm('组件_弹窗', '组件_按钮'), '按钮_采集');
  await until(() => FW.GamePanelMgr.isNoPanel());
  expect(marches).toMatchObject([[X, Y, OIL, false, undefined, { sendParamsEx: { cmdMarchType: 6 } }]]);
  put(5, CmdMarchStatus.collect_defend);
  await settled();
  works();
  await tap((await panel(PanelWorldResourceInfoBuild1)).com.tm('组件_弹窗', '组件_按钮'), '按钮_采集');
  client.server.answers.CmdWorldDefendInfoReqMsg = () => ({ tlCmdWorldDefendInfo: [] });
  await tap((await panel(PanelWorldResourceInfoBuild1)).com.tm('组件_弹窗', '组件_按钮'), '按钮_详情');
  const { com } = await panel(PanelDefendInfoResfield);
  expect(com.tm('文本_目标名字').text).toBe('Ada的Oil Workshop');
  await tap(com, '按钮_增援');
  const refusal = '不能采集，你已有队列在相同设施采集';
  expect([marches.length, client.tips]).toEqual([1, [refusal, refusal]]);
});

it('attacks works of strangers, and shows against whom', async () => {
  const times = { buildEndTime: 1, defendEndTime: serverNow() + HOUR };
  open({ cmdBasePlayer: ada(3) as never }, { buildPlayerId: OTHER, leagueId: 0n, ...times });
  await tap((await panel(PanelWorldResourceInfoBuild)).com.tm('组件_弹窗'), '按钮_攻击2');
  await until(() => FW.GamePanelMgr.isNoPanel());
  const against = { isLoadPlayer: true, cmdGameExtend: { cmdBasePlayer: { name: 'Ada' } } };
  expect(marches).toMatchObject([[X, Y, OIL, false, undefined, against]]);
});

import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { advance, expectReport, tap, texts, type } from '../../tests/kit';
import { settled, startGame } from '../../tests/kit/game';
import { storage } from '../engine';
import { FW } from '../framework/FW';
import type { GamePanel } from '../framework/gsm/GamePanel';
import type { CmdIdentityCard, CmdUser } from '../netProto/accounts';
import { AntiAddictionUtil } from './AntiAddictionUtil';
import { PanelAntiAddiction } from './controller/login/PanelAntiAddiction';
import { PanelAntiAddictionTip } from './controller/login/PanelAntiAddictionTip';
import { Game } from './Game';

const NIGHT = '防沉迷规则,晚间22:00到早上8:00禁止登录游戏';
const WEEKDAY = '防沉迷规则,每日累计游戏时长不可超过1.5小时';
const WEEKEND = '防沉迷规则,周末每日累计游戏时长不可超过3小时';

/** Device-local times of May 2030, in seconds; the 15th is a Wednesday, the 18th a Saturday. */
const may = (day: number, hour = 12, minute = 0): number => new Date(2030, 4, day, hour, minute).getTime() / 1000;

/** Papers of somebody who will be so old on the 16th. */
const paper = (years: number): CmdIdentityCard => ({
  identity: '1',
  name: 'Mira',
  onlineTime: 0,
  birthTime: new Date(2030 - years, 4, 16).getTime() / 1000,
});

let minors: AntiAddictionUtil;
let tips: string[];
let serverTime: number;
const sendHttp = vi.fn<(name: string, data: object) => Promise<object | undefined>>();
const exitApp = vi.fn();

beforeEach(async () => {
  ({ tips } = await startGame());
  const { AppNetwork, AppSdk, ModelMgr } = Game;
  minors = AntiAddictionUtil.instance;
  serverTime = may(15);
  sendHttp.mockReset();
  exitApp.mockReset();
  Object.assign(AppNetwork, { sendHttp, isCanSendUnimportance: () => true });
  Object.assign(AppSdk.sdk, { isNeedAntiAddiction: () => true, isCanExitApp: () => true, exitApp });
  vi.spyOn(ModelMgr.ModelTime, 'serverTime', 'get').mockImplementation(() => serverTime);
  onTestFinished(() => minors.removeNotCanLoginTime());
});

const playAs = (id: bigint): void => void (Game.ModelMgr.ModelServer.cmdUser = { id } as CmdUser);

describe('who may play', () => {
  it.each([
    { case: 'before the night', at: may(15, 21, 59) },
    { case: 'at its beginning', at: may(15, 22), refusal: NIGHT },
    { case: 'at its end', at: may(15, 7, 59), refusal: NIGHT },
    { case: 'after it', at: may(15, 8) },
    { case: 'before other hours', at: may(15, 0, 59), hours: [1, 5] },
    { case: 'in other hours', at: may(15, 4, 59), hours: [1, 5], refusal: NIGHT },
    { case: 'after other hours', at: may(15, 5), hours: [1, 5] },
    { case: 'for 1.5 hours', at: may(15), played: 5400 },
    { case: 'for longer', at: may(15), played: 5401, refusal: WEEKDAY },
    { case: 'for 3 hours on a Saturday', at: may(18), played: 10_800 },
    { case: 'for longer on a Saturday', at: may(18), played: 10_801, refusal: WEEKEND },
    { case: 'at 17, with papers', at: may(15, 23), card: paper(18), refusal: NIGHT },
    { case: 'at 18, with papers', at: may(16, 23), card: paper(18), played: 80_000 },
    { case: 'at 18, without a number', at: may(16, 23), card: { ...paper(18), identity: '' }, refusal: NIGHT },
    { case: 'where nobody asks', at: may(15, 23), asks: false },
  ])('$case: $refusal', ({ at, refusal, hours = [], played = 0, card, asks = true }) => {
    Game.AppSdk.sdk.isNeedAntiAddiction = () => asks;
    serverTime = at;
    minors.cmdIdentityCard = card;
    minors.onlineTime = played;
    minors.setNotCanLoginTime1(hours[0]);
    minors.setNotCanLoginTime2(hours[1]);
    expect([minors.antiAddictionCanLogin(), tips]).toEqual([!refusal, refusal ? [refusal] : []]);
  });

  it('keeps changed hours on the device, where one alone counts for nothing', () => {
    const read = (): number[] => {
      Object.assign(AntiAddictionUtil, { hasReadHours: false, notCanLoginTime1: 22, notCanLoginTime2: 8 });
      minors.initNotCanLoginTime();
      return [AntiAddictionUtil.notCanLoginTime1, AntiAddictionUtil.notCanLoginTime2];
    };
    minors.setNotCanLoginTime1(0);
    expect(read()).toEqual([22, 8]);
    minors.setNotCanLoginTime2(6);
    expect(read()).toEqual([0, 6]);
    minors.removeNotCanLoginTime();
    expect([read(), storage.get('antiAddictionNotCanLoginTime1')]).toEqual([[22, 8], undefined]);
  });
});

it.each([
  { case: 'somebody unknown', amount: 1, refusal: '防沉迷规则,没实名认证,不能充值' },
  { case: 'a child of 7', card: paper(8), amount: 1, refusal: '防沉迷规则,年龄少于8岁,不能充值' },
  { case: 'a minor', card: paper(18), amount: 50, total: 199.5 },
  { case: 'a minor', card: paper(18), amount: 51, refusal: '防沉迷规则,8到18岁单次最多50元' },
  { case: 'a minor', card: paper(18), amount: 6, total: 200, refusal: '防沉迷规则,8到18岁每月最多200元' },
  { case: 'a minor', card: paper(18), amount: 6, refusal: '获取充值数据异常' },
  { case: 'an adult', card: paper(19), amount: 5000 },
])('$case pays $amount yuan after $total: $refusal', async ({ card, amount, total, refusal }) => {
  sendHttp.mockResolvedValue(total === undefined ? undefined : { cmdUserRecharge: { rechargeTotal: total } });
  minors.cmdIdentityCard = card;
  expect([await minors.antiAddictionCanPay(amount), tips]).toEqual([!refusal, refusal ? [refusal] : []]);
});

const opened = async <T extends GamePanel>(panelClass: { __cname: string; prototype: T }): Promise<T | undefined> => {
  await settled();
  return FW.GamePanelMgr.getGamePanelByClassName(panelClass.__cname) as T | undefined;
};

it('asks for papers until they are right, or the player keeps them to himself', async () => {
  minors.showAntiAddiction();
  const { com } = (await opened(PanelAntiAddiction))!;
  // Nothing but its buttons closes it
  await tap({ x: 5, y: 5 });
  await tap(com, '按钮_确定');
  await type(com.tm('文本_身份证'), '110101200001011234');
  await tap(com, '按钮_确定');
  await type(com.tm('文本_名字'), 'Mira');
  await tap(com, '按钮_确定');
  expectReport('fail, checkUserIdentityCard');
  expect(minors.isAntiAddictionOK).toBe(false);
  sendHttp.mockResolvedValue({ success: true, cmdIdentityCard: { ...paper(20), onlineTime: 60 } });
  await tap(com, '按钮_确定');
  expect(await opened(PanelAntiAddiction)).toBeUndefined();
  expect(tips).toEqual(['请输入身份证号', '请输入名字', '请输入正确的身份证和名字', '验证成功']);
  expect(minors).toMatchObject({ isAntiAddictionOK: true, onlineTime: 60 });
  expect(minors.isHadCheckAntiAddiction()).toBe(true);
  expect(sendHttp).toHaveBeenLastCalledWith('CmdUserIdentityCardUpadateReqMsg', {
    userId: Game.ModelMgr.ModelServer.cmdUser!.id,
    identity: '110101200001011234',
    name: 'Mira',
    verify: false,
  });

  minors.isAntiAddictionOK = false;
  minors.showAntiAddiction();
  await tap((await opened(PanelAntiAddiction))!.com, '按钮_跳过认证');
  expect([await opened(PanelAntiAddiction), minors.isAntiAddictionOK]).toEqual([undefined, true]);
});

it('shuts the game for a minor whose time is over, until it may go on', async () => {
  const notice = async (): Promise<string[] | undefined> => {
    const panel = await opened(PanelAntiAddictionTip);
    return panel && texts(panel.com);
  };
  sendHttp.mockResolvedValue({ onlineTime: 5401 });
  minors.startUserOnlineUpadate(1000);
  minors.startUserOnlineUpadate(2000);
  await advance(1500);
  expect(sendHttp).not.toHaveBeenCalled();
  await advance(600);
  expect(await notice()).toContain(WEEKDAY);
  minors.stoptUserOnlineUpadate();
  serverTime = may(15, 22);
  minors.checkAndShowPanelAntiAddictionTip();
  expect(await notice()).toContain(NIGHT);
  await tap({ x: 5, y: 5 });
  await tap((await opened(PanelAntiAddictionTip))!.com, '按钮_确定');
  expect([exitApp.mock.calls.length, (await notice())?.length]).toEqual([1, 3]);
  // Another account has played for no time yet
  serverTime = may(16, 8);
  playAs(1002n);
  minors.checkAndShowPanelAntiAddictionTip();
  expect(await notice()).toBeUndefined();
});

it('takes no answer for another account', async () => {
  sendHttp.mockImplementation(async () => {
    playAs(1002n);
    return { success: true, cmdIdentityCard: paper(20) };
  });
  expect(await minors.checkUserIdentityCard('1', 'Mira')).toBe('fail, checkUserIdentityCard');
  expect(minors.isHadCheckAntiAddiction()).toBe(false);
});

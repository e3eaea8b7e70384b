import { beforeEach, expect, it, vi } from 'vitest';
import { tap, until } from '../../tests/kit';
import { enterGame, open, settled } from '../../tests/kit/game';
import type { Player } from '../../tests/kit/game';
import { keyed, Refusal } from '../../localserver/game/requests';
import { celebrateAutumn } from '../../localserver/veteran/harvest';
import { FW } from '../framework/FW';
import { Game } from '../script/Game';
import type { ViewAt } from '../uikit';
import { PanelActivityThanksgiving } from './PanelActivityThanksgiving';
import { SHOVEL, TURKEY_TICKET } from '../../localserver/game/festivals/thanksgiving/goods';

type Field = ViewAt<'ui://activityThanksgiving/组件_感恩节_挖玉米'>;
type Oven = ViewAt<'ui://activityThanksgiving/组件_感恩节_烤火鸡'>;

let client: Player;
beforeEach(async () => {
  client = await enterGame('veteran');
  client.player.change(() => celebrateAutumn(client.player.store));
  await settled();
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
});

const held = (refId: number): number => client.player.store.get('CmdItem', String(refId))?.number ?? 0;
const have = (refId: number, number: number): unknown => client.player.put('CmdItem', { refId, number }, refId);

async function visit<V>(name: string): Promise<V> {
  const hub = await open(PanelActivityThanksgiving, name);
  await until(() => hub.getRunningGameTab()?.className.startsWith(name) === true);
  await settled();
  return hub.getRunningGameTab()!.com as V;
}

const pageOf = (field: Field, plot: 1 | 2 | 3): string => field.tm(`地块${plot}`).tmc('状态').selectedPage;

it('digs one plot at a time, and leaves it whole if that is refused', async () => {
  const field = await visit<Field>('TabThanksgivingMass');
  expect(field.tm('地块4').tmc('浮标').isOn).toBe(true);
  const { answers } = client.server;
  const { CmdActivityThanksgivingExcavateReqMsg } = answers;
  answers.CmdActivityThanksgivingExcavateReqMsg = () => {
    throw new Refusal(keyed('closed'));
  };
  const before = held(SHOVEL);
  await tap(field.tm('地块1'), '按钮_挖掘');
  await tap(field.tm('地块2'), '按钮_挖掘');
  expect([pageOf(field, 1), pageOf(field, 2)]).toEqual(['特效', '可挖']);
  await until(() => pageOf(field, 1) === '可挖');
  answers.CmdActivityThanksgivingExcavateReqMsg = CmdActivityThanksgivingExcavateReqMsg;
  await tap(field.tm('地块1'), '按钮_挖掘');
  await until(() => pageOf(field, 1) === '挖完');
  expect([before - held(SHOVEL), field.tm('地块4').tmc('浮标').isOn]).toEqual([1, false]);
});

it('has dug nothing for whoever leaves before the spade is in', async () => {
  const field = await visit<Field>('TabThanksgivingMass');
  const before = held(SHOVEL);
  await tap(field.tm('地块1'), '按钮_挖掘');
  const hub = FW.GamePanelMgr.getGamePanelByClass(PanelActivityThanksgiving)!;
  hub.swithToTab('TabThanksgivingTurkey');
  await settled();
  hub.swithToTab('TabThanksgivingMass');
  await until(() => pageOf(field, 1) === '可挖');
  expect(held(SHOVEL)).toBe(before);
  await tap(field.tm('地块1'), '按钮_挖掘');
  await until(() => pageOf(field, 1) === '挖完');
});

it('digs up the rest only with a shovel for each plot, and then has a new field for free', async () => {
  have(SHOVEL, 15);
  const field = await visit<Field>('TabThanksgivingMass');
  await tap(field, '按钮_一键挖掘');
  expect([client.tips.at(-1), held(SHOVEL)]).toEqual(['铲子数量不足', 15]);
  have(SHOVEL, 17);
  await tap(field, '按钮_一键挖掘');
  await until(() => pageOf(field, 3) === '挖完');
  expect([held(SHOVEL), field.tm('按钮_刷新土地').tmc('刷新消耗').selectedPage]).toEqual([1, '无']);
  const diamonds = client.player.store.get('CmdPlayer')!.diamond;
  await tap(field, '按钮_刷新土地');
  await until(() => pageOf(field, 3) === '可挖');
  expect(client.player.store.get('CmdPlayer')!.diamond).toBe(diamonds);
});

it('roasts one turkey or as many as there are tickets for, and opens chests in turn', async () => {
  have(TURKEY_TICKET, 4);
  const oven = await visit<Oven>('TabThanksgivingTurkey');
  const chests = () => (oven.tm('list2').children as ViewAt<'ui://async/组件_宝箱_阶段'>[]).map((view) => view.tm('组件_宝箱'));
  const pages = () => chests().map((chest) => chest.tmc('状态').selectedPage);
  expect(pages().slice(0, 4)).toEqual(['已领取', '可领取', '可领取', '未解锁']);
  await tap(oven, '按钮_烤火鸡');
  expect([held(TURKEY_TICKET), oven.tm('文本_火鸡数').text]).toEqual([3, '火鸡积分：170']);
  await tap(oven, '按钮_通用_勾选');
  await tap(oven, '按钮_烤火鸡');
  expect([held(TURKEY_TICKET), oven.tm('文本_火鸡数').text]).toEqual([0, '火鸡积分：200']);
  await tap(oven, '按钮_烤火鸡');
  expect(client.tips.at(-1)).toBe('道具数量不足');
  await tap(chests()[1]!);
  await settled();
  expect(pages().slice(0, 3)).toEqual(['已领取', '已领取', '可领取']);
});

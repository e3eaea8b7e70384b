import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelTip3 } from '../../script/controller/tip/boxes/PanelTip3';
import { Game } from '../../script/Game';
import type { Chance } from '../../script/controller/common/chances';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { Component, ViewAt } from '../../uikit';
import { PanelHeroGet } from './PanelHeroGet';
import { PanelHeroRecruit } from './PanelHeroRecruit';
import { PanelHeroRecruitReward } from './PanelHeroRecruitReward';
import type { TabHeroCommonRecruit } from './TabHeroCommonRecruit';
import type { TabHeroHightRecruit } from './TabHeroHightRecruit';
import type { TabHeroLimitTimeRecruit } from './TabHeroLimitTimeRecruit';

const [TAVERN, ELITE] = [500_406, 500_408];
const [OKORU, HEDDA, NOTES, FRAGMENT] = [1_200_003, 1_200_004, 500_401, 100_000];

let client: Player;
beforeEach(async () => {
  client = await enterGame();
  client.player.put('CmdPlayer', { level: 20, diamond: 5000 });
  await settled();
});

const own = (refId: number, number: number): void => client.player.put('CmdItem', { refId, number }, refId);

async function openTab<T>(name: string): Promise<T> {
  await (await Game.CtrlMgr.getCtrlHero())!.showPanelHeroRecruit(name);
  const window = await panel(PanelHeroRecruit);
  await until(() => window.getRunningGameTab()?.className === name);
  await settled();
  return window.getRunningGameTab() as T;
}

const draws = (): number => client.server.received.filter((name) => name === 'CmdDrawcardActionReqMsg').length;

/** Closes all that a draw has opened above the window. */
async function toWindow(): Promise<void> {
  await settled();
  for (const clazz of [PanelHeroGet, PanelHeroRecruitReward]) await FW.GamePanelMgr.removeGamePanelByClass(clazz);
  await settled();
}

it('asks for diamonds in place of missing tickets, until the player has ticked that away', async () => {
  own(TAVERN, 3);
  const tab = await openTab<TabHeroCommonRecruit>('TabHeroCommonRecruit');
  expect(tab.com.tmc('free1').selectedPage).toBe('yes');
  // A free draw is there, but none for ten
  await tap(tab.com, '组件_英雄_普通招募十次');
  const question = await panel(PanelTip3);
  expect([question.com.tm('资源按钮', '文本_需要数量').text, draws()]).toEqual(['140', 0]);
  await tap(question.com, '按钮_通用_勾选');
  await tap(question.com, '资源按钮');
  await toWindow();
  expect([draws(), client.player.store.get('CmdPlayer')!.diamond]).toEqual([1, 4860]);
  await tap(tab.com, '组件_英雄_普通招募十次');
  await toWindow();
  expect(client.player.store.get('CmdPlayer')!.diamond).toBe(4660);
  await tap(tab.com, '组件_英雄_普通招募免费');
  await toWindow();
  expect([draws(), client.player.store.get('CmdPlayer')!.diamond, tab.com.tmc('free1').selectedPage]).toEqual([3, 4660, 'no']);
  expect(tab.com.tm('免费剩余次数').text).toMatch(/00:(10:00|09:5\d)$/);
});

it('draws from the camp in the middle, also when the player draws again', async () => {
  own(ELITE, 30);
  // The window turns to what it is opened for later
  await openTab('TabHeroCommonRecruit');
  const tab = await openTab<TabHeroHightRecruit>('TabHeroHightRecruit');
  const drawn: number[] = [];
  for (let turn = 0; turn < 3; turn++) {
    await tap(tab.com, '按钮_研究1次');
    drawn.push(client.server.lastRequest('CmdDrawcardActionReqMsg')!.id);
    await toWindow();
    await tap(tab.com, '右箭头');
    await advance(1000);
  }
  expect(new Set(drawn)).toEqual(new Set([5, 7, 9]));
  // The tab of an event takes the same tickets
  await openTab('TabHeroLimitTimeRecruit');
  own(ELITE, 2);
  await settled();
  await openTab('TabHeroHightRecruit');
  expect(tab.com.tm('拥有精英招募券').text).toBe('2张');
});

const reveal = async (goods: GoodsList, again = vi.fn()) => {
  void (await Game.CtrlMgr.getCtrlHero())!.getCtrlHeroRecruit().showPanelHeroRecruitReward([2, goods, again, Game]);
  return panel(PanelHeroRecruitReward);
};
const goodsOf = ({ com }: PanelHeroRecruitReward): number[] =>
  com.tm('list').children.map((cell) => (cell as ViewAt<'ui://herozhaomu/组件_英雄_招募奖励_格'>).tm('组件_通用_物品').refId);

/** He needs some time to appear, unless the player is in a hurry. */
async function welcome({ com }: PanelHeroGet): Promise<void> {
  await tap(com);
  await tap(com, '按钮_确定');
}

it('presents each hero, a second one as fragments, and goes on however that is closed', async () => {
  const others = Array.from({ length: 8 }, () => ({ refId: NOTES, number: 2 }));
  const hero = { refId: OKORU, number: 1 };
  const result = await reveal([hero, hero, ...others]);
  expect(goodsOf(result).slice(0, 3)).toEqual([OKORU, OKORU + FRAGMENT, NOTES]);
  const first = await panel(PanelHeroGet);
  expect(first.com.tmc('新').selectedPage).toBe('是');
  await first.closePanel();
  const second = await panel(PanelHeroGet);
  expect([second.com.tmc('新').selectedPage, second.com.tm('介绍', '文本_提示').text]).toEqual(['否', '化作30个碎片']);
  await welcome(second);
  await until(() => result.com.tmc('表现中').selectedPage === '否');
});

it('shows all ten at once after a double tap, and presents the heroes among them nevertheless', async () => {
  const others = Array.from({ length: 9 }, () => ({ refId: NOTES, number: 2 }));
  const again = vi.fn();
  const result = await reveal([...others, { refId: HEDDA, number: 1 }], again);
  const shown = (): number => result.com.tm('list').children.filter(({ visible }) => visible).length;
  expect(shown()).toBeLessThan(3);
  await tap(result.com);
  await tap(result.com);
  expect(shown()).toBe(10);
  await welcome(await panel(PanelHeroGet));
  await until(() => result.com.tmc('表现中').selectedPage === '否');
  await tap(result.com, '按钮_招募一次');
  await settled();
  expect([again.mock.calls, result.isDestroyed()]).toEqual([[[2]], true]);
});

it('draws in an event only at a price that is known', async () => {
  own(ELITE, 4);
  client.server.misbehaviour.refuse = { name: 'CmdDrawcardLimitInfoReqMsg', content: '' };
  const tab = await openTab<TabHeroLimitTimeRecruit>('TabHeroLimitTimeRecruit');
  await tap(tab.com, '按钮_10次');
  await settled();
  expect(FW.GamePanelMgr.getGamePanelByClass(PanelTip3)).toBeUndefined();
  delete client.server.misbehaviour.refuse;
  await tap(tab.com, '按钮_10次');
  await settled();
  await tap(tab.com, '按钮_10次');
  expect((await panel(PanelTip3)).com.tm('资源按钮', '文本_需要数量').text).toBe('900');
  expect(client.server.lastRequest('CmdDrawcardLimitActionReqMsg')).toBeUndefined();
});

it('offers in an event no more draws than the day has left', async () => {
  own(ELITE, 30);
  const { answers } = client.server;
  const { CmdDrawcardLimitInfoReqMsg: limited } = answers;
  answers.CmdDrawcardLimitInfoReqMsg = (...asked) => ({ ...limited!(...asked), todayTimes: 195 });
  const { com } = await openTab<TabHeroLimitTimeRecruit>('TabHeroLimitTimeRecruit');
  await tap(com, '按钮_10次');
  expect([com.tm('按钮_1次').greyed, com.tm('按钮_10次').greyed, client.tips.at(-1)]).toEqual([
    false,
    true,
    '今日剩余招募次数不足',
  ]);
  expect(client.server.received.filter((each) => /ActionReq/.test(each))).toEqual([]);
});

it('lets the server say when the elite had enough visits today', async () => {
  own(ELITE, 30);
  const { answers } = client.server;
  const { CmdDrawcardBaseInfoReqMsg: base } = answers;
  answers.CmdDrawcardBaseInfoReqMsg = (...asked) => ({ ...base!(...asked), cmdDrawcardElite: { eliteTodayTimes: 52 } });
  const { com } = await openTab<TabHeroHightRecruit>('TabHeroHightRecruit');
  expect([com.tm('剩余抽卡次数').text, com.tm('按钮_研究10次').greyed]).toEqual(['0', false]);
  await tap(com, '按钮_研究10次');
  await settled();
  expect(draws()).toBe(1);
});

it('shows lessons the button for one draw that is there, whichever they name', async () => {
  const tab = await openTab<TabHeroCommonRecruit>('TabHeroCommonRecruit');
  const led = () =>
    ['组件_英雄_普通招募一次', '组件_英雄_普通招募免费', '组件_英雄_普通招募十次'].map(
      (btnName) => tab.getGuideCom({ btnName })?.name,
    );
  expect(led()).toEqual(['组件_英雄_普通招募免费', '组件_英雄_普通招募免费', '组件_英雄_普通招募十次']);
  await tap(tab.com, '组件_英雄_普通招募免费');
  await toWindow();
  expect(led()).toEqual(['组件_英雄_普通招募一次', '组件_英雄_普通招募一次', '组件_英雄_普通招募十次']);
});

it.each([
  ['TabHeroCommonRecruit', '普通招募概率', 1],
  ['TabHeroCommonRecruit', '高级招募概率', 3],
  ['TabHeroHightRecruit', '按钮_通用_问号', 5],
  ['TabHeroSkill', '按钮_通用_问号', 11],
])('lists on %s by %s all that a draw can bring', async (name, button, draw) => {
  const tab = await openTab<{ com: Component }>(name);
  const told = vi.spyOn(Game.CtrlMgr.CtrlHero!, 'showPanelProbability').mockResolvedValue(undefined);
  await tap(tab.com, button);
  const chances = (told.mock.calls[0]![0] as readonly Chance[]).filter(({ isTitle }) => !isTitle);
  expect(chances.reduce((sum, { proabaility = 0 }) => sum + proabaility, 0)).toBeCloseTo(10_000);
  for (let i = 0; i < 20; i++) {
    const answer = await Game.AppNetwork.send('CmdDrawcardActionReqMsg', { id: draw });
    const [goods] = answer!.cmdGoodsList.tlCmdGoods;
    expect(chances.map(({ goodsName }) => goodsName).join('\n')).toContain(Game.RefMgr.RefGoods.getRef(goods!.refId)!.name);
  }
});

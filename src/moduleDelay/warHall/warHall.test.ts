/*
 * Plays through the war hall on a test server: the defence of the city, the saved teams, and
 * friends who help. `beforeEach` gives each test a new game with a known set of soldiers and two
 * heroes, from which the expected numbers follow. `enterHall` opens the hall and hands out the tab
 * that is running. The tests then tap, wait until things have settled, and compare the texts and
 * pages with what the server has stored or been asked.
 */
import { beforeEach, expect, it } from 'vitest';
import { putHero } from '../../../localserver/game/heroes';
import { addBuilding, addSoldier } from '../../../localserver/game/city/buildings';
import { garrisonOf } from '../../../localserver/game/fights/defence';
import { tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { storage } from '../../engine';
import { FW } from '../../framework/FW';
import { CmdSoldierStatus } from '../../netProto/CmdInterface';
import type { PanelMarchHeroList } from '../../moduleBattle/deployment/PanelMarchHeroList';
import type { PanelWarHallDefMarch } from '../../moduleBattle/deployment/PanelWarHallDefMarch';
import { TAB_WARHALL } from '../../script/controller/CtrlUtil';
import { FUNCTIONS } from '../../script/controller/building/functions';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelConfigSelectHero } from './defence/PanelConfigSelectHero';
import { PanelSoldierHelp } from './defence/PanelSoldierHelp';
import type { TabCityDef } from './defence/TabCityDef';
import { PanelWarHall } from './PanelWarHall';
import type { HallTab } from './PanelWarHall';
import type { TabFormation } from './TabFormation';

const HALL = 100_011;
const [OKORU, BODRIN] = [1_200_003, 1_200_012];
const CELL = { x: 60, y: 40 };

let game: Player;
beforeEach(async () => {
  game = await enterGame();
  const { player } = game;
  player.change(() => {
    const { store } = player;
    // Soldiers the game starts with would spoil the counts below, so they go before the six known
    // ones are added.
    for (const { id } of store.rows('CmdSoldier')) store.remove('CmdSoldier', { id }, id);
    addBuilding(store, HALL, 1, CELL);
    // Three recruits, two watchmen and a machine
    for (const refId of [200_001, 200_001, 200_001, 200_002, 200_002, 201_001]) addSoldier(store, refId, CELL);
    for (const refId of [OKORU, BODRIN]) putHero(store, refId);
    store.put('CmdPlayer', { level: 12 });
  });
  storage.set('marchOneSet', '0');
});

/**
 * Without a tab the hall opens through the function of its building, otherwise through its
 * controller. The type argument is only a cast, so the caller must name the type that belongs to
 * the tab.
 */
async function enterHall<T extends TabCityDef | TabFormation>(tab?: HallTab): Promise<{ hall: PanelWarHall; com: T['com'] }> {
  if (tab) await (await Game.CtrlMgr.getCtrlWarHall())!.showPanelWarHall(tab);
  else await FUNCTIONS.zanzhengdating!(0);
  const hall = await panel(PanelWarHall);
  // The panel exists before its tab has entered, and `com` of the tab is read right after this.
  await until(() => !!hall.getRunningGameTab()?.isEnter);
  await settled();
  return { hall, com: hall.getRunningGameTab()!.com as T['com'] };
}

const isOpen = (): boolean => !!FW.GamePanelMgr.getGamePanelByClass(PanelWarHall);

it('has the player choose who defends his city, and who follows', async () => {
  const { hall, com } = await enterHall<TabCityDef>();
  expect(com.tmc('守军').selectedPage).toBe('无');
  await tap(com, '按钮_守城部队');
  const march = await panel<PanelWarHallDefMarch>('PanelWarHallDefMarch');
  const board = march.com.tm('组件_布阵');
  await until(() => board.visible);
  await tap(board.tm('list').itemAt(0)!);
  await tap(board.tm('list').itemAt(0)!);
  // Other heroes empty all sites
  await tap(board.tm('组件_英雄添加1'), '按钮_英雄');
  const picker = await panel<PanelMarchHeroList>('PanelMarchHeroList');
  await tap(picker.com.tm('list').itemAt(0)!);
  await tap(picker.com, '按钮_确定');
  // Both piles placed above are gone once heroes have been chosen. Without this wait the next tap
  // might come before the sites are emptied, and its soldiers would be lost with the others.
  await until(() => board.tm('font_place').text.startsWith('0/'));
  await tap(board.tm('list').itemAt(0)!);
  await tap(board, '按钮_战斗');
  await until(() => game.tips.includes('城防部队设置成功！'));
  await settled();
  // Two soldiers of one kind: only the tap after the choice of heroes counts, and it placed the
  // two watchmen.
  expect([com.tm('文本_士兵').text, com.tm('list1').numItems]).toEqual(['2名，1种', 1]);

  await tap(com, '按钮_高级设置');
  await settled();
  // A function, since the three labels change with each tap and have to be read anew.
  const order = (): string[] => [com.tm('文本_补充1').text, com.tm('文本_补充2').text, com.tm('文本_补充3').text];
  expect(order()).toEqual(['Infantry', 'Machines', 'Flyers']);
  await tap(com, '按钮_优先左');
  await tap(com, '按钮_其次左');
  await tap(com, '按钮_最后左');
  expect(order()).toEqual(['Flyers', 'Infantry', 'Machines']);
  const [land] = com.tm('list3').children as ViewAt<'ui://warHall/组件_战争大厅_后备'>[];
  // The first place is free, so he comes there
  await tap(land!.tm('组件_武将2'), '按钮_透明');
  const leaders = await panel(PanelConfigSelectHero);
  await tap(leaders.com.tm('list').itemAt(0)!);
  await settled();
  expect([land!.tm('组件_武将1').tmc('类型').selectedPage, land!.tm('组件_武将2').tmc('类型').selectedPage]).toEqual([
    '英雄',
    '选择英雄',
  ]);
  const { answers } = game.server;
  const { CmdBaseDefendSeniorDeployReqMsg: save } = answers;
  // The server refuses once. The player must then stay on the page of settings with what he has
  // chosen, so that the second tap on the same button can save it.
  answers.CmdBaseDefendSeniorDeployReqMsg = () => ({ isSuccess: false });
  await tap(com, '按钮_保存');
  await settled();
  expect(com.tmc('页面').selectedPage).toBe('设置');
  answers.CmdBaseDefendSeniorDeployReqMsg = save;
  await tap(com, '按钮_保存');
  await settled();
  expect(game.tips.at(-1)).toBe('保存设置成功');

  // Whoever attacks meets the team, then land forces and machines
  const waves = garrisonOf(game.player.role!).waves.map(({ captains, sites }) => [
    [...sites.values()].flat().map(({ refId }) => refId),
    captains.length,
  ]);
  // Flyers come first in the order, but the player has none, so they make no wave. The watchmen of
  // the team lead with one hero, the three recruits follow with the hero chosen for land forces,
  // and the machine comes last without any.
  expect(waves).toEqual([
    [[200_002, 200_002], 1],
    [[200_001, 200_001, 200_001], 1],
    [[201_001], 0],
  ]);

  await tap(com, '按钮_高级设置');
  // The first step back only leaves the settings for the page of information, and the second
  // closes the hall.
  await hall.clickBack();
  expect([isOpen(), com.tmc('页面').selectedPage]).toEqual([true, '信息']);
  await hall.clickBack();
  expect(isOpen()).toBe(false);
});

it('keeps teams, and leaves out those who have gone since', async () => {
  const { com } = await enterHall<TabFormation>('TabFormation');
  // Read anew at each call, because the list may have other children after a refresh.
  const rows = (): ViewAt<'ui://warHall/组件_战争大厅_编队_行'>[] => com.tm('list').children as never;
  expect(rows().map((row) => [row.tmc('解锁').selectedPage, row.tm('按钮_设置').touchable])).toEqual([
    ['是', true],
    ['是', true],
    ['否', false],
  ]);
  await tap(rows()[1]!, '按钮_设置');
  const march = await panel<PanelWarHallDefMarch>('PanelWarHallDefMarch');
  const board = march.com.tm('组件_布阵');
  await until(() => board.visible);
  // The later pile goes first, so that its index holds even if a tap takes an entry out of the
  // list.
  await tap(board.tm('list').itemAt(1)!);
  await tap(board.tm('list').itemAt(0)!);
  const [first] = game.player.store.rows('CmdSoldier');
  await tap(board, '按钮_战斗');
  await until(() => game.tips.includes('已保存编队设置'));
  // Changes a soldier on the server after the team was saved: he still exists, but is no longer
  // fit to march.
  game.player.put('CmdSoldier', { status: CmdSoldierStatus.damaging }, first!.id);
  // Called by hand, as if a panel above had just closed, so that the hall shows its teams with the
  // changed soldier.
  (await panel(PanelWarHall)).becomeTopWrap(false);
  await settled();
  expect(texts(rows()[1]!.tm('list'))).toEqual(expect.arrayContaining(['2']));
});

// Both uses share one panel but send different messages. For the city the count and the kind are
// 0, while the exercise sends lent soldiers by number, here 5, with an empty list of ids.
it.each([
  { use: TAB_WARHALL.DEFENSE, name: 'CmdBaseDefendDeployReqMsg', site: { site: 1, number: 0, soldierRefId: 0 } },
  { use: TAB_WARHALL.WAR, name: 'CmdExerciseNationalSetDefendReqMsg', site: { site: 1, tlSoldierId: [], number: 5 } },
] as const)('saves an army for use $use as its server wants it', async ({ name, site, use }) => {
  await (await Game.CtrlMgr.getCtrlBattle())!.showPanelWarHallDefMarch(undefined, use);
  const { com } = await panel<PanelWarHallDefMarch>('PanelWarHallDefMarch');
  const board = com.tm('组件_布阵');
  await until(() => board.visible);
  await tap(board.tm('list').itemAt(0)!);
  await tap(board, '按钮_战斗');
  // The panel closes only after the army has been saved, so the request can be read from then on.
  await until(() => !FW.GamePanelMgr.getGamePanelByClassName('PanelWarHallDefMarch'));
  // `toMatchObject` compares only the fields named in the table, but the array must hold exactly
  // one site.
  expect(game.server.lastRequest(name)!.cmdFormation.tlCmdFormationBatch[0]!.tlCmdFormationSite).toMatchObject([site]);
});

it('lists friends who help, and sends them home', async () => {
  const friend = (id: bigint, nums: number[]) => ({
    cmdBasePlayer: { id, name: `Friend ${id}`, gender: 2, level: 9, img: '' },
    tlCmdMarchSoldierInfo: nums.map((num) => ({ refId: 200_001, num })),
    marchId: 1,
  });
  game.server.answers.CmdBaseAidListReqMsg = () => ({ tlCmdPlayerMarchInfo: [friend(3n, [100, 50, 25]), friend(4n, [1])] });
  // Answers with those who stay: friend 4 after 3 has gone, and nobody after that. The ids are
  // compared as bigint, so a plain number from the client would not match 3n.
  game.server.answers.CmdBaseAidRepatriateReqMsg = ({ aidPlayerId }) => ({
    tlCmdPlayerMarchInfo: aidPlayerId === 3n ? [friend(4n, [1])] : [],
  });
  await (await Game.CtrlMgr.getCtrlWarHall())!.showPanelSoldierHelp();
  const { com } = await panel(PanelSoldierHelp);
  await settled();
  // Looks the row up at each call, since the list is filled again when a friend leaves.
  const row = (i: number) => com.tm('list').children[i] as unknown as ViewAt<'ui://warHall/组件_战争大厅_援助_行'>;
  // The sum of his three groups: 100 + 50 + 25.
  expect(row(0).tm('文本_部队数量').text).toBe('175');
  await tap(row(0), '按钮_展开');
  // Only the row that was tapped may unfold.
  expect([row(0).tmc('详情').selectedPage, row(1).tmc('详情').selectedPage]).toEqual(['有', '无']);
  await tap(row(0), '按钮_遣返');
  await settled();
  // Another friend is in that row now
  expect([row(0).tmc('详情').selectedPage, com.tmc('空').selectedPage]).toEqual(['无', '否']);
  await tap(row(0), '按钮_遣返');
  await settled();
  // Without friends the list gives way to the page for an empty one.
  expect([game.tips.at(-1), com.tmc('空').selectedPage]).toEqual(['部队遣返成功！', '是']);
});

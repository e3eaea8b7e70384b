import { expect, it, vi } from 'vitest';
import { addSoldier } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import { Refusal } from '../../../localserver/game/requests';
import { advance, tap, texts, until } from '../../../tests/kit';
import { ATTACKER, battleReport, DEFENDER } from '../../../tests/kit/battle';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { CmdSoldierStatus } from '../../netProto/CmdInterface';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import type { ViewAt } from '../../uikit';
import { Game } from '../../script/Game';
import { BattleType } from '../../script/model/ModelBattle';
import { Battle } from '../battle/Battle';
import type { BattleParam } from '../battle/Battle';
import { PanelBattleFinishExercise } from './PanelBattleFinishExercise';
import { PanelBattleFinishFail } from './PanelBattleFinishFail';
import { PanelBattleFinishWinExpedition } from './PanelBattleFinishWinExpedition';
import { PanelBattleFinishWinMass } from './PanelBattleFinishWinMass';
import { PanelBattleGetSoldier } from './PanelBattleGetSoldier';

/** Won by the attackers without a blow. */
const REPORT = { ...battleReport(), tlCmdBattleBatch: [] };
const GOLD = { refId: 12, number: 500 };
/** The fifth plot has three fights. */
const PLOT = { baseMassId: 9, massIndex: 5 };

/** Shows a fight until its result stands there. */
async function fight(param?: BattleParam, battleType = BattleType.world, isWon = true): Promise<string> {
  const ctrl = (await Game.CtrlMgr.getCtrlBattle())!;
  await ctrl.loadBattle({ cmdBattleWrap: REPORT, battleType, observerPlayerId: isWon ? ATTACKER : DEFENDER, param });
  await until(() => top() !== 'SceneBattle');
  await settled();
  return top()!;
}

const top = (): string | undefined => FW.GamePanelMgr.getRunningGamePanel()?.className;
const isOver = (): boolean => !Game.CtrlMgr.CtrlScene.onBattle;

it('chooses the result by the kind of the fight, and leaves the fight with it', async () => {
  const { tips } = await enterGame();
  const { exercise, mass, world } = BattleType;
  const cases: [string, BattleType, boolean, BattleParam?][] = [
    ['PanelBattleFinishWin', world, true, { battleType: 'tower' }],
    ['PanelBattleFinishFail', mass, false, { ...PLOT, chapterId: 1 }],
    ['PanelBattleFinishWinMass', mass, true, { ...PLOT, chapterId: 1 }],
    ['PanelBattleFinishWinExpedition', world, true, { battleType: 'expedition' }],
    ['PanelBattleFinishFailExpedition', world, false, { battleType: 'expedition' }],
    ['PanelBattleFinishExercise', exercise, false],
  ];
  for (const [name, type, isWon, param] of cases) {
    expect(await fight(param, type, isWon)).toBe(name);
    const result = FW.GamePanelMgr.getRunningGamePanel()!;
    // The second time it is on its way out already
    await Promise.all([result.closePanel(), result.closePanel()]);
    await until(isOver);
  }
  expect(tips).toEqual(cases.map(() => '请稍等'));

  // Left in the moment in which the result came
  await fight();
  const result = FW.GamePanelMgr.getRunningGamePanel()!;
  Battle.instance!.isNeedExit = true;
  await until(isOver);
  await result.closePanel();
  expect(top()).toBeUndefined();
});

it('leads from one fight for a plot to the next', async () => {
  const { server, tips } = await enterGame();
  const ctrl = (await Game.CtrlMgr.getCtrlBattle())!;
  const march = vi.spyOn(ctrl, 'showPanelBaseMassMarch').mockResolvedValue(undefined);
  server.answers.CmdBaseMassBattleReqMsg = () => {
    throw new Refusal('Busy');
  };
  await fight({ ...PLOT, chapterId: 2, power: { own: '68', enemy: '50' } }, BattleType.mass);
  const { com } = await panel(PanelBattleFinishWinMass);
  expect(texts(com)).toEqual(expect.arrayContaining(['再赢1场，这块土地就是你的了', '我方68，对手50']));
  await tap(com, '按钮_下一场');
  await advance(500);
  expect([tips, isOver(), march.mock.calls]).toEqual([['Busy'], false, []]);

  const answer = {
    cmdFormation: { formationSiteNum: 0, tlCmdFormationBatch: [] },
    cmdSoldierAttribute: { tlCmdSoldierAttributeValueList: [] },
  };
  server.answers.CmdBaseMassBattleReqMsg = () => answer;
  await tap(com, '按钮_下一场');
  await until(() => isOver() && march.mock.calls.length > 0);
  expect(march.mock.calls).toMatchObject([[{ baseMassId: 9, chapterId: 3, cmdBaseMassBattleRspMsg: answer }]]);
});

it('takes all captives of a plot once, and stays on the field until then', async () => {
  const { player, server }: Player = await enterGame();
  vi.spyOn(Game.AppSdk, 'isHaveAd').mockReturnValue(true);
  let ended: ((code: number) => unknown) | undefined;
  vi.spyOn(Game.AppSdk, 'showAd').mockImplementation(async (_type, _caller, end) => void (ended = end as never));
  player.put('CmdBase', { tlOpenMassId: [...player.store.get('CmdBase')!.tlOpenMassId, 9] });
  const opened: unknown[] = [];
  Game.addListener(EventCenterEventType.openMassPass, opened, (id) => void opened.push(id));
  const soldiers = (): number[] => player.store.rows('CmdSoldier').map(({ refId }) => refId);
  const before = soldiers().length;

  await fight({ ...PLOT, chapterId: 3 }, BattleType.mass);
  await tap((await panel(PanelBattleFinishWinMass)).com, '按钮_俘虏');
  const { com } = await panel(PanelBattleGetSoldier);
  await settled();
  expect([isOver(), opened]).toEqual([false, []]);
  await tap(com, '按钮_观看');
  ended!(405);
  await settled();
  await tap(com, '按钮_观看');
  await tap(com, '按钮_观看');
  ended!(100);
  await until(isOver);
  await panel(PanelShowReward);
  expect(server.received.filter((name) => name === 'CmdAdvertOpenBassReqMsg')).toHaveLength(1);
  expect(
    soldiers()
      .slice(before)
      .sort((a, b) => a - b),
  ).toEqual([200_001, 200_002, 200_003]);
  expect(opened).toEqual([9]);
  expect(await Game.AppNetwork.send('CmdAdvertOpenBassReqMsg', { bassId: 9 })).toBeUndefined();
});

it('tells after a lost fight what it has brought, or else how to become stronger', async () => {
  const { player, tips } = await enterGame();
  player.put('CmdPlayer', { level: 3 });
  await fight({ battleType: 'tower', tlCmdGoods: [GOLD] }, BattleType.world, false);
  const paid = await panel(PanelBattleFinishFail);
  expect([paid.com.tm('list').numItems, paid.com.tm('list_hint').numItems]).toEqual([1, 0]);
  await paid.closePanel();
  await until(isOver);

  await fight({ battleType: 'tower', tlCmdGoods: [] }, BattleType.world, false);
  const { com } = await panel(PanelBattleFinishFail);
  const rows = com.tm('list_hint').children as ViewAt<'ui://battleFinish/组件_提示'>[];
  expect(rows.map((row) => texts(row)[0])).toEqual(['科技', '英雄', '士兵']);
  const { tips: heroesOpen } = Game.RefMgr.RefFunctionLimit.getData('hero')!;
  expect(texts(com)).toContain(heroesOpen);
  const go = (row: number): Promise<void> => tap(rows[row]!, '按钮_前往');
  await go(1);
  player.change(() => [1, 2].forEach(() => addSoldier(player.store, 200_002, freeCell(player.store, 200_002))));
  await go(2);
  await until(isOver);
  await settled();
  expect([top(), Game.CtrlMgr.CtrlMainCity.hint.isShowHeChengGuide]).toEqual([undefined, true]);

  player.put('CmdPlayer', { level: 4 });
  await fight({ battleType: 'tower', tlCmdGoods: [] }, BattleType.world, false);
  await tap(
    (await panel(PanelBattleFinishFail)).com.tm('list_hint').getChildAt(1) as ViewAt<'ui://battleFinish/组件_提示'>,
    '按钮_前往',
  );
  await until(isOver);
  await settled();
  expect(top()).toBe('PanelHeroList');
  await FW.GamePanelMgr.removeAllGamePanel();

  // Soldiers that are away can't merge, but others can be trained
  for (const { id } of player.store.rows('CmdSoldier')) player.put('CmdSoldier', { status: CmdSoldierStatus.march }, id);
  const led = vi.spyOn(Game.CtrlMgr.CtrlGuide, 'leadInCity');
  const told: string[] = [];
  const leave = async (): Promise<void> => {
    await fight({ battleType: 'tower', tlCmdGoods: [] }, BattleType.world, false);
    const row = (await panel(PanelBattleFinishFail)).com.tm('list_hint').getChildAt(2) as (typeof rows)[number];
    told.push(texts(row)[1]!);
    await tap(row, '按钮_前往');
    await until(() => isOver() && !top());
    await settled();
  };
  tips.length = 0;
  await leave();
  const { id } = player.store.rows('CmdSoldier')[0]!;
  player.put('CmdSoldier', { status: CmdSoldierStatus.damaging }, id);
  await leave();
  expect([told, tips, led.mock.calls, !!Game.CtrlMgr.CtrlGuide.getCustomGuideComParent()]).toMatchObject([
    ['再训练一些士兵', '先治好受伤的士兵'],
    ['暂时没有可合成的士兵，请通过招募士兵，士兵合成，增强战力'],
    [[{ buildKey: 'bingying' }]],
    true,
  ]);
});

it('opens the chest of an exercise that has done some damage', async () => {
  await enterGame();
  const goods = { tlCmdGoods: [GOLD] };
  await fight({ ...goods, curDamage: '0' }, BattleType.exercise);
  const none = await panel(PanelBattleFinishExercise);
  expect([none.com.tm('文本_伤害').text, none.com.tm('list').numItems]).toEqual(['0', 0]);
  await tap(none.com, '按钮_确定');
  await until(isOver);
  await fight({ ...goods, curDamage: '12800000000000000000' }, BattleType.exercise);
  const { com } = await panel(PanelBattleFinishExercise);
  await until(() => com.tm('list').numItems === 1);
});

it('goes on with an expedition once the fight is over', async () => {
  await enterGame();
  const went = vi.fn(isOver);
  await fight({ battleType: 'expedition', callbackReshow: went, tlCmdGoods2: [GOLD] });
  const { com } = await panel(PanelBattleFinishWinExpedition);
  await tap(com, '按钮_重播');
  await until(() => went.mock.calls.length > 0);
  await until(isOver);
});

/*
 * Opens the battle screens through `CtrlBattle` in a game with a local server, and checks what the
 * player is shown and what comes of his taps. The tests cover whether another army may set out,
 * the choice of heroes, and fights for land up to their result. Each test enters the game anew and
 * shapes it by writing to the player's store, replacing server answers or spying on models. Data
 * put into the store has to be there before a panel opens that reads it.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { putHero } from '../../../localserver/game/heroes';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CmdHeroStateEnum, CmdSoldierStatus } from '../../netProto/CmdInterface';
import { MarchQueueTipsType } from '../../script/controller/hud/hud';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';
import type { CtrlBattle } from '../CtrlBattle';
import { PanelBaseMassMarch } from './PanelBaseMassMarch';
import { PanelMarchHeroList } from './PanelMarchHeroList';

let game: Player;
let ctrl: CtrlBattle;
beforeEach(async () => {
  game = await enterGame();
  // Comes after entering, since the controller is asked of the game that has just been set up.
  ctrl = (await Game.CtrlMgr.getCtrlBattle())!;
});

const { remaining: READY } = CmdSoldierStatus;
const { MONTH_CARD, TASK_TOKEN, TECH } = MarchQueueTipsType;

// The answer is true when an army may go, false at the limit, and undefined when something else
// has to happen first. From the fourth row on each grants one thing more, so the offer moves from
// the month card to the season pass to research, until nothing is left to offer. Rows that don't
// say otherwise have two armies out of three.
it.each([
  { what: 'one more', out: 0, answer: true },
  { what: 'none while an item would help', hasItem: true, answer: undefined },
  { what: 'none at the limit', limit: 1, answer: false, says: ['出征队列已达上限'] },
  { what: 'none without a month card', answer: undefined, offers: [MONTH_CARD] },
  { what: 'none without the season pass', hasCard: true, answer: undefined, offers: [TASK_TOKEN] },
  { what: 'none without research', hasCard: true, hasPass: true, answer: undefined, offers: [TECH] },
  { what: 'one that the server may refuse', hasCard: true, hasPass: true, isResearched: true, answer: true },
])(
  'lets $what set out',
  async ({ answer, hasCard, hasItem, hasPass, isResearched, limit = 3, offers = [], out = 2, says = [] }) => {
    const { CtrlUI, CtrlUtil } = Game.CtrlMgr;
    const { ModelFunctionLimit, ModelMarch, ModelRecharge } = Game.ModelMgr;
    // Keeps the panel from opening and records what would have been offered.
    const offer = vi.spyOn(CtrlUI, 'showPanelOpenMarchQueue').mockResolvedValue(undefined);
    vi.spyOn(CtrlUtil, 'checkUseAddMarchTips').mockReturnValue(!!hasItem);
    // Has a length and nothing else, so this works as long as the check merely counts the marches.
    vi.spyOn(ModelMarch, 'getMyCmdMarch').mockReturnValue({ length: out } as never);
    vi.spyOn(ModelMarch, 'marchTotalCntLimit', 'get').mockReturnValue(limit);
    vi.spyOn(ModelMarch, 'getAddMarchCountFromTech').mockReturnValue(Number(!!isResearched));
    vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(true);
    vi.spyOn(ModelRecharge, 'getHaveMonthCard').mockReturnValue(!!hasCard);
    vi.spyOn(ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(true);
    // Whether the pass was bought is asked of the server, so its answer is replaced and not a
    // model.
    game.server.answers.CmdTaskTokenRewardInfoReqMsg = () => ({ cmdTaskPlayerToken: { buy: !!hasPass } });
    // The entries are evaluated in order: the check has finished before offers and tips are read.
    // `flat` turns the calls into a plain list of their arguments.
    expect([await ctrl.checkMarch(true), offer.mock.calls.flat(), game.tips]).toEqual([answer, offers, says]);
    // Puts the real methods back, so that the next row starts without these spies.
    vi.restoreAllMocks();
  },
);

it('offers heroes who are free, and changes the choice only once the player agrees', async () => {
  const [OKORU, SUNNA, BODRIN] = [1_200_003, 1_200_002, 1_200_012];
  game.player.change(() => {
    putHero(game.player.store, OKORU);
    putHero(game.player.store, BODRIN);
    // She is on a march, and `candidates` leaves out whoever isn't idle.
    putHero(game.player.store, SUNNA, { cmdHeroStateEnum: CmdHeroStateEnum.HeroState_march });
  });
  // The model has to know the heroes before the picker reads them; she is the last one put.
  await until(() => !!Game.ModelMgr.ModelHero.getCmdHero(SUNNA));
  // Must stay the same array throughout, as the picker writes its result into it.
  const chosen = [OKORU];
  await ctrl.showPanelMarchHeroList({ tlMarchHeroRefId: chosen });
  const { com } = await panel(PanelMarchHeroList);
  const list = com.tm('list');
  // One hero is offered out of three: the first is chosen already, and the second is away.
  expect([list.numItems, texts(com.tm('list_attr'))]).toEqual([1, expect.arrayContaining(['固定攻击'])]);
  await tap(com.tm('组件_英雄2'), '按钮_透明');
  await tap(com.tm('组件_英雄1'), '按钮_透明');
  // Tapping the empty second slot gives just the tip. Tapping the first frees its hero, so the
  // list grows to two, yet the caller's array still holds him.
  expect([list.numItems, chosen, game.tips]).toEqual([2, [OKORU], ['请在下方列表选择上阵英雄']]);
  await tap(list.itemAt(0)!);
  await tap(com, '按钮_确定');
  await settled();
  // The array was changed in place on agreement: the new hero has replaced the old one.
  expect(chosen).toEqual([BODRIN]);
});

it('takes back what the player has tapped when the server tells nothing of heroes whom it lends', async () => {
  const chosen: number[] = [];
  // With this key `candidates` offers the heroes from the configuration and not the player's own.
  await ctrl.showPanelMarchHeroList({ tlMarchHeroRefId: chosen, useConfigHeroKey: 'exerciseHeroLimit' });
  const { com } = await panel(PanelMarchHeroList);
  await settled();
  await tap(com.tm('list').itemAt(0)!);
  await settled();
  // Set after the first hero has been accepted, so that only the second tap meets the refusal.
  game.server.misbehaviour.refuse = { name: 'CmdExerciseNationalHeroInfoReqMsg', content: 'no' };
  await tap(com.tm('list').itemAt(0)!);
  await settled();
  await tap(com, '按钮_确定');
  await settled();
  // The first hero stays and the second is withdrawn: one is left, neither two nor none, and the
  // player reads the server's reason.
  expect([chosen.length, game.tips]).toEqual([1, ['no']]);
});

it('counts only those who stand there in a fight for land', async () => {
  const fight = { baseMassId: 6, chapterId: 1 };
  game.player.put('CmdBase', { tlCmdBattlingMass: [{ baseMassId: 6, progress: 1, index: 2 }] });
  // Changes the table's own row, found by the index 2 and progress 1 set above, so that three
  // sites take 50 each.
  Object.assign(Game.RefMgr.RefBassOpenChapter2.getData({ number: 2, chapterId: 1 })!, { atkFormation: [50, 50, 50] });
  const cmdBaseMassBattleRspMsg = (await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', fight))!;
  await ctrl.showPanelBaseMassMarch({ ...fight, cmdBaseMassBattleRspMsg });
  const { com } = await panel(PanelBaseMassMarch);
  const soldiers = Game.ModelMgr.ModelSoldier.getCanBattleTlCmdSoldier();
  const { refId } = soldiers[0]!;
  await tap(com.tm('组件_布阵', 'list').itemAt(0)!);
  // One tap places one kind on one site. The whole kind is counted here, which fits as long as it
  // has no more than the 50 that a site takes; soldiers left at home add nothing.
  const number = soldiers.filter((each) => each.refId === refId).length;
  expect(com.tm('文本_战斗力1').text).toBe(String(number * Game.RefMgr.RefSoldier.getData(refId)!.fightPower));
});

it('compares lives in a fight for land where no table tells how strong the enemies are', async () => {
  const fight = { baseMassId: 6, chapterId: 1 };
  game.player.put('CmdBase', { tlCmdBattlingMass: [{ baseMassId: 6, progress: 1, index: 2 }] });
  const answer = (await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', fight))!;
  const { ModelBaseMass, ModelSoldier } = Game.ModelMgr;
  // A copy, so the table keeps its power; the spy below hands out the copy to the panel.
  const chapter = { ...ModelBaseMass.getBassOpenChapterData(6, 2, 1)!, atkFormation: [50, 50, 50], fightPower: undefined };
  vi.spyOn(ModelBaseMass, 'getBassOpenChapterData').mockReturnValue(chapter);
  const [soldier] = ModelSoldier.getCanBattleTlCmdSoldier();
  // The army's lives: one site filled with 50 of the first kind.
  const own = 50 * Game.RefMgr.RefSoldier.getData(soldier!.refId)!.life;
  const seen: unknown[] = [];
  // One enemy slightly weaker than the army and one twice as strong. Lives are halved because two
  // sites share them: were `own` 1000, the first enemy would have 450 on each site, 900 in all.
  for (const soldierLife of [own - 100, own * 2].map((life) => String(life / 2))) {
    const tlCmdFormationSite = [1001, 1002].map((site) => ({ site, soldierRefId: 200_001, number: 1, soldierLife }));
    const cmdFormation = { formationSiteNum: 2, tlCmdFormationBatch: [{ tlCmdFormationSite }] } as never;
    // Only the enemy's formation is exchanged; the rest of the real answer stays.
    await ctrl.showPanelBaseMassMarch({ ...fight, cmdBaseMassBattleRspMsg: { ...answer, cmdFormation } });
    const march = await panel(PanelBaseMassMarch);
    const { com } = march;
    await tap(com.tm('组件_布阵', 'list').itemAt(0)!);
    seen.push([com.tm('文本_战斗力1').text, com.tm('文本_敌方战斗力').text, com.tmc('出征类型').selectedPage]);
    // Closed before the next turn, so that `panel` finds the one opened then.
    await march.closePanel();
  }
  const { shotNumber } = BigNumberUtil;
  // Both sides show lives in place of power, and the page turns from weak to strong once the enemy
  // has more.
  expect(seen).toEqual([
    [shotNumber(own), `对手 ${shotNumber(own - 100)}`, '野怪弱'],
    [shotNumber(own), `对手 ${shotNumber(own * 2)}`, '野怪强'],
  ]);
});

it('has neighbours fight for land at a beacon, none of whom is lost to the player', async () => {
  const { player } = game;
  const { ModelBaseMass } = Game.ModelMgr;
  // Strong enough for the earlier fights; the ids are set here so that the formation below can
  // name them.
  const veterans = Array.from({ length: 5 }, (_, i) => ({ id: 900 + i, refId: 200_010, level: 10, status: READY }));
  player.change(() => {
    player.store.put('CmdPlayer', { level: 9, gold: '100000' });
    for (const veteran of veterans) player.store.put('CmdSoldier', veteran, veteran.id);
  });
  const sites = [{ site: 1, tlSoldierId: veterans.map(({ id }) => id) }];
  const cmdFormation = { tlCmdFormationBatch: [{ tlCmdFormationSite: sites }] };
  const [BEACON, CHAPTER] = [12, 3];
  // Opens one base after the other and fights through its chapters until the model has no battle
  // left there. At the beacon it stops with chapter 3 still to be fought, which is the one under
  // test.
  for (let baseMassId = 6; baseMassId <= BEACON; baseMassId++) {
    await Game.AppNetwork.send('CmdBaseOpenReqMsg', { baseMassId });
    // Read again on each turn, since a won fight moves the progress on; without that the same
    // chapter would be fought for ever.
    for (let next; (next = ModelBaseMass.getCmdBattlingMass(baseMassId));) {
      if (baseMassId === BEACON && next.progress === CHAPTER) break;
      const fight = { baseMassId, chapterId: next.progress, cmdFormation };
      // Ends the test when the server gives no answer, where the loop would otherwise go on with
      // the same chapter.
      expect(await Game.AppNetwork.send('CmdBaseMassBattleStartReqMsg', fight)).toBeDefined();
    }
  }
  const fight = { baseMassId: BEACON, chapterId: CHAPTER };
  const cmdBaseMassBattleRspMsg = (await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', fight))!;
  await ctrl.showPanelBaseMassMarch({ ...fight, cmdBaseMassBattleRspMsg });
  const { com } = await panel(PanelBaseMassMarch);
  const board = com.tm('组件_布阵');
  const node = board.tm('组件_士兵节点');
  // Children without such a button aren't sites that can be tapped. The taps must change nothing:
  // all six still stand there afterwards.
  for (const site of node.children as Component[]) if (site.tm('按钮_位置点击')) await tap(site, '按钮_位置点击');
  // With nobody at home to choose from, the list is empty and the button that places all at once
  // is hidden.
  expect([board.tm('list').numItems, board.tmc('一键上阵').selectedPage, board.tm('font_place').text]).toEqual([
    0,
    '隐藏',
    '6/6 士兵',
  ]);
  // Power is shortened, such as "1.5K". Without its suffix it reads as a number; any other text
  // would give NaN and fail.
  expect(Number(com.tm('文本_战斗力1').text.replace('K', '')) > 1).toBe(true);
  // Bad luck could lose the fight
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  await tap(board, '按钮_战斗');
  await until(() => Game.CtrlMgr.CtrlScene.onBattle);
  // The chapter after the beacon's third is due, so the fight was won.
  expect(ModelBaseMass.getCmdBattlingMass(BEACON)?.progress).toBe(CHAPTER + 1);
  // Losses in this fight fall on the neighbours, and none of the player's soldiers may end up
  // wounded.
  expect(Game.ModelMgr.ModelSoldier.getSoldierCountByStatus(CmdSoldierStatus.damaging)).toBe(0);
});

import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { putHero } from '../../../localserver/game/heroes';
import { FW } from '../../framework/FW';
import { CmdHeroStateEnum } from '../../netProto/CmdInterface';
import { MarchQueueTipsType } from '../../script/controller/hud/hud';
import { Game } from '../../script/Game';
import type { CtrlBattle } from '../CtrlBattle';
import { PanelBaseMassMarch } from './PanelBaseMassMarch';
import { PanelMarchHeroList } from './PanelMarchHeroList';

let game: Player;
let ctrl: CtrlBattle;
beforeEach(async () => {
  game = await enterGame();
  ctrl = (await Game.CtrlMgr.getCtrlBattle())!;
});

const { MONTH_CARD, TASK_TOKEN, TECH } = MarchQueueTipsType;

it.each([
  { what: 'one more', out: 1, answer: true },
  { what: 'none while an item would help', hasItem: true, answer: undefined },
  { what: 'none at the limit', limit: 2, answer: false, says: ['出征队列已达上限'] },
  { what: 'none without a month card', answer: undefined, offers: [MONTH_CARD] },
  { what: 'none without the season pass', hasCard: true, answer: undefined, offers: [TASK_TOKEN] },
  { what: 'none without research', hasCard: true, hasPass: true, answer: undefined, offers: [TECH] },
  { what: 'one that the server may refuse', hasCard: true, hasPass: true, isResearched: true, answer: true },
])(
  'lets $what set out',
  async ({ answer, hasCard, hasItem, hasPass, isResearched, limit = 3, offers = [], out = 2, says = [] }) => {
    const { CtrlUI, CtrlUtil } = Game.CtrlMgr;
    const { ModelFunctionLimit, ModelMarch, ModelRecharge } = Game.ModelMgr;
    const offer = vi.spyOn(CtrlUI, 'showPanelOpenMarchQueue').mockResolvedValue(undefined);
    vi.spyOn(CtrlUtil, 'checkUseAddMarchTips').mockReturnValue(!!hasItem);
    vi.spyOn(ModelMarch, 'getMyCmdMarch').mockReturnValue({ length: out } as never);
    vi.spyOn(ModelMarch, 'marchTotalCntLimit', 'get').mockReturnValue(limit);
    vi.spyOn(ModelMarch, 'getAddMarchCountFromTech').mockReturnValue(Number(!!isResearched));
    vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(true);
    vi.spyOn(ModelRecharge, 'getHaveMonthCard').mockReturnValue(!!hasCard);
    vi.spyOn(ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(true);
    game.server.answers.CmdTaskTokenRewardInfoReqMsg = () => ({ cmdTaskPlayerToken: { buy: !!hasPass } });
    expect([await ctrl.checkMarch(true), offer.mock.calls.flat(), game.tips]).toEqual([answer, offers, says]);
    vi.restoreAllMocks();
  },
);

it('offers heroes who are free, and changes the choice only once the player agrees', async () => {
  const [OKORU, SUNNA, BODRIN] = [1_200_003, 1_200_002, 1_200_012];
  game.player.change(() => {
    putHero(game.player.store, OKORU);
    putHero(game.player.store, BODRIN);
    putHero(game.player.store, SUNNA, { cmdHeroStateEnum: CmdHeroStateEnum.HeroState_march });
  });
  const chosen = [OKORU];
  await ctrl.showPanelMarchHeroList({ tlMarchHeroRefId: chosen });
  const { com } = await panel(PanelMarchHeroList);
  const list = com.tm('list');
  expect([list.numItems, texts(com.tm('list_attr'))]).toEqual([1, expect.arrayContaining(['固定攻击'])]);
  await tap(com.tm('组件_英雄2'), '按钮_透明');
  await tap(com.tm('组件_英雄1'), '按钮_透明');
  expect([list.numItems, chosen, game.tips]).toEqual([2, [OKORU], ['请在下方列表选择上阵英雄']]);
  await tap(list.itemAt(0)!);
  await tap(com, '按钮_确定');
  await settled();
  expect(chosen).toEqual([BODRIN]);
});

it('takes back what the player has tapped when the server tells nothing of heroes whom it lends', async () => {
  const chosen: number[] = [];
  await ctrl.showPanelMarchHeroList({ tlMarchHeroRefId: chosen, useConfigHeroKey: 'exerciseHeroLimit' });
  const { com } = await panel(PanelMarchHeroList);
  await settled();
  await tap(com.tm('list').itemAt(0)!);
  await settled();
  game.server.misbehaviour.refuse = { name: 'CmdExerciseNationalHeroInfoReqMsg', content: 'no' };
  await tap(com.tm('list').itemAt(0)!);
  await settled();
  await tap(com, '按钮_确定');
  await settled();
  expect([chosen.length, game.tips]).toEqual([1, ['no']]);
});

it('counts only those who stand there in a fight for land', async () => {
  const fight = { baseMassId: 6, chapterId: 1 };
  game.player.put('CmdBase', { tlCmdBattlingMass: [{ baseMassId: 6, progress: 1, index: 2 }] });
  Object.assign(Game.RefMgr.RefBassOpenChapter2.getData({ number: 2, chapterId: 1 })!, { atkFormation: [50, 50, 50] });
  const cmdBaseMassBattleRspMsg = (await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', fight))!;
  await ctrl.showPanelBaseMassMarch({ ...fight, cmdBaseMassBattleRspMsg });
  const { com } = await panel(PanelBaseMassMarch);
  const soldiers = Game.ModelMgr.ModelSoldier.getCanBattleTlCmdSoldier();
  const { refId } = soldiers[0]!;
  await tap(com.tm('组件_布阵', 'list').itemAt(0)!);
  const number = soldiers.filter((each) => each.refId === refId).length;
  expect(com.tm('文本_战斗力1').text).toBe(String(number * Game.RefMgr.RefSoldier.getData(refId)!.fightPower));
});

it('fights for land with soldiers who come with the fight', async () => {
  const fight = { baseMassId: 6, chapterId: 1 };
  game.player.put('CmdBase', { tlCmdBattlingMass: [{ baseMassId: 6, progress: 1, index: 2 }] });
  Object.assign(Game.RefMgr.RefBassOpenChapter2.getData({ number: 2, chapterId: 1 })!, {
    attackArmy: [[{ 1: 3 }, {}, { 2: 2 }]],
  });
  const cmdBaseMassBattleRspMsg = (await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', fight))!;
  game.server.misbehaviour.refuse = { name: 'CmdBaseMassBattleStartReqMsg', content: 'no' };
  await ctrl.showPanelBaseMassMarch({ ...fight, cmdBaseMassBattleRspMsg });
  const { com } = await panel(PanelBaseMassMarch);
  const board = com.tm('组件_布阵');
  expect([board.tm('list').numItems, board.tmc('一键上阵').selectedPage]).toEqual([0, '隐藏']);
  await tap(board, '按钮_战斗');
  await settled();
  expect(
    game.server.lastRequest('CmdBaseMassBattleStartReqMsg')?.cmdFormation.tlCmdFormationBatch[0]?.tlCmdFormationSite,
  ).toEqual([]);
  // It stays, with its army
  expect(FW.GamePanelMgr.getGamePanelByClass(PanelBaseMassMarch)).toBeDefined();
});

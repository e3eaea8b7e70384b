import { expect, it } from 'vitest';
import { enterGame, sleep } from '../../../tests/kit/game';
import { CmdSoldierStatus, CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import { Game } from '../../../src/script/Game';
import type { BaseMassOpen } from '../../../src/script/ref/rows/town';
import type { TaskCondition } from '../../../src/script/ref/rows/tasks';
import { rowsOf } from '../../tables';
import { soldiers } from '../city/buildings';
import { freeCell } from '../city/ground';
import type { Session } from '../Session';
import { keyOfCondition } from './progress';
import { followOutcome } from './tasks';

const [BARRACKS, DWELLING, HARVESTER, LAD] = [100_001, 110_002, 110_003, 200_001];
const [COMMON_DRAW, BOOK] = [1, 500_401];
const MINUTE = 60_000;
const PLOTS = 3;
const plots = rowsOf<BaseMassOpen>('baseMassOpen');

interface Ranked {
  readonly id: number | bigint;
  readonly refId: number;
  readonly level: number;
}

/** Two equal ones, the lowest first. */
function pairOf(rows: readonly Ranked[]): number[] | undefined {
  const sorted = [...rows].sort((a, b) => a.level - b.level);
  const at = sorted.findIndex(({ level }, i) => sorted[i + 1]?.level === level);
  return at < 0 ? undefined : sorted.slice(at, at + 2).map(({ id }) => Number(id));
}

/** Does what a task asks for, step by step, and nothing else. Answers whether a fight for land was won, if there was one. */
async function act(player: Session, { subType = 0, type }: TaskCondition): Promise<boolean | undefined> {
  const { store } = player;
  const { AppNetwork } = Game;
  const owned = (refId: number) => store.rows('CmdBaseBuilding').filter((row) => row.refId === refId);
  const ready = () => store.rows('CmdSoldier').filter(({ status }) => status === CmdSoldierStatus.remaining);
  const build = (refId: number) =>
    AppNetwork.send('CmdBaseBuildingBuildReqMsg', { refId, level: 1, cmdBaseBuildingLocation: freeCell(store, refId) });
  const merge = (tlBaseBuildingIds: number[]) => AppNetwork.send('CmdBaseBuildingComposeReqMsg', { tlBaseBuildingIds });
  const train = async (): Promise<void> => {
    const baseBuildingId = Number(owned(BARRACKS)[0]!.id);
    const cmdBaseBuildingLocation = freeCell(store, LAD);
    await AppNetwork.send('CmdBaseBuildingProductSoldierReqMsg', { baseBuildingId, cmdBaseBuildingLocation });
    sleep(MINUTE);
    await AppNetwork.send('CmdBaseBuildingProductGetReqMsg', { baseBuildingId });
  };
  const raise = async (refId: number): Promise<void> => {
    const pair = pairOf(owned(refId));
    await (pair ? merge(pair) : build(refId));
  };
  const recruit = async (): Promise<void> => {
    const pair = pairOf(ready());
    await (pair ? merge(pair) : train());
  };

  sleep(MINUTE);
  const [harvester] = owned(HARVESTER);
  const dwellings = store.get('CmdBase')!.tlCmdBaseDwellings.map(({ baseBuildingId }) => baseBuildingId);
  for (const baseBuildingId of harvester ? [Number(harvester.id)] : dwellings)
    await AppNetwork.send('CmdBaseBuildingProductGetReqMsg', { baseBuildingId });
  const steps: Readonly<Record<string, () => unknown>> = {
    building_build: () => build(DWELLING),
    building_compose: () => raise(DWELLING),
    building_level: () => raise(subType),
    building_own: () => build(subType),
    soldier_product: train,
    soldier_compose: recruit,
    soldier_level: recruit,
    hero_recruit: () => AppNetwork.send('CmdDrawcardActionReqMsg', { id: COMMON_DRAW }),
    hero_level_up: () => {
      const cmdHeroLevelUp = [{ itemRefId: BOOK, itemNumber: 1 }];
      return AppNetwork.send('CmdHeroLevelUpReqMsg', { heroRefId: store.rows('CmdHero')[0]!.refId, cmdHeroLevelUp });
    },
    jungle_win: () => player.change(() => followOutcome(store, 'jungle_win')),
    mass_open: () => fightForLand(player),
  };
  const won = await steps[keyOfCondition(type)]?.();
  return typeof won === 'boolean' ? won : undefined;
}

/** Unlocks the next plot, or fights there with the best that he has. */
async function fightForLand({ store }: Session): Promise<boolean | undefined> {
  const { AppNetwork } = Game;
  const { openLandIndex } = store.get('CmdBase')!;
  const [battle] = Game.ModelMgr.ModelBaseMass.getTlCmdBattlingMass();
  if (!battle) {
    const { openMassId: baseMassId } = plots.find(({ number }) => number === openLandIndex + 1)!;
    await AppNetwork.send('CmdBaseOpenReqMsg', { baseMassId, isGuide: false });
    return undefined;
  }
  const plot = { baseMassId: battle.baseMassId, chapterId: battle.progress };
  const { cmdHeroFormation } = (await AppNetwork.send('CmdBaseMassBattleReqMsg', plot))!;
  const { atkFormation, atkFormationNumber } = Game.ModelMgr.ModelBaseMass.getBassOpenChapterData(
    battle.baseMassId,
    battle.index,
    battle.progress,
  )!;
  const idle = store.rows('CmdSoldier').filter(({ status }) => status === CmdSoldierStatus.remaining);
  const kinds = [...new Set(idle.map(({ refId }) => refId))].map((kind) =>
    idle.filter(({ refId }) => refId === kind).slice(0, atkFormation[0]),
  );
  const worth = (group: readonly Ranked[]): number => group.length * soldiers.get(group[0]!.refId)!.fightPower;
  const army = kinds.sort((a, b) => worth(b) - worth(a)).slice(0, atkFormationNumber);
  const tlCmdFormationSite = army.map((group, i) => ({ site: i + 1, tlSoldierId: group.map(({ id }) => id) }));
  const cmdFormation = { tlCmdFormationBatch: [{ tlCmdFormationSite, cmdHeroFormation }] };
  const { cmdBattleWrap } = (await AppNetwork.send('CmdBaseMassBattleStartReqMsg', { ...plot, cmdFormation }))!;
  const { id } = store.get('CmdPlayer')!;
  const own = cmdBattleWrap.cmdBattleField.tlCmdBattlePlayer.find(({ cmdBasePlayer }) => cmdBasePlayer.id === id)!;
  return own.group === cmdBattleWrap.cmdBattleFinish.winGroup;
}

it('lets newcomers who only do what the tasks ask win their first fights for land', async () => {
  const { player } = await enterGame();
  const { ModelTask } = Game.ModelMgr;
  const { AppNetwork, RefMgr } = Game;
  const fights: boolean[] = [];
  const { length: open } = player.store.get('CmdBase')!.tlOpenMassId;
  for (let i = 0; i < 300 && player.store.get('CmdBase')!.tlOpenMassId.length < open + PLOTS; i++) {
    const { cmdTaskStatusEnum, refId, tlCmdTaskCondition } = ModelTask.getCurrentMainTask()!;
    const isOfChapter = ModelTask.getIsTaskMainCompleted();
    if (cmdTaskStatusEnum === CmdTaskStatusEnum.TaskStatus_reward)
      await AppNetwork.send('CmdTaskTimeChangeTakeAllRewardReqMsg', {});
    else if (cmdTaskStatusEnum === CmdTaskStatusEnum.TaskStatus_complete)
      await AppNetwork.send(isOfChapter ? 'CmdTaskTimeChangeTakeRewardReqMsg' : 'CmdTaskTakeRewardReqMsg', { refId });
    else {
      const { completeCondition } = (isOfChapter ? RefMgr.RefTimeTaskChange : RefMgr.RefMainTask).getData(refId)!;
      const next = completeCondition.find(({ number }, at) => Number(tlCmdTaskCondition[at]?.number) < number)!;
      const isWon = await act(player, next);
      if (isWon !== undefined) fights.push(isWon);
    }
  }
  // Two battles for each of the first plots, three for the next one
  expect(fights).toEqual(Array.from({ length: 7 }, () => true));
});

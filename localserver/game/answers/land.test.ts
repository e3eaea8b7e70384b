/*
 * Plays the winning of one piece of land against the local server, from refused requests through
 * payment and battles to the buildings that then stand on it. The steps build on each other: level
 * and gold go into the player's store first, the paid unlock creates the battling mass, and
 * chapter 2 can be fought only once chapter 1 is won. Both helpers turn a refused request, which
 * resolves to nothing, into false.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import { Game } from '../../../src/script/Game';

const [NEXT, LATER, COMMON] = [6, 7, 1];
const HARVESTER = 110_003;
const RELIC = 150_001;

const { damaging: WOUNDED, remaining: READY } = CmdSoldierStatus;

it('opens land in its order, after all its battles are won', async () => {
  const { player, server, tips } = await enterGame();
  const { store } = player;
  const { AppNetwork } = Game;
  const unlock = async (baseMassId: number, isGuide = false): Promise<boolean> =>
    !!(await AppNetwork.send('CmdBaseOpenReqMsg', { baseMassId, isGuide }));
  // Twenty in place of the first few
  const recruits = Array.from({ length: 20 }, (_, i) => ({ id: 900 + i, refId: 200_001, level: 1, status: READY }));
  player.change(() => recruits.forEach((recruit) => store.put('CmdSoldier', recruit, recruit.id)));
  const soldiers = recruits.map(({ id }) => id);
  const fight = async (chapterId: number, tlSoldierId: readonly number[]): Promise<boolean> => {
    const site = { site: 1, tlSoldierId, soldierRefId: 0, number: tlSoldierId.length, soldierLife: '', soliderLiftRatio: 0 };
    const batch = { tlCmdFormationSite: [site], cmdHeroFormation: null, cmdTrapFormation: null };
    const cmdFormation = { formationSiteNum: 1, tlCmdFormationBatch: [batch] };
    return !!(await AppNetwork.send('CmdBaseMassBattleStartReqMsg', { baseMassId: NEXT, chapterId, cmdFormation }));
  };

  // The land costs 830, as 1000 leaves 170 further down, so 829 is one short. Raising the level
  // alone therefore doesn't help, nor does isGuide.
  player.put('CmdPlayer', { level: 2, gold: '829' });
  const refused = [await unlock(LATER), await unlock(COMMON), await unlock(NEXT)];
  player.put('CmdPlayer', { level: 3 });
  refused.push(await unlock(NEXT), await unlock(NEXT, true));
  expect([refused, tips.length]).toEqual([refused.map(() => false), 5]);
  player.put('CmdPlayer', { gold: '1000' });
  expect([await unlock(NEXT), await unlock(NEXT), store.get('CmdPlayer')!.gold]).toEqual([true, false, '170']);
  expect(Game.ModelMgr.ModelBaseMass.getCmdBattlingMass(NEXT)).toMatchObject({ progress: 1, index: 2 });

  const answer = await AppNetwork.send('CmdBaseMassBattleReqMsg', { baseMassId: NEXT, chapterId: 1 });
  expect(answer?.cmdFormation.tlCmdFormationBatch[0]?.tlCmdFormationSite).toMatchObject([{ soldierRefId: 200_001, number: 2 }]);
  // Chapter 2 before chapter 1, an empty army and an unknown soldier are refused; only the last
  // request is fought. The awaits run in order, so none of them overlaps another.
  expect([await fight(2, soldiers), await fight(1, []), await fight(1, [99]), await fight(1, soldiers)]).toEqual([
    false,
    false,
    false,
    true,
  ]);
  // Alone against six
  expect([await fight(1, soldiers), await fight(2, soldiers.slice(0, 1))]).toEqual([false, true]);
  // A lost battle is answered like a won one, so true says only that it was fought. Soldier 900 is
  // wounded and the land still closed, which leaves chapter 2 to the other nineteen.
  expect([store.get('CmdSoldier', '900')?.status, Game.ModelMgr.ModelBaseMass.isBaseMassOpen(NEXT)]).toEqual([WOUNDED, false]);
  expect(await fight(2, soldiers.slice(1))).toBe(true);
  const { ModelBaseBuilding, ModelBaseMass } = Game.ModelMgr;
  expect([ModelBaseMass.isBaseMassOpen(NEXT), ModelBaseMass.getTlCmdBattlingMass()]).toEqual([true, []]);
  expect([HARVESTER, RELIC].map((refId) => ModelBaseBuilding.getCmdBaseBuildingByRefId(refId)?.status)).toEqual([
    CmdBaseBuildingStatus.CmdBaseBuildingStatus_Perfect,
    CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage,
  ]);
  // On the land that was won
  const { massX: x, massY: y } = Game.RefMgr.RefBaseMass.getData(NEXT)!;
  expect(ModelBaseBuilding.getCmdBaseBuildingByRefId(HARVESTER)?.cmdBaseBuildingLocation).toMatchObject({ x, y });
  expect(server.lastRequest('CmdBaseMassBattleStartReqMsg')?.chapterId).toBe(2);
});

/*
 * Two tests send requests for land to the server and check the answers, the store and the client's
 * models. The first unlocks a plot, wins its two battles and looks at what then stands there; the
 * second checks which hero is proposed and how the defenders of a plot for machines are named.
 * Steps within a test build on each other, as gold, level, wounds and progress carry over.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../../../../tests/kit/game';
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../../../src/netProto/CmdInterface';
import { Game } from '../../../../src/script/Game';
import { putHero } from '../../heroes';

const [NEXT, LATER, COMMON] = [6, 7, 1];
const HERO = 1_200_001;
const BRUTE = 204_201;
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
  // Fills sites 1 to 3 with five soldiers each, so site 2 gets those at 5 to 9, and a sixteenth is
  // left out. True means only that the server answered, not that the battle was won.
  const fight = async (chapterId: number, tlSoldierId: readonly number[]): Promise<boolean> => {
    const tlCmdFormationSite = [1, 2, 3].map((site) => ({ site, tlSoldierId: tlSoldierId.slice(5 * (site - 1), 5 * site) }));
    const cmdFormation = { tlCmdFormationBatch: [{ tlCmdFormationSite }] };
    return !!(await AppNetwork.send('CmdBaseMassBattleStartReqMsg', { baseMassId: NEXT, chapterId, cmdFormation }));
  };

  // The first two plots aren't next in order, and NEXT wants a higher level than 2.
  player.put('CmdPlayer', { level: 2, gold: '829' });
  const refused = [await unlock(LATER), await unlock(COMMON), await unlock(NEXT)];
  // The level will do now, but the price is 830, so 829 is one short. The tutorial flag doesn't
  // help, as it waives the price of one plot only, which isn't this one.
  player.put('CmdPlayer', { level: 3 });
  refused.push(await unlock(NEXT), await unlock(NEXT, true));
  expect([refused, tips.length]).toEqual([refused.map(() => false), 5]);
  player.put('CmdPlayer', { gold: '1000' });
  // Paid once: 1000 - 830 = 170. The second request is refused while the battles of the first are
  // pending.
  expect([await unlock(NEXT), await unlock(NEXT), store.get('CmdPlayer')!.gold]).toEqual([true, false, '170']);
  expect(Game.ModelMgr.ModelBaseMass.getCmdBattlingMass(NEXT)).toMatchObject({ progress: 1, index: 2 });

  const answer = await AppNetwork.send('CmdBaseMassBattleReqMsg', { baseMassId: NEXT, chapterId: 1 });
  expect(answer?.cmdFormation.tlCmdFormationBatch[0]?.tlCmdFormationSite).toMatchObject([
    { site: 1001, soldierRefId: BRUTE, number: 1, soldierLife: '100' },
  ]);
  const ten = soldiers.slice(0, 10);
  // Not the next one, nobody, somebody unknown, and more than there is place for
  const unfit = [await fight(2, ten), await fight(1, []), await fight(1, [99]), await fight(1, soldiers)];
  expect([unfit, await fight(1, ten)]).toEqual([unfit.map(() => false), true]);
  // Alone against three
  expect([await fight(1, ten), await fight(2, soldiers.slice(0, 1))]).toEqual([false, true]);
  // The lost battle was answered with a report, but the plot stays closed and the lone soldier is
  // wounded.
  expect([store.get('CmdSoldier', '900')?.status, Game.ModelMgr.ModelBaseMass.isBaseMassOpen(NEXT)]).toEqual([WOUNDED, false]);
  // Soldiers 905 to 919 fill all three sites and leave out the wounded 900.
  expect(await fight(2, soldiers.slice(5))).toBe(true);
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

it('proposes the best hero until one has led, and names those who hold land for machines', async () => {
  const { player } = await enterGame();
  const [ship, flight, leader, better] = [900, 32, HERO, HERO + 1];
  player.change(() => {
    putHero(player.store, leader);
    putHero(player.store, better, { level: 9 });
    player.store.put('CmdSoldier', { id: ship, refId: 202_001, level: 1, status: READY }, ship);
    // Puts the plot up for battle directly, without unlocking the ones before it.
    player.store.put('CmdBase', { tlCmdBattlingMass: [{ baseMassId: flight, progress: 1, index: 2 }] });
  });
  const battle = { baseMassId: flight, chapterId: 1 };
  const prepare = async () => (await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', battle))!.cmdHeroFormation?.tlHeroRefId;
  expect(await prepare()).toEqual([better]);
  const batch = { cmdHeroFormation: { index: 1, tlHeroRefId: [leader] }, tlCmdFormationSite: [{ site: 1, tlSoldierId: [ship] }] };
  const answer = await Game.AppNetwork.send('CmdBaseMassBattleStartReqMsg', {
    ...battle,
    cmdFormation: { tlCmdFormationBatch: [batch] },
  });
  const names = answer!.cmdBattleWrap.cmdBattleField.tlCmdBattlePlayer.map(({ cmdBasePlayer }) => cmdBasePlayer.name);
  expect(Game.ModelMgr.ModelMultiLanguage.getLanguageContent(names[1]!)).toBe('Berry Thieves');
  // The weaker hero is proposed now, because he led the last fight.
  expect(await prepare()).toEqual([leader]);
});

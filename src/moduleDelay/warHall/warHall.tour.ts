/*
 * Opens the screens of the war hall one by one for a tour. `screens` maps a name to a function
 * that brings up one screen, so nothing opens until its entry is called. Most entries only ask the
 * controller for a panel; some also press a button or wait until an army stands in its place.
 */
import { FW } from '../../framework/FW';
import { TAB_WARHALL } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { called, press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';
import type { CtrlWarHall } from './CtrlWarHall';

/** Milliseconds in which heroes and soldiers have come. */
const DEPLOYED = 900;

const hall = async (): Promise<CtrlWarHall> => (await Game.CtrlMgr.getCtrlWarHall())!;

/** Someone from the ladder, with the id of a robot. */
const robot = () => ({
  cmdRankPlayerInfo: {
    id: 102n,
    name: called('Clockwork Major', '发条少校'),
    img: 'world/machines_1_other_0.png',
    zoneId: 0,
    ranking: -1,
    headFrame: 0,
  },
  level: 12,
});

/**
 * Opens the deployment for one use and resolves only after the figures have had time to come.
 * `slot` matters to teams; the other uses leave it at 0.
 */
async function plan(use: TAB_WARHALL, slot = 0): Promise<void> {
  const CtrlBattle = (await Game.CtrlMgr.getCtrlBattle())!;
  await CtrlBattle.showPanelWarHallDefMarch(undefined, use, slot);
  await FW.Task.delay(DEPLOYED);
}

export const screens: Screens = {
  defence: async () => (await hall()).showPanelWarHall(),
  async reserves() {
    await (await hall()).showPanelWarHall();
    // The settings are a page inside the hall and have no opener of their own, so the button is
    // pressed once the hall is there.
    await press('按钮_高级设置');
    await FW.Task.delay(DEPLOYED);
  },
  leader: async () => (await hall()).showPanelSelectHero({ heroType: 1, site: 1, tlMarchHeroRefId: [1_200_003] }),
  teams: async () => (await hall()).showPanelWarHall('TabFormation'),
  exercises: async () => (await hall()).showPanelWarHall('TabWarExercise'),
  friends: async () => (await hall()).showPanelSoldierHelp(),
  visitors: async () => (await hall()).showPanelHelpRecord(),
  cityPlan: () => plan(TAB_WARHALL.DEFENSE),
  teamPlan: () => plan(TAB_WARHALL.FORMATION, 2),
  exercisePlan: () => plan(TAB_WARHALL.WAR),
  dragon: async () => (await hall()).showPanelWarExercisePersonal(),
  async dragonArmy() {
    await (await hall()).showPanelWarExercisePersonal();
    await FW.Task.delay(DEPLOYED);
    await press('按钮_挑战');
    // The press does not wait for the deployment, which has to exist before the delay for its
    // figures begins.
    await FW.Task.waitUntil(() => !!FW.GamePanelMgr.getGamePanelByClassName('PanelWorldMarch'));
    await FW.Task.delay(DEPLOYED);
  },
  dragonRanks: async () => (await hall()).showPanelWarExercisePersonalRank(),
  dragonRecords: async () => (await hall()).showPanelWarExeRecordPersonal(),
  grand: async () => (await hall()).showPanelWarExerciseNational(),
  grandOpponents: async () => (await hall()).showPanelWarExeNationalChallengeList({ type: 1 }),
  grandRecords: async () => (await hall()).showPanelWarExeRecordNational({ type: 1 }),
  grandLineUp: async () => (await hall()).showPanelExercisePlayerFomation(robot()),
  grandRewards: async () => (await hall()).showPanelNationalWarExeRankReward(),
};

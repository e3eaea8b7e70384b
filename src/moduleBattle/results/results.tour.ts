/*
 * Stages ends of fights for a tour, one entry of `screens` for each. The entries go through `end`,
 * which asks the server for a test battle, strips its rounds, picks the player to watch with and
 * plays it until the result panel has replaced the battle scene. What sets the entries apart is
 * the `param` and battle type they pass; two of them go on working with the panel once `end` has
 * returned.
 */
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { BattleType } from '../../script/model/ModelBattle';
import { called } from '../../script/press.tour';
import type { Screens } from '../../script/screens';
import type { BattleParam } from '../battle/Battle';
import type { PanelBattleFinishWinMass } from './PanelBattleFinishWinMass';

/** Has the player see how a fight ends without a blow, with the eyes of either side. */
async function end(isWin: boolean, param?: BattleParam, battleType = BattleType.world): Promise<void> {
  // It comes back after the fight
  await Game.CtrlMgr.CtrlUI.setMainCityUI();
  const CtrlBattle = (await Game.CtrlMgr.getCtrlBattle())!;
  const report = (await Game.AppNetwork.send('CmdBattleTestReqMsg', { cmd: '' }))!.cmdBattleWrap;
  const [wave] = report.tlCmdBattleBatch;
  // Keeps the first wave without its rounds, so there is nothing to play before the finish. The
  // copies leave the server's report as it was.
  const cmdBattleWrap = { ...report, tlCmdBattleBatch: [{ ...wave!, tlCmdBattleRound: [] }] };
  const { cmdBattleField, cmdBattleFinish } = cmdBattleWrap;
  // With `isWin` false this finds the first player whose group is not `winGroup`, so the same
  // report serves as a defeat.
  const side = cmdBattleField.tlCmdBattlePlayer.find(({ group }) => (group === cmdBattleFinish.winGroup) === isWin)!;
  await CtrlBattle.loadBattle({ cmdBattleWrap, battleType, observerPlayerId: side.cmdBasePlayer.id, param });
  await FW.Task.waitUntil(() => FW.GamePanelMgr.getRunningGamePanel()?.className !== 'SceneBattle');
}

/** Milliseconds until the chest of an exercise is open. */
const CHEST = 1000;

const spoils = [
  { refId: 12, number: 12_000 },
  { refId: 11, number: 30 },
  { refId: 500_106, number: 2 },
];
/** Three fights. */
const plot = { baseMassId: 8, massIndex: 4 };
const stop = () =>
  ({ battleType: 'expedition', strName: called('Dragonbone Pass', '龙骨关'), strColl: '240/m', strCollNew: '310/m' }) as const;

export const screens: Screens = {
  won: () => end(true, { tlCmdGoods: spoils }),
  lost: () => end(false),
  stage: () => end(true, { ...plot, chapterId: 2 }, BattleType.mass),
  plot: () => end(true, { ...plot, chapterId: 3 }, BattleType.mass),
  expedition: () => end(true, { ...stop(), tlCmdGoods: spoils, tlCmdGoods2: spoils.slice(1), isNewMap: true }),
  async exercise() {
    await end(true, { curDamage: '1280000', tlCmdGoods: spoils }, BattleType.exercise);
    await FW.Task.delay(CHEST);
  },
  async captives() {
    await end(true, { ...plot, chapterId: 3 }, BattleType.mass);
    // The cast holds because `end` returns once the running panel is no longer the battle scene.
    await (FW.GamePanelMgr.getRunningGamePanel() as PanelBattleFinishWinMass).takeCaptives();
  },
};

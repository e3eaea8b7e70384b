import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import type { CmdRankingListPlayerLevelInfo } from '../../netProto/messages';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { PanelConfigSelectHero } from './defence/PanelConfigSelectHero';
import type { Choice } from './defence/PanelConfigSelectHero';
import { PanelHelpRecord } from './defence/PanelHelpRecord';
import { PanelSoldierHelp } from './defence/PanelSoldierHelp';
import { PanelExercisePlayerFomation } from './exercises/PanelExercisePlayerFomation';
import { PanelWarExeNationalChallengeList } from './exercises/PanelWarExeNationalChallengeList';
import { PanelWarExeRecordNational } from './exercises/PanelWarExeRecordNational';
import { PanelWarExeRecordPersonal } from './exercises/PanelWarExeRecordPersonal';
import { PanelWarExerciseNational } from './exercises/PanelWarExerciseNational';
import { PanelWarExercisePersonal } from './exercises/PanelWarExercisePersonal';
import { PanelWarExercisePersonalRank } from './exercises/PanelWarExercisePersonalRank';
import { PanelWarHall } from './PanelWarHall';
import type { HallTab, TeamToSave } from './PanelWarHall';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlWarHall: CtrlWarHall;
  }
}

/** Where players plan how their city is defended, save teams and exercise. */
export class CtrlWarHall extends CtrlImpl {
  static override readonly __cname: string = 'CtrlWarHall';

  static get instance(): CtrlWarHall {
    return only(CtrlWarHall);
  }

  /** A march may bring a team to be saved. */
  async showPanelWarHall(tabName?: HallTab, tabParam?: TeamToSave): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelWarHall, { tabName, tabParam });
  }

  // ---- The defence of the city ----

  async showPanelSelectHero(choice: Choice): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelConfigSelectHero, choice);
  }

  async showPanelSoldierHelp(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelSoldierHelp);
  }

  async showPanelHelpRecord(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelHelpRecord);
  }

  // ---- Exercises against a dragon ----

  async showPanelWarExercisePersonal(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelWarExercisePersonal);
  }

  async showPanelWarExercisePersonalRank(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelWarExercisePersonalRank);
  }

  async showPanelWarExeRecordPersonal(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelWarExeRecordPersonal);
  }

  // ---- Exercises against each other; `type` says whose heroes fight ----

  async showPanelWarExerciseNational(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelWarExerciseNational);
  }

  async showPanelWarExeNationalChallengeList(type: number): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelWarExeNationalChallengeList, { type });
  }

  async showPanelWarExeRecordNational(type: number): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelWarExeRecordNational, { type });
  }

  /** Whom a player has set up. */
  async showPanelExercisePlayerFomation(player: CmdRankingListPlayerLevelInfo): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelExercisePlayerFomation, player);
  }

  /** What places are worth at the end of the week. */
  showPanelNationalWarExeRankReward(): Promise<void> {
    const tlRewards = Game.RefMgr.RefExerciseNationalRankReward.getTlRef().map(({ data }) => data);
    return Game.CtrlMgr.CtrlCommon.showPanelRewardList({ title: FW.G_W('排名奖励'), tlRewards });
  }
}

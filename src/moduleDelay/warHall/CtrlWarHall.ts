import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { PanelConfigSelectHero } from './defence/PanelConfigSelectHero';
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
  showPanelWarHall = opens(PanelWarHall, (tabName?: HallTab, tabParam?: TeamToSave) => ({ tabName, tabParam }));

  showPanelSelectHero = opens(PanelConfigSelectHero);

  showPanelSoldierHelp = opens(PanelSoldierHelp);

  showPanelHelpRecord = opens(PanelHelpRecord);

  showPanelWarExercisePersonal = opens(PanelWarExercisePersonal);

  showPanelWarExercisePersonalRank = opens(PanelWarExercisePersonalRank);

  showPanelWarExeRecordPersonal = opens(PanelWarExeRecordPersonal);

  showPanelWarExerciseNational = opens(PanelWarExerciseNational);

  showPanelWarExeNationalChallengeList = opens(PanelWarExeNationalChallengeList);

  showPanelWarExeRecordNational = opens(PanelWarExeRecordNational);

  /** Whom a player has set up. */
  showPanelExercisePlayerFomation = opens(PanelExercisePlayerFomation);

  /** What places are worth at the end of the week. */
  showPanelNationalWarExeRankReward(): Promise<unknown> {
    const tlRewards = Game.RefMgr.RefExerciseNationalRankReward.getTlRef().map(({ data }) => ({
      startRank: data.startRank ?? data.startIndex ?? 0,
      endRank: data.endRank ?? data.endIndex ?? 0,
      reward: data.reward,
    }));
    return Game.CtrlMgr.CtrlCommon.showPanelRewardList({ title: FW.G_W('排名奖励'), tlRewards });
  }
}

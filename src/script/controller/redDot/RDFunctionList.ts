import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { CmdBaseBuildingStatus } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { isNew } from '../../utils/puzzleChapters';
import { serverNow, weekday } from '../../utils/serverCalendar';
import { RedDotBase } from './RedDotBase';
import { RedDotType } from './RedDotType';

/** Functions that wait for the player; the list of functions asks for each by itself. */
export class RDFunctionList extends RedDotBase {
  static override readonly __cname: string = 'RDFunctionList';

  protected count(): number {
    return (
      this.getGemMineNum() +
      this.getMoneyTreeNum() +
      this.getBaseTowerNum() +
      this.getCommandCollegeNum() +
      this.getExerciseNationalRD() +
      this.getExercisePersonalRD() +
      this.getPuzzleRD()
    );
  }

  /** All gems are found. */
  getGemMineNum(): number {
    const mine = Game.ModelMgr.ModelBaseBuilding.getCmdBaseGemMineInfo();
    return Number(!!mine && mine.endTime < serverNow());
  }

  /** Taxes can be collected ahead of time for free. */
  getMoneyTreeNum(): number {
    const harvester = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey('zidongshougeji');
    const isWhole = harvester?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Perfect;
    return Number(isWhole && !!GameCacheMgr.instance.get('CmdBaseMoneyTree')?.hasFreeTimes);
  }

  /** The tower can be begun, or begun anew. */
  getBaseTowerNum(): number {
    const tower = Game.ModelMgr.ModelBaseBuilding.getCmdCmdBaseTower();
    if (!tower) return 0;
    const resetTime = Game.RefMgr.RefTowerConfig.setting('resetTime', false) ?? Infinity;
    return Number(tower.degree <= 0 || serverNow() - tower.startTime > resetTime);
  }

  getCommandCollegeNum(): number {
    return Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDCommandCollege).getNumber();
  }

  getExerciseNationalRD(): number {
    const { RefExerciseConfig } = Game.RefMgr;
    const hall = Game.ModelMgr.ModelBaseBuilding.getCmdCmdBaseWarHall();
    const times = RefExerciseConfig.setting('exerciseNationalMaxAttackTimes', false) ?? 0;
    const days = RefExerciseConfig.setting('exerciseNationalOpenTime', false);
    const isToday = !!hall && hall.nationalAttackTimes < times && !!days?.includes(weekday());
    return Number(isToday && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('exercise_national'));
  }

  getExercisePersonalRD(): number {
    const hall = Game.ModelMgr.ModelBaseBuilding.getCmdCmdBaseWarHall();
    const times = Game.RefMgr.RefExerciseConfig.setting('maxAttackTimes', false) ?? 0;
    const isLeft = !!hall && hall.personalAttackTimes < times;
    return Number(isLeft && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('grenyanxi'));
  }

  /** Chapters that the player may begin and hasn't looked at. */
  getPuzzleRD(): number {
    return Game.RefMgr.RefPuzzleChapter.getTlRef().filter(({ data }) => isNew(data)).length;
  }
}

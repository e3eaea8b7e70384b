/*
 * Tells, for a function given by its key, what it is called, whether it is open, what opens it,
 * how it stands today, how much waits there and when it ends. `infoOf` and `nameOf` are the ways
 * in. Most entries are put together by `ofBuilding` or `limited`, which answer the questions about
 * opening, while the entry itself brings the text of the day. That text draws on the server's
 * answer handed to `state` and on the models, which are read at the time of the call.
 */
import { FW } from '../../framework/FW';
import type { CmdFunctionListRspMsg } from '../../netProto/messages';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import type { RDFunctionList } from '../../script/controller/redDot/RDFunctionList';
import { Game } from '../../script/Game';
import { serverNow, weekday } from '../../script/utils/serverCalendar';

type Today = CmdFunctionListRspMsg;

/** What the list tells of a function. */
interface FunctionInfo {
  isOpen(): boolean;
  /** When it will open. */
  openDesc(): string;
  /** How it stands today, once it is open. */
  state(today: Today): string;
  /** How much waits there. */
  waits?(badges: RDFunctionList): number;
  /** When what goes on there ends, in seconds. */
  until?(): number | undefined;
}

type About = Pick<FunctionInfo, 'state' | 'waits' | 'until'>;

/**
 * No level, or level 0, gives an empty text rather than a sentence with a hole in it.
 */
const opensAt = (level: number | undefined): string => (level ? FW.G_W('将在Lv.{0}开启', level) : '');

/** One that comes with a building. What it is about can only be told once that stands there. */
function ofBuilding(kind: string, { state, ...more }: About, building = kind): FunctionInfo {
  // A function and not a value, because the entries are made while the module loads. This way the
  // table is read when somebody asks.
  const conditions = () => Game.RefMgr.RefBaseBuildingTypeKey.getData(kind)?.condition;
  return {
    isOpen: () => Game.ModelMgr.ModelPlayer.isPropertyOKByTlRef(conditions()),
    openDesc: () => opensAt(conditions()?.[0]?.number),
    // Without the building, the entry's own text isn't asked for. `state` was taken out of `more`
    // in the parameters, so the spread below adds `waits` and `until` but can't put the unguarded
    // text back.
    state: (today) => (Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(building) ? state(today) : FW.G_W('去建造')),
    ...more,
  };
}

const limited = (key: string, about: About): FunctionInfo => ({
  isOpen: () => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(key),
  openDesc() {
    const row = Game.RefMgr.RefFunctionLimit.getData(key, false);
    // `||` and not `??`, since `opensAt` answers with an empty text where there is no level, and
    // the tips shall step in then.
    return opensAt(row?.condition[0]?.number) || (row?.tips ?? '');
  },
  ...about,
});

/**
 * An end that is past or falls on this very second counts as none, and so does missing
 * information, whose end is taken as 0. A result therefore also means that digging goes on.
 */
const mineEnd = (): number | undefined => {
  const { endTime = 0 } = Game.ModelMgr.ModelBaseBuilding.getCmdBaseGemMineInfo() ?? {};
  return endTime > serverNow() ? endTime : undefined;
};

function nationalExercise(): string {
  const { RefExerciseConfig } = Game.RefMgr;
  const hall = Game.ModelMgr.ModelBaseBuilding.getCmdCmdBaseWarHall();
  // A missing list of days counts as closed, too, because `!undefined` is true. Without a hall the
  // day isn't looked at, and 0 attempts are told below.
  if (hall && !RefExerciseConfig.setting('exerciseNationalOpenTime')?.includes(weekday())) return FW.G_W('等待开启');
  const most = RefExerciseConfig.setting('exerciseNationalMaxAttackTimes') ?? 0;
  // With 5 attempts allowed and 2 used, 3 are left.
  return FW.G_W('剩余次数: {0}', hall ? most - hall.nationalAttackTimes : 0);
}

function personalExercise(): string {
  const hall = Game.ModelMgr.ModelBaseBuilding.getCmdCmdBaseWarHall();
  const most = Game.RefMgr.RefExerciseConfig.setting('maxAttackTimes') ?? 0;
  return FW.G_W('剩余次数: {0}', hall ? most - hall.personalAttackTimes : 0);
}

/** What the free and the paid attempts of the day are called, by the state that the server tells. */
const HARVESTS: Readonly<Record<number, string>> = { 1: '今日免费次数:{0}/{1}', 2: '今日可用次数:{0}/{1}' };

function harvests({ cmdFunctionBaseMoneyTreeInfo: { status, todayTimes, totalTimes } }: Today): string {
  // A status that `HARVESTS` doesn't list gives an empty text.
  const words = HARVESTS[status];
  return words ? FW.G_W(words, todayTimes, totalTimes) : '';
}

const college = (): string => {
  // Asked first, so that the badge count isn't looked at before a job is chosen.
  if (!Game.ModelMgr.ModelCommandCollege.isHaveJob()) return FW.G_W('去选择职业');
  const canLearn = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDFunctionList).getCommandCollegeNum() > 0;
  return canLearn ? FW.G_W('可升级') : FW.G_W('不可升级');
};

/** By the keys of `RefFunclist`. All others are always open. */
const FUNCTIONS: Readonly<Record<string, FunctionInfo>> = {
  baoshikuangchang: ofBuilding('baoshikuangchang', {
    state: () => (mineEnd() ? FW.G_W('挖矿中') : FW.G_W('未挖矿')),
    waits: (badges) => badges.getGemMineNum(),
    until: mineEnd,
  }),
  tongtianta: ofBuilding('tongtianta', {
    // Whoever can begin it hasn't chosen yet how hard it shall be
    state: ({ cmdFunctionTower }) =>
      !Game.ModelMgr.ModelBaseBuilding.getCmdCmdBaseTower() ||
      Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDFunctionList).getBaseTowerNum() > 0
        ? FW.G_W('未选择难度')
        : FW.G_W('复活剩余次数：{0}', cmdFunctionTower?.reliveTimes ?? 0),
    waits: (badges) => badges.getBaseTowerNum(),
  }),
  shilianchang: ofBuilding('shilianchang', {
    state: ({ cmdFunctionTrail }) =>
      FW.G_W('剩余挑战次数：{0}', cmdFunctionTrail ? Game.ModelMgr.ModelTrail.calcDataHaveTimes(cmdFunctionTrail).haveTimes : 0),
  }),
  zhanzhengxueyuan: ofBuilding('zhanzhengxueyuan', { state: college, waits: (badges) => badges.getCommandCollegeNum() }),
  yaoqianshu: ofBuilding('zidongshougeji', { state: harvests, waits: (badges) => badges.getMoneyTreeNum() }),
  quanminyanxi: limited('exercise_national', {
    state: nationalExercise,
    waits: (badges) => badges.getExerciseNationalRD(),
  }),
  gerenyanxi: limited('grenyanxi', { state: personalExercise, waits: (badges) => badges.getExercisePersonalRD() }),
  junxianrenwu: limited('taskCaptain', {
    state: ({ cmdFunctionTaskCaptain: { allTimes, todayTimes } }) => FW.G_W('今日完成次数:{0}/{1}', todayTimes, allTimes),
  }),
  honghuangjushou: limited('honghuangjushou', {
    state: ({ cmdFunctionPrimitiveMonster: { todayTimes } }) =>
      FW.G_W('队员奖励次数:{0}/{1}', todayTimes, Game.RefMgr.RefPrimitiveMonsterConfig.setting('dailyMaxRewardTimes') ?? 0),
  }),
  feixuyiji: limited('yijifeixu', {
    state: ({ cmdFunctionRefugee: { todayTimes } }) =>
      FW.G_W('队员奖励次数:{0}/{1}', todayTimes, Game.RefMgr.RefRefugeeConfig.setting('teamMateRewardLimit') ?? 0),
  }),
  mijingxunbao: { isOpen: () => true, openDesc: () => '', state: () => '', waits: (badges) => badges.getPuzzleRD() },
};

const OTHER: FunctionInfo = { isOpen: () => true, openDesc: () => '', state: () => '' };

/** Of those that come with no building of their own. */
const NAMES: Readonly<Record<string, string>> = {
  yaoqianshu: '摇钱树',
  quanminyanxi: '全民演习',
  gerenyanxi: '个人演习',
  junxianrenwu: '军衔任务',
  honghuangjushou: '洪荒巨兽',
  feixuyiji: '难民营地',
  mijingxunbao: '秘境寻宝',
};

export function nameOf(key: string): string {
  // An own name goes first. The building table is asked with `key` itself, which needn't be the
  // key of the building that the entry in `FUNCTIONS` names: `yaoqianshu` looks for
  // `zidongshougeji`.
  const own = NAMES[key];
  return own ? FW.G_W(own) : (Game.RefMgr.RefBaseBuildingTypeKey.getData(key, false)?.name ?? '');
}

/**
 * A key without an entry gets `OTHER`: open, with nothing to tell.
 */
export const infoOf = (key: string): FunctionInfo => FUNCTIONS[key] ?? OTHER;

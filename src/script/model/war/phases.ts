import { FW } from '../../../framework/FW';
import { CmdBattleCrossServerState } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { HOUR, serverNow } from '../../utils/serverCalendar';
import type { ModelCrossService } from '../ModelCrossService';

const {
  CmdBattleCrossServerState_battle: BATTLE,
  CmdBattleCrossServerState_contribute: CONTRIBUTE,
  CmdBattleCrossServerState_ready: READY,
  CmdBattleCrossServerState_reward: REWARD,
} = CmdBattleCrossServerState;

const war = (): ModelCrossService => Game.ModelMgr.ModelCrossService;

/** Seconds from the start of a war to the beginning of a phase, and to its end. One that has no row comes after all others. */
function spanOf(phase: number): readonly [begin: number, end: number] {
  const rows = Game.RefMgr.RefBattleCrossServerStatus.getTlRef().map(({ data }) => data);
  const index = rows.findIndex(({ id }) => id === phase);
  const before = (count: number): number => rows.slice(0, count).reduce((sum, { time }) => sum + time * HOUR, 0);
  return index < 0 ? [before(rows.length), before(rows.length)] : [before(index), before(index + 1)];
}

function isPhase(...phases: readonly number[]): boolean {
  return war().checkIsOpen() && phases.includes(war().battleState);
}

export function isStateJuanxian(): boolean {
  return isPhase(CONTRIBUTE);
}

export function isStateReady(): boolean {
  return isPhase(READY);
}

export function isStateAttack(): boolean {
  return isPhase(BATTLE);
}

export function isStateReward(): boolean {
  return isPhase(REWARD);
}

/** It has come to its battle, or is about to. */
export function isStateFight(): boolean {
  return isPhase(READY, BATTLE);
}

/** Tells the player if he can't yet. */
export function isStateCanAttack(): boolean {
  if (!isStateReady()) return true;
  Game.showTip(FW.G_W('准备阶段不能进行此操作'));
  return false;
}

/** When a phase of a war begins, in seconds. */
export function getActivityStateStartTime(phase: number, startTime: number): number {
  return startTime + spanOf(phase)[0];
}

export function getActivityStateEndTime(phase: number, startTime: number): number {
  return startTime + spanOf(phase)[1];
}

/** Seconds that the phase still lasts. */
export function getActivityStateHaveTime0(): number {
  return Math.max(0, getActivityStateEndTime(war().battleState, war().startTime) - serverNow());
}

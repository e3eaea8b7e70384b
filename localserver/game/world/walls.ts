import type { CmdWorldPlayerExtend } from '../../../src/netProto/messages';
import { PlayerInfoConfig } from '../../../src/script/controller/worldCommon/PlayerInfoConfig';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { settingsIn } from '../../tables';

/** How often a city can still be beaten, and what is told of its last defeat. Times are in seconds. */
export type Walls = Pick<CmdWorldPlayerExtend, 'lastDieTime' | 'lastRecoerDieTime' | 'outLineDieTimes'>;

const { fanrongdu: WHOLE } = PlayerInfoConfig;
const RECOVERY = settingsIn<{ dieRecoverTime: number }>('gameConfig').dieRecoverTime;

export const whole: Walls = { lastDieTime: 0, lastRecoerDieTime: 0, outLineDieTimes: WHOLE };

/** One point has come back with each interval since it last did. */
export function mended({ lastDieTime, lastRecoerDieTime, outLineDieTimes }: Walls): Walls {
  const points = Math.max(0, Math.floor((now() - lastRecoerDieTime) / RECOVERY));
  return {
    lastDieTime,
    lastRecoerDieTime: lastRecoerDieTime + points * RECOVERY,
    outLineDieTimes: Math.min(WHOLE, outLineDieTimes + points),
  };
}

/** A city burns for a while after a defeat. */
export function beaten(walls: Partial<Walls> = whole): Walls {
  const { lastRecoerDieTime, outLineDieTimes } = mended({ ...whole, ...walls });
  return {
    lastDieTime: now(),
    lastRecoerDieTime: outLineDieTimes === WHOLE ? now() : lastRecoerDieTime,
    outLineDieTimes: Math.max(0, outLineDieTimes - 1),
  };
}

const wallsByRole = new WeakMap<Role, Walls>();

/** Those of somebody who plays here. */
export const wallsOf = (role: Role): Walls => wallsByRole.get(role) ?? whole;
export const setWalls = (role: Role, walls: Walls): void => void wallsByRole.set(role, walls);

import type { CmdWorldPlayerExtend } from '../../../src/netProto/messages';
import type { Role } from '../../people';
import { now } from '../../protocol';
import { basePlayerOf, worn } from '../speakers';
import type { Store } from '../Store';
import type { Cell } from './land';
import { CITY } from './things';
import type { Thing } from './things';

/** How often a city can be beaten. */
const WALL = 3;

/** Peace over a city, as it lies among the effects that its player has. */
const SHIELD = '1_1';

/** Takes the place of the one that may stand there. */
export function raiseShield(store: Store, seconds: number): void {
  store.put('CmdBuff', { buffKey: SHIELD, type: 1, subType: 1, endTime: now() + seconds, effect: [] }, SHIELD);
}

/** Whoever attacks others gives up his own peace. */
export function endShield(store: Store): void {
  if (store.get('CmdBuff', SHIELD)) store.remove('CmdBuff', { buffKey: SHIELD }, SHIELD);
}

/** What is told of a city that was beaten at a time, in seconds: it burns for a while. */
export const defeat = (lastDieTime = 0): Pick<CmdWorldPlayerExtend, 'lastDieTime' | 'outLineDieTimes'> => ({
  lastDieTime,
  outLineDieTimes: lastDieTime ? WALL - 1 : WALL,
});

/** When each city was last beaten, in seconds. */
const defeats = new WeakMap<Role, number>();

export const noteDefeat = (role: Role, time: number): void => void defeats.set(role, time);

/** The city of somebody who plays here, as others see it. */
export function homeOf(role: Role, { x, y }: Cell): Thing {
  const { id, store } = role;
  const { flag, level, name } = store.get('CmdPlayer')!;
  return {
    id,
    worldType: CITY,
    x,
    y,
    level,
    name,
    extension: [
      'CmdWorldPlayerExtend',
      {
        cmdBasePlayer: basePlayerOf(role),
        cmdPlayerLeagueInfo: store.get('CmdPlayerLeagueInfo') ?? null,
        barrierEndTime: store.get('CmdBuff', SHIELD)?.endTime ?? 0,
        ...defeat(defeats.get(role)),
        baseSkinRefId: worn(store, 'baseSkin'),
        nameplateRefId: worn(store, 'nameplate'),
        castleDecorationRefId: worn(store, 'castleDecoration'),
        flag,
      },
    ],
  };
}

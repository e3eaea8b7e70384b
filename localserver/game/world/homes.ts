import type { Role } from '../../people';
import { basePlayerOf, worn } from '../speakers';
import type { Store } from '../Store';
import type { Cell } from './land';
import { CITY } from './things';
import type { Thing } from './things';

/** Peace over a city, as it lies among the effects that its player has. */
const SHIELD = '1_1';

/** Whoever attacks others gives up his own peace. */
export function endShield(store: Store): void {
  if (store.get('CmdBuff', SHIELD)) store.remove('CmdBuff', { buffKey: SHIELD }, SHIELD);
}

/** When each city was last beaten, in seconds. */
const defeats = new WeakMap<Role, number>();

export const noteDefeat = (role: Role, time: number): void => void defeats.set(role, time);

/** The city of somebody who plays here, as others see it. */
export function homeOf(role: Role, { x, y }: Cell): Thing {
  const { id, store } = role;
  const { flag, level, name } = store.get('CmdPlayer')!;
  const lastDieTime = defeats.get(role) ?? 0;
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
        outLineDieTimes: lastDieTime ? 2 : 3,
        lastDieTime,
        baseSkinRefId: worn(store, 'baseSkin'),
        nameplateRefId: worn(store, 'nameplate'),
        castleDecorationRefId: worn(store, 'castleDecoration'),
        flag,
      },
    ],
  };
}

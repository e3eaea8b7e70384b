import type { WorldItem } from '../../../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../../../script/Game';

export interface Contest {
  readonly page: '和平' | '占领' | '争夺';
  /** Second in which the server goes on to the next state. */
  readonly until: number;
  /** Whether players are told how long that takes. */
  isTimed(): boolean;
}

// By `status`; in all others it is fought for
const CAPITAL = new Map<number, Contest['page']>([
  [0, '和平'],
  [2, '占领'],
  [3, '和平'],
]);
const LAUNCH_TOWN = new Map<number, Contest['page']>([
  [0, '和平'],
  [2, '占领'],
  [4, '和平'],
]);

/** How things are with the capital, or with a town that shoots at it. */
export function contestOf(item: WorldItem): Contest | undefined {
  const world = Game.CtrlMgr.CtrlWorld;
  const capital = item.getCmdWorldCapitalExtend();
  if (capital) {
    const { status, time: until } = capital;
    return { page: CAPITAL.get(status) ?? '争夺', until, isTimed: () => !!world?.isShowTimeByStatusWorldCapital(status) };
  }
  const town = item.getCmdWorldLaunchTownExtend();
  if (!town) return undefined;
  const { status, time: until } = town;
  return { page: LAUNCH_TOWN.get(status) ?? '争夺', until, isTimed: () => !!world?.isShowTimeByStatusWorldLaunchTown(status) };
}

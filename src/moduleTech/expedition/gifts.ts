import type { CmdExpeditionGiftbag } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { sortBy } from '../../script/utils/sortBy';

/** Of all packs that are still offered, the one for the earliest checkpoint. Each ends with its last second. */
export function runningGift(gifts: readonly CmdExpeditionGiftbag[]): CmdExpeditionGiftbag | undefined {
  const now = Game.ModelMgr.ModelTime.serverTime ?? 0;
  return sortBy([...gifts], ({ checkPointId }) => [checkPointId]).find(({ endTime }) => endTime >= now);
}

import { CmdBattleCrossServerState } from '../../../../netProto/CmdInterface';
import type { CmdWorldBattleFortExtend, CmdWorldPlayerExtend } from '../../../../netProto/messages';
import type { WorldParam } from '../../../../script/controller/WorldBuildFace/WorldBuildFaceAni';
import type { WorldItem } from '../../../../script/controller/worldCommon/WorldItem';
import { strongholdLook } from '../../../../script/controller/worldCommon/strongholdLook';
import { Game } from '../../../../script/Game';
import { isOurs } from './label/placeLabels';
import { strongholdState } from './label/strongholdState';

export interface Look {
  /** As which it is drawn. */
  readonly worldType: number;
  /** Its state, where that changes the picture. */
  readonly variant?: number;
  /** How things are with a stronghold, or whose works stand on a field, as its label says. */
  readonly page?: string;
}

const { CmdBattleCrossServerState_battle, CmdBattleCrossServerState_contribute, CmdBattleCrossServerState_ready } =
  CmdBattleCrossServerState;

/** Pictures of forts by the state of the war. */
const FORTS = new Map([
  [CmdBattleCrossServerState_contribute, 1],
  [CmdBattleCrossServerState_ready, 2],
  [CmdBattleCrossServerState_battle, 2],
]);

const fortVariant = ({ cmdBattleCrossServerState, serverId }: CmdWorldBattleFortExtend): number =>
  (serverId && FORTS.get(cmdBattleCrossServerState)) || 0;

export function lookOf(item: WorldItem): Look {
  const skin = Game.ModelMgr.ModelWorldItem.getWorldItemSkinRef(item) ?? item.getCmdWorldPoint().worldType;
  const fort = item.getCmdWorldBattleFortExtend();
  if (fort) return { worldType: skin, variant: fortVariant(fort) };
  const field = item.getCmdWorldWatermelonExtend();
  if (field) return { worldType: skin, variant: field.status + 1 };
  const works = item.getCmdWorldResFieldExtend();
  if (works) return { worldType: skin, page: isOurs(works) ? 'ours' : 'theirs' };
  const stronghold = item.getCmdWorldMajorCityExtend();
  if (!stronghold) return { worldType: skin };
  const { page } = strongholdState(stronghold);
  return { worldType: strongholdLook(stronghold.worldZoneId, page === '刷新中')?.id ?? skin, page };
}

export const isSameLook = (one: Look, other: Look | undefined): boolean =>
  one.worldType === other?.worldType && one.variant === other.variant && one.page === other.page;

/** Cities that have been seen to put on their new looks. */
const dressed = new WeakSet<CmdWorldPlayerExtend>();

/** What a city wears in place of what. Each change is shown once. */
export function changeOfDress(item: WorldItem): WorldParam {
  const city = item.getCmdWorldPlayerExtend();
  if (!city?.baseSkinRefId || !city.oldBaseSkinRefId || city.baseSkinRefId === city.oldBaseSkinRefId) return undefined;
  if (dressed.has(city)) return undefined;
  dressed.add(city);
  return { params: { baseSkinRefId: city.baseSkinRefId, oldSkinRefId: city.oldBaseSkinRefId } };
}

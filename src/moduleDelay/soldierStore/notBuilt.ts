import { FW } from '../../framework/FW';
import { StringUtil } from '../../framework/utils/StringUtil';
import { Game } from '../../script/Game';

/** Tells that soldiers of a type have no building yet. */
export function notBuilt(type: number): string {
  const key = Game.ModelMgr.ModelSoldier.getSoldierRefTypeToStoreBuild(type) ?? '';
  return StringUtil.formatS(FW.G_W('尚未建造%s'), [Game.RefMgr.RefBaseBuildingTypeKey.getData(key)?.name ?? '']);
}

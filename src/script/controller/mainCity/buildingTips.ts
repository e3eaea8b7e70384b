import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { StringUtil } from '../../../framework/utils/StringUtil';
import { Game } from '../../Game';

/** Milliseconds from one to the next. */
const APART = 500;

/** Its tip tells by how much it multiplies, which its levels have in thousandths: the best one in the city does. */
const WELL = 121_001;
const MULTIPLIES = 1011;

/** Tells of each kind of building what it has done, one after the other. */
export async function showBuildingTips(kinds: readonly number[]): Promise<void> {
  for (const kind of kinds) {
    const desc = Game.RefMgr.RefBaseBuildingTips.getData(kind, false)?.desc;
    if (desc) for (const tip of tipsOf(kind, desc)) Game.showTip(tip);
    await FW.Task.delay(APART);
  }
}

function tipsOf(kind: number, desc: string): string[] {
  if (kind !== WELL) return [desc];
  const wells = Game.ModelMgr.ModelBaseBuilding.getTlCmdDecorateBuilding().filter(({ refId }) => refId === WELL);
  const level = Math.max(1, ...wells.map((well) => well.level));
  const { effect = [] } = Game.RefMgr.RefBaseBuildingLevel.getData({ id: WELL, level }, false) ?? {};
  const factors = effect.filter(({ subType }) => subType === MULTIPLIES);
  if (!factors.length) return [desc];
  return factors.map(({ number }) => StringUtil.format(desc, BigNumberUtil.dividedBy(number, 1000)));
}

import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { StringUtil } from '../../../framework/utils/StringUtil';
import { Game } from '../../Game';

/** Milliseconds from one to the next. */
const APART = 500;

/** Its tip tells by how much it multiplies, which its first level has in thousandths. */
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
  const { effect = [] } = Game.RefMgr.RefBaseBuildingLevel.getData({ id: WELL, level: 1 }, false) ?? {};
  const factors = effect.filter(({ subType }) => subType === MULTIPLIES);
  if (!factors.length) return [desc];
  return factors.map(({ number }) => StringUtil.format(desc, BigNumberUtil.dividedBy(number, 1000)));
}

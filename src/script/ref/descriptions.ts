import { StringUtil } from '../../framework/utils/StringUtil';
import { Game } from '../Game';
import { amountText, effectRow } from './effects';
import type { Item } from './rows/goods';

/** An item that grants a building tells of the building's effects. */
export function itemDesc({ describe, effect }: Item): string {
  const [grant] = effect ?? [];
  const { RefBaseBuildingLevel, RefGoods } = Game.RefMgr;
  const level = grant && RefBaseBuildingLevel.getData({ id: grant.refId, level: grant.number }, false);
  const values = (level?.effect ?? []).flatMap((each) => {
    const row = effectRow(each);
    if (!row) RefGoods.log('not effect ', each);
    return row ? [amountText(row, each.number)] : [];
  });
  return StringUtil.format(describe, ...values);
}

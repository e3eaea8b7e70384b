import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { Amount } from '../../../framework/utils/BigNumberUtil';
import type { ShapeAt } from '../../../uikit';

/** All such rows are alike. */
type Row = ShapeAt<'ui://tech/组件_科技_升级'>['children']['组件_金币'];

/** Shows in a row of costs how much of something the player has. Answers whether that is enough. */
export function showNeed(row: Row, refId: number, held: Amount, needed: number): boolean {
  const isEnough = BigNumberUtil.isGreaterThanOrEqualTo(held, needed);
  row.tm('组件_通用_物品').updateByRefId(refId);
  row.tmc('足够').isOn = isEnough;
  row.tm('进度条').value = isEnough ? 100 : Math.floor((100 * Number(held)) / needed);
  row.tm('文本_拥有').text = BigNumberUtil.shotNumber(held);
  row.tm('文本_需要').text = `/${BigNumberUtil.shotNumber(needed)}`;
  return isEnough;
}

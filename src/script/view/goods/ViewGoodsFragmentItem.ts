import type { Classes } from '../ViewMgr';
import { ViewGoodsItem } from './ViewGoodsItem';

declare module '../../../uikit/views' {
  interface ViewClasses {
    'ui://heroTalent/组件_通用_碎片': ViewGoodsFragmentItem;
  }
}

/** Goods without their amount. */
export class ViewGoodsFragmentItem extends ViewGoodsItem {
  override setCount(): void {
    super.setCount();
  }
}

export const classes: Classes = { 'ui://heroTalent/组件_通用_碎片': ViewGoodsFragmentItem };

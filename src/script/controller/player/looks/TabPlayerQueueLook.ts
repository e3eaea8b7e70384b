/*
 * Shows march skins as armies, drawn by the id of the look, in the preview and in the list. Each
 * has a scale of its own.
 */
import type { ViewAt } from '../../../../uikit';
import type { Ornament } from '../../../ref/rows/ornaments';
import { TabPlayerBase } from './TabPlayerBase';

/** How the player's armies look on the map. */
export class TabPlayerQueueLook extends TabPlayerBase {
  static override readonly __cname: string = 'TabPlayerQueueLook';

  override ornamentType = 'marchSkin';

  getPoolUrl() {
    return 'ui://playerInfo/组件_分页_队列外观' as const;
  }

  protected override setInfoOther({ icon2OffsetY = 0, icon2Scale = 1, id }: Ornament): void {
    const army = this.com.tm('组件_展台', '组件_通用_行军');
    // Not awaited: scale and offset are set at once, without waiting for the army.
    void army.updateByRefId(id);
    army.setScale(icon2Scale);
    army.shiftY = icon2OffsetY;
  }

  protected override renderListItemOther(cell: ViewAt<'ui://playerInfo/组件_外观_队列'>, { iconScale = 1, id }: Ornament): void {
    const army = cell.tm('组件_展台', '组件_通用_行军');
    void army.updateByRefId(id);
    // Unlike the preview, cells take no vertical offset.
    army.setScale(iconScale);
  }
}

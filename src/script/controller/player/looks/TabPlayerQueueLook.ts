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

  protected override setInfoOther({ id }: Ornament): void {
    void this.com.tm('组件_展台', '组件_通用_行军').updateByRefId(id);
  }

  protected override renderListItemOther(cell: ViewAt<'ui://playerInfo/组件_外观_队列'>, { id }: Ornament): void {
    void cell.tm('组件_展台', '组件_通用_行军').updateByRefId(id);
  }
}

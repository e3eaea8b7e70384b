/*
 * Fills the shared ornament page with chat bubbles, drawing the same `icon` both in the large
 * preview and in each cell of the list. Choosing, sorting and wearing are left to `TabPlayerBase`.
 */
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { Ornament } from '../../../ref/rows/ornaments';
import { TabPlayerBase } from './TabPlayerBase';

/** The bubble in which others read what the player says. */
export class TabOrnamentChatBg extends TabPlayerBase {
  static override readonly __cname: string = 'TabOrnamentChatBg';

  /**
   * The base takes the list and the worn look by this key.
   */
  override ornamentType = 'chatBubble';

  getPoolUrl() {
    return 'ui://playerInfo/组件_装饰_聊天气泡' as const;
  }

  protected override setInfoOther({ icon }: Ornament): void {
    Game.ModelMgr.ModelPlayer.setChatBgByIcon(icon, this.com.tm('组件_聊天气泡'));
  }

  protected override renderListItemOther(cell: ViewAt<'ui://playerInfo/组件_外观_气泡'>, { icon }: Ornament): void {
    Game.ModelMgr.ModelPlayer.setChatBgByIcon(icon, cell.tm('组件_气泡'));
  }
}

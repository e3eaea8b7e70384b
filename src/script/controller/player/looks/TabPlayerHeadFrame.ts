/*
 * Shows head frames: in the preview around the player's own face, in the list as bare pictures.
 * The base class does the rest, and `TabOrnamentHeadFrame` reuses all of this with another layout.
 */
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import type { Ornament } from '../../../ref/rows/ornaments';
import { TabPlayerBase } from './TabPlayerBase';

/** The frame of the usual face has no picture. */
const NONE = '0';

/** The frame around the player's face. */
export class TabPlayerHeadFrame extends TabPlayerBase {
  static override readonly __cname: string = 'TabPlayerHeadFrame';

  override ornamentType = 'headFrame';

  getPoolUrl(): 'ui://playerInfo/组件_分页_头像框' {
    return 'ui://playerInfo/组件_分页_头像框';
  }

  protected override setInfoOther({ id }: Ornament): void {
    // Expects the player's data to be loaded, as it reads face and gender without a check.
    const { gender, img } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    this.com.tm('组件_通用_头像').updateHead(img, gender, true, id);
  }

  protected override renderListItemOther(cell: ViewAt<'ui://playerInfo/组件_外观_头像框'>, { icon }: Ornament): void {
    // An icon of '0' switches to the default display and empties the url, so no picture is asked
    // for under that name.
    cell.tmc('默认').isOn = icon === NONE;
    cell.tm('icon_头像框').url = icon === NONE ? '' : RefGame.urlOf(icon);
  }
}

/*
 * Shows name plates with the player's real level and name on them. The preview also draws his city
 * above the plate, so that he sees both together, while the list has plates alone.
 */
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { Ornament } from '../../../ref/rows/ornaments';
import { itemAt } from '../../../utils/itemAt';
import { showCity } from './showCity';
import { TabPlayerBase } from './TabPlayerBase';

/** The sign with the player's name below his city. */
export class TabPlayerNameFrame extends TabPlayerBase {
  static override readonly __cname: string = 'TabPlayerNameFrame';

  override ornamentType = 'nameplate';

  getPoolUrl() {
    return 'ui://playerInfo/组件_分页_铭牌' as const;
  }

  protected override setInfoOther(look: Ornament): void {
    const worn = Game.ModelMgr.ModelPlayer.getCmdOrnamentUseByTypeKey('baseSkin');
    const skin = worn && Game.RefMgr.RefOrnament.getData(worn.refId);
    // Goes through `cityLooks`, so a skin tried on but not yet worn shows here too. If no skin is
    // worn, the city is left as it is.
    if (skin) showCity(this.com.tm('组件_展台', '组件_通用_建筑_世界'), Game.CtrlMgr.CtrlPlayer.cityLooks.shown(skin));
    this.showPlate(this.com.tm('组件_铭牌'), look);
  }

  protected override renderListItemOther(cell: ViewAt<'ui://playerInfo/组件_外观_铭牌'>, look: Ornament): void {
    this.showPlate(cell.tm('组件_铭牌'), look);
  }

  private showPlate(plate: ViewAt<'ui://playerInfo/组件_铭牌'>, { icon, icon2 }: Ornament): void {
    // Preview and list share this; both need the player's data to be there.
    const { level, name } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    plate.tm('文本_等级').text = level;
    plate.tm('文本_角色名').text = name;
    // The two backgrounds come from different packages: `icon` from common, `icon2` from
    // uncompressed.
    plate.tm('图片_等级底').url = itemAt('common', icon);
    plate.tm('图片_名字底').url = itemAt('uncompressed', icon2);
  }
}

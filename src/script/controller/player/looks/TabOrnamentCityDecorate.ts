/*
 * Shows castle decorations, each on top of a city that fits the player's gender, in the preview
 * and in the list. The base class picks the look and calls the two hooks here, which set city,
 * picture and size.
 */
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import type { Ornament } from '../../../ref/rows/ornaments';
import { TabPlayerBase } from './TabPlayerBase';

const MAN = 1;
/** Rows of `RefWorldType`: the first cities of men and women. */
const CITIES = [101, 102] as const;

/** What the player's castle is decorated with. */
export class TabOrnamentCityDecorate extends TabPlayerBase {
  static override readonly __cname: string = 'TabOrnamentCityDecorate';

  override ornamentType = 'castleDecoration';

  getPoolUrl() {
    return 'ui://playerInfo/组件_装饰城堡_城堡装饰' as const;
  }

  /**
   * The preview takes `icon2Scale`, while the cells below take `iconScale` and a vertical offset
   * for the same picture.
   */
  protected override setInfoOther({ icon2, icon2Scale }: Ornament): void {
    this.com.tm('组件_展台', '组件_通用_建筑_世界').updateByRefId(this.city);
    const decoration = this.com.tm('组件_装饰');
    decoration.url = RefGame.urlOf(icon2);
    decoration.setScale(icon2Scale ?? 1);
  }

  protected override renderListItemOther(cell: ViewAt<'ui://playerInfo/组件_外观_装饰'>, look: Ornament): void {
    cell.tm('组件_展台', '组件_通用_建筑_世界').updateByRefId(this.city);
    const decoration = cell.tm('组件_城堡装饰');
    decoration.url = RefGame.urlOf(look.icon2);
    decoration.setScale(look.iconScale ?? 1);
    decoration.shiftY = look.iconOffset ?? 0;
  }

  /**
   * Gender 1 gives city 101; any other value, or no player data yet, gives 102.
   */
  private get city(): number {
    return CITIES[Game.ModelMgr.ModelPlayer.getCmdPlayer()?.gender === MAN ? 0 : 1];
  }
}

import { FW } from '../../../../framework/FW';
import { PanelFullTab3 } from '../../common/PanelFullTab3';
import { TabOrnamentCityDecorate } from './TabOrnamentCityDecorate';

/** What hangs on the player's castle or stands before it. */
export class PanelPlayerOrnamentCity extends PanelFullTab3 {
  static override readonly __cname: string = 'PanelPlayerOrnamentCity';

  override defaultTitle = FW.G_W('城堡装饰');
  override _tlBtnList = [{ _class: TabOrnamentCityDecorate, btnPage: FW.G_W('城堡装饰') }];
}

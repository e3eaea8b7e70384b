/*
 * Builds the shop as a strip of the tabs gathered in `shopTabs`. What the opener passes to `init`
 * decides the first tab and whether the tabs make a sound, and the latter reaches them through
 * `enterParam`.
 */
import { FW } from '../../framework/FW';
import { PanelTabStrip } from '../../script/controller/ActivityCommon/PanelTabStrip';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { shopTabs } from './shopTabs';

interface Wish {
  readonly selectClassName?: string | undefined;
  /** False: its tabs change silently, too. */
  readonly needOpenSound?: boolean;
}

export class PanelShop extends PanelTabStrip {
  static override readonly __cname: string = 'PanelShop';

  override defaultTitle = FW.G_W('商店');
  override isShowDiamond = true;

  protected override readonly entries = shopTabs;
  protected override readonly badges = RedDotType.RDShopAll;
  private needOpenSound = true;

  /**
   * Without a wish the tabs sound, and the choice of the first one is left to the strip.
   */
  override init({ needOpenSound = true, selectClassName }: Wish = {}): void {
    Game.AppSdk.sendAdjustEvent('Click_Store');
    // Stored before the tabs are shown, so that a read of `enterParam` from there on gets the
    // value of this opening.
    this.needOpenSound = needOpenSound;
    this.showTabs(selectClassName);
    this.setTitleHelpClick(() => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('chaozhishangcheng'));
  }

  /** The tab's sound is all that is heard of it. */
  override playOpenMusic(): void {}

  protected override get enterParam(): unknown {
    return { needOpenSound: this.needOpenSound };
  }
}

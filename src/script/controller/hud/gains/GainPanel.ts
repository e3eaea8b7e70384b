import { EngineUtil } from '../../../../framework/EngineUtil';
import { FW } from '../../../../framework/FW';
import type { UIObject, ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { ShareType } from '../../../sdk/sharing';

/** Base of what celebrates that the player has won or unlocked something. */
export abstract class GainPanel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'GainPanel';

  /** What was won moves itself. */
  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  override async initWrap(param?: unknown): Promise<void> {
    await super.initWrap(param);
    const com = this.com as ViewAt<'ui://getNewSoldier/组件_解锁新部队'>;
    com.getTransition('t0').play();
    com.getTransition('turn').play();
  }

  /** Lets the player show off where the host has friends to see it. Elsewhere the button closes the panel. */
  protected offerSharing(button: UIObject): void {
    const canShare = EngineUtil.onQQOrWxGame;
    button.text = canShare ? FW.G_W('炫耀一下') : FW.G_W('确认');
    button.setClick(this, canShare ? () => Game.AppSdk.shareAppMessage(ShareType.newBuild) : this.closePanel);
  }
}

import { FW } from '../../../../framework/FW';
import { Game } from '../../../../script/Game';
import type { UIObject, ViewAt } from '../../../../uikit';

/** The section is over, whatever step it had come to. */
const OVER = -1;

/** Points at the button for double speed until the player has used it once. */
export class SpeedGuide {
  private arrow: ViewAt<'ui://battle/组件_战场_提示箭头'> | undefined;
  private readonly section = Game.RefMgr.RefGuideSectionKey.getData('battleSpeed', false)?.id;

  start(button: UIObject, isFast: boolean): void {
    const { section } = this;
    if (!section || Game.ModelMgr.ModelGuide.getIsFinish(section)) return;
    if (isFast) return void Game.ModelMgr.ModelGuide.saveGuide(section, OVER);
    this.arrow = FW.PackageMgr.getOrCreateCom2('ui://battle/组件_战场_提示箭头')!;
    this.arrow.tm('气泡', '文本_描述').text = FW.G_W('开启2倍加速');
    this.arrow.setXY(button.x + button.width, button.y + button.height / 2);
    button.parent!.addChild(this.arrow);
  }

  /** He has used it. */
  finish(): void {
    if (this.arrow) void Game.ModelMgr.ModelGuide.saveGuide(this.section!, OVER);
    this.remove();
  }

  remove(): void {
    if (this.arrow) FW.PackageMgr.returnToPool2(this.arrow);
    this.arrow = undefined;
  }
}

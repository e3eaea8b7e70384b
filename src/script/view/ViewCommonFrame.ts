/*
 * Shows the player's diamonds in the title bar of a full screen and keeps the number current.
 * showDiamond sets up the bar, listens to the player's cache and fills in the first number; later
 * updates of the cache go to the same method that filled it. The listener lives until the frame is
 * removed or showDiamond is called again.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CacheOf } from '../../framework/cache/GameCacheMgr';
import { EngineUtil } from '../../framework/EngineUtil';
import type { CmdPlayer } from '../../netProto/messages';
import { Label } from '../../uikit';
import type { ShapeAt } from '../../uikit';
import { Game } from '../Game';
import type { Classes } from './ViewMgr';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/模板_通用_全屏弹窗': ViewCommonFrame;
  }
}

/** The frame of full screens. Its title bar may show the player's diamonds, and leads to more of them. */
export class ViewCommonFrame extends Label<ShapeAt<'ui://common/模板_通用_全屏弹窗'>> {
  /** What the diamonds on show follow. */
  private player: CacheOf<'CmdPlayer'> | undefined;

  showDiamond(shown: boolean): void {
    const diamonds = this.tm('组件_全屏弹窗标题栏_钻石');
    diamonds.tmc('显示').isOn = shown;
    // Lets go of the former listener first: a second call would else listen twice, and a hidden
    // bar would go on following the player.
    this.releaseByRemove();
    if (!shown) return;
    // Buttons of the host lie over the right end
    diamonds.tmc('位置').selectedPage = EngineUtil.onVivoQG ? '2' : EngineUtil.onQQOrWxGame ? '1' : '0';
    diamonds.tmc('添加').isOn = Game.AppSdk.isShowPayBtn();
    diamonds.tm('按钮_添加').setClick(this, this.openShop);
    this.player = GameCacheMgr.instance.getCache('CmdPlayer');
    this.player.eventProxy.addListener(EventType.onUpdate, this, this.updateDiamond);
    this.updateDiamond();
  }

  override releaseByRemove(): void {
    this.player?.eventProxy.removeCallerListener(this);
    this.player = undefined;
  }

  /**
   * Runs in two ways: without arguments it reads the player from the model and writes the number,
   * as a listener it skips updates in which no diamond is named.
   */
  private updateDiamond(player = Game.ModelMgr.ModelPlayer.getCmdPlayer(), changed?: Partial<CmdPlayer>): void {
    if (!changed || 'diamond' in changed)
      this.tm('组件_全屏弹窗标题栏_钻石', '文本_剩余钻石').text = String(player?.diamond ?? 0);
  }

  /**
   * The controller of the shop comes later; if there is none, only the sound is heard.
   */
  private async openShop(): Promise<void> {
    Game.CtrlMgr.CtrlMusic.playSound('dianjijinbizuanshi');
    await (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop('TabDiamondShop', false);
  }
}

export const classes: Classes = { 'ui://common/模板_通用_全屏弹窗': ViewCommonFrame };

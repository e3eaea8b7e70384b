/*
 * Lists the languages and holds the tapped one in `chosen` until the player confirms. Confirming
 * closes the panel if nothing new was picked, switches the language within the running game on a
 * test channel outside the native app, and otherwise stores the new build's address, language and
 * area before it offers a restart.
 */
import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import type { ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import type { MLInfo } from '../../ref/rows/platform';

/** Chooses another language. Each has a build of its own, which the shell of the app starts next time. */
export class PanelLanguageSwitch extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLanguageSwitch';

  private chosen: MLInfo | undefined;

  getPoolUrl() {
    return 'ui://language/组件_语言切换' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('list').initVirtualList(this, this.renderLanguage, this.choose)(
      Game.RefMgr.RefMLInfo.getTlRef().map(({ data }) => data),
    );
    com.tm('按钮_确定').setClick(this, this.change);
  }

  override release(): void {
    this.chosen = undefined;
  }

  private renderLanguage(_index: number, row: ViewAt<'ui://language/组件_语言'>, { key, name = '', nameIcon }: MLInfo): void {
    row.tmc('类型').selectedPage = nameIcon ? 'icon' : 'text';
    row.tm('title').text = name;
    if (nameIcon) row.tm('icon').url = RefGame.urlOf(nameIcon);
    row.tm('按钮_选择').touchable = false;
    // Until a row is tapped, the tick marks the language in use. With 'a' in use and 'b' tapped,
    // 'a' loses it and 'b' gets it.
    row.tm('按钮_选择').tmc('勾选').isOn = key === (this.chosen?.key ?? FW.SdkConfig.getLanguage());
  }

  private choose(_row: object, _index: number, language: MLInfo): void {
    this.chosen = language;
    // The tick is worked out while a row is rendered, so the rows must be rendered again for it to
    // move.
    this.com.tm('list').refreshVirtualList();
  }

  private async change(): Promise<void> {
    const { chosen } = this;
    if (!chosen || chosen.key === FW.SdkConfig.getLanguage()) return this.closePanel();
    if (FW.SdkConfig.isTestQuDao() && !EngineUtil.onNative) {
      // Testers try translations in it; the game's own words stay
      FW.SdkConfig.language = chosen.key;
      Game.showTip(`语言变为：${chosen.name}，可以测试聊天翻译`);
      Game.ModelMgr.ModelTranslate.clearString();
      return this.closePanel();
    }
    const url = Game.RefMgr.getAppLanguageUrlByRef(chosen);
    if (!url) return this.error('语言切换失败 url null');
    const { AppSdk } = Game;
    // Each value is stored before the next, and the restart is offered after the last one. A
    // failed write ends the method without that offer.
    for (const [key, value] of [
      ['gameUrl', url],
      ['language', chosen.language],
      ['area', chosen.area],
    ] as const)
      await AppSdk.setItemLocal(key, value);
    Game.CtrlMgr.CtrlTip.offerRestart();
  }
}

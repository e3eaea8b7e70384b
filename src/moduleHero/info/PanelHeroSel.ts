import type { CmdHero } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { ViewAt } from '../../uikit';

type Card = ViewAt<'ui://common/组件_英雄列表_头像'>;

export interface HeroPick {
  readonly tlData: readonly CmdHero[];
  callback(hero: CmdHero): unknown;
  readonly callbackCaller?: object;
  /** Whoever asks closes it. */
  readonly isNoClose?: boolean;
}

/** Has the player choose one of his heroes. */
export class PanelHeroSel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroSel';

  private pick!: HeroPick;

  getPoolUrl() {
    return 'ui://heroList/组件_英雄_选择英雄' as const;
  }

  init(pick: HeroPick): void {
    this.pick = pick;
    this.com.tm('list').initVirtualList(this, this.renderItem, this.clickItem)(pick.tlData);
  }

  private renderItem(_index: number, card: Card, hero: CmdHero): void {
    card.updateByCmdX(hero);
    card.notShowTips = true;
  }

  private clickItem(_card: object, _index: number, hero: CmdHero): void {
    void this.choose(hero);
  }

  private async choose(hero: CmdHero): Promise<void> {
    const { callback, callbackCaller, isNoClose } = this.pick;
    if (!isNoClose) await this.closePanel();
    callback.call(callbackCaller, hero);
  }
}

import { FW } from '../../framework/FW';
import type { CmdStore } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { ViewAt } from '../../uikit';
import { bonusOf, eraEffects, relicEffects, renderBonus } from './bonuses';
import type { Bonus } from './bonuses';

interface Section {
  readonly title: string;
  readonly bonuses: readonly Bonus[];
}

/** All that the relics bring together. */
export class PanelBaozangBuffAll extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBaozangBuffAll';

  getPoolUrl() {
    return 'ui://baozang/组件_宝藏_增益' as const;
  }

  init({ cmdStore }: { readonly cmdStore: CmdStore }): void {
    this.com.tm('list').initVirtualList(this, this.renderSection)([
      { title: FW.G_W('宝藏加成'), bonuses: relicEffects(cmdStore).map(bonusOf) },
      { title: FW.G_W('主题加成'), bonuses: eraEffects(cmdStore).map(bonusOf) },
    ]);
  }

  private renderSection(_index: number, item: ViewAt<'ui://baozang/组件_宝藏_增益行'>, { bonuses, title }: Section): void {
    item.tm('组件_标题', 'title').text = title;
    item.tmc('为空').isOn = !bonuses.length;
    item.tm('list').initVirtualList(this, renderBonus)(bonuses);
  }
}

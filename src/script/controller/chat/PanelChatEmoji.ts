import type { ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import type { RefEmoji } from '../../ref/RefEmoji';
import { EventCenterEventType } from '../EventCenter';

declare module '../EventCenter' {
  interface Payloads {
    [EventCenterEventType.selectEmoji]: [id: number];
  }
}

/** The player chooses an emoji for what he is writing. */
export class PanelChatEmoji extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelChatEmoji';

  override hasBackground = false;

  getPoolUrl() {
    return 'ui://emoji/组件_表情_主界面' as const;
  }

  init(): void {
    // The pictures stand above the line in which he writes, also on high screens
    this.com.toFullCenterParent(this.container);
    this.com.tm('list').initVirtualList(this, this.itemRenderer, this.clickItem)(Game.RefMgr.RefEmoji.getTlRef());
  }

  private itemRenderer(_index: number, cell: ViewAt<'ui://emoji/组件_表情'>, emoji: RefEmoji): void {
    cell.tm('装载器_表情').url = emoji.getIcon();
  }

  private clickItem(_cell: unknown, _index: number, { data: { id } }: RefEmoji): void {
    void this.closePanel();
    Game.dispatchEvent(EventCenterEventType.selectEmoji, id);
  }
}

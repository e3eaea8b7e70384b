/*
 * Shows one of two tabs, head frames or chat bubbles, in a window whose title is the label of that
 * tab. The opener names the tab by its `__cname`.
 */
import { FW } from '../../../../framework/FW';
import { PanelTab } from '../../common/PanelTab';
import { TabOrnamentChatBg } from './TabOrnamentChatBg';
import { TabOrnamentHeadFrame } from './TabOrnamentHeadFrame';

/** How the player looks in chats: one page, by the name of its class. */
export class PanelPlayerOrnament extends PanelTab {
  static override readonly __cname: string = 'PanelPlayerOrnament';

  override _isCreateListItem = false;
  override _tlBtnList = [
    { _class: TabOrnamentHeadFrame, btnPage: FW.G_W('头像框') },
    { _class: TabOrnamentChatBg, btnPage: FW.G_W('聊天气泡') },
  ];

  override getPoolUrl() {
    return 'ui://playerInfo/组件_装饰_弹窗界面' as const;
  }

  override init({ tabName }: { readonly tabName: string }): void {
    // Must come before `super.init()`, so that the base finds the shortened list and the title; an
    // unknown name leaves no tab and an empty title.
    this._tlBtnList = this._tlBtnList.filter(({ _class }) => _class.__cname === tabName);
    this._title = this._tlBtnList[0]?.btnPage ?? '';
    super.init();
  }
}

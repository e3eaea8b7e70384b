/*
 * Fills a list with one button for each tab and reports taps by index. showTabs has to come first:
 * it builds the buttons and resets them, after which choose, setTabRedDot and loadTabIcon work on
 * them by the same index. A tap only reaches the host's callback; the look changes when the host
 * calls choose.
 */
import { Component, Text } from '../../uikit';
import type { List, ShapeAt, ViewAddress } from '../../uikit';
import { turn } from '../controller/common/rows/children';
import type { Classes } from './ViewMgr';

type Address = `ui://common/组件_分页列表${1 | 2 | 3 | 4 | 5}`;

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_分页列表1': ViewListTabItem<'ui://common/组件_分页列表1'>;
    'ui://common/组件_分页列表2': ViewListTabItem<'ui://common/组件_分页列表2'>;
    'ui://common/组件_分页列表3': ViewListTabItem<'ui://common/组件_分页列表3'>;
    'ui://common/组件_分页列表4': ViewListTabItem<'ui://common/组件_分页列表4'>;
    'ui://common/组件_分页列表5': ViewListTabItem<'ui://common/组件_分页列表5'>;
  }
}

/** The buttons of some tabs. Their host says which one is chosen. */
export class ViewListTabItem<A extends Address = Address> extends Component<ShapeAt<A>> {
  /**
   * The item that the list had before the first showTabs, kept so that a later call without an
   * item gets back to it after another look was used.
   */
  private designedItem: string | undefined;

  /** Shows a button for each text, of another look than the designed one if need be. */
  showTabs<T extends object>(
    words: readonly string[],
    caller: T,
    tapped: (this: T, index: number) => void,
    item?: ViewAddress,
  ): void {
    const { list } = this;
    this.designedItem ??= list.defaultItem;
    // Emptied before the item changes, so that buttons of the former look are not kept for the new
    // tabs.
    list.numItems = 0;
    list.defaultItem = item ?? this.designedItem;
    list.numItems = words.length;
    this.buttons.forEach((button, index) => refresh(button, words[index]!));
    this.level();
    // The index is read from the button's place when it is tapped, and so fits the order of the
    // words.
    list.setOn('clickItem', this, (button) => tapped.call(caller, list.getChildIndex(button)));
  }

  /**
   * Goes over all buttons, so that the one chosen before is switched off in the same pass.
   */
  choose(chosen: number): void {
    this.buttons.forEach((button, index) => {
      turn(button, '状态', index === chosen);
      turn(button, '选中', index === chosen);
    });
    this.list.scrollToView(chosen);
  }

  /**
   * Undefined for an index without a button, which setTabRedDot and loadTabIcon take as nothing to
   * do.
   */
  getComTab(index: number): Component | undefined {
    return this.buttons[index];
  }

  setTabRedDot(index: number, shown: boolean, count = 0): void {
    const button = this.getComTab(index);
    const dot = button?.tmc('红点');
    if (!dot) return;
    // The looks name the pages of this controller in one of two ways, so the names are picked by
    // what the button has.
    const [yes, no] = dot.hasPage('yes') ? ['yes', 'no'] : ['是', '否'];
    dot.select(shown ? yes : no);
    const number = button!.tm('组件_红点', 'title');
    // A count of 0 shows the dot without a number, a count of 3 shows "3". While the dot is hidden
    // the number is left alone.
    if (shown && number) number.text = count ? String(count) : '';
  }

  loadTabIcon(index: number, url: string): void {
    const button = this.getComTab(index);
    if (button) button.icon = url;
  }

  override releaseByRemove(): void {
    this.list.removeOn('clickItem');
  }

  private get list(): List {
    return this.getChild('分页列表') as List;
  }

  private get buttons(): readonly Component[] {
    return this.list.children as readonly Component[];
  }

  /** Where some words had to shrink, all are as small. */
  private level(): void {
    const titles = this.buttons.map((button) => button.getChild('title')).filter((title) => title instanceof Text);
    // With sizes of 24, 20 and 24 all become 20. Without titles the minimum is Infinity, but then
    // the loop has nothing to set.
    const size = Math.min(...titles.map(({ fontSize }) => fontSize));
    for (const title of titles) title.fontSize = size;
  }
}

/** Buttons come back as their last host has left them. */
function refresh(button: Component, words: string): void {
  button.visible = true;
  // Each controller goes back to its first page, so choices and red dots set before showTabs are
  // lost and have to be set after it.
  for (const controller of button.controllers) controller.selectedIndex = 0;
  button.icon = '';
  button.text = words;
}

export const classes: Classes = {
  'ui://common/组件_分页列表1': ViewListTabItem,
  'ui://common/组件_分页列表2': ViewListTabItem,
  'ui://common/组件_分页列表3': ViewListTabItem,
  'ui://common/组件_分页列表4': ViewListTabItem,
  'ui://common/组件_分页列表5': ViewListTabItem,
};

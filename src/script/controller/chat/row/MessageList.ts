import type { GameActivity } from '../../../../framework/gsm/GameActivity';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { showChatLine } from './message';
import type { ChatLine, ChatList } from './message';
import { withTimes } from './times';

/** Rows that fit on any screen: the button to the end isn't worth while for them. */
const FEW = 6;

/** Those that the client writes itself have no id: rallies, trades, times and words of the game. */
function keyOf({ chatMassInfo, cmdChatItem: { id, isTime, sendTime }, exchengInfo }: ChatLine): unknown {
  if (chatMassInfo) return `rally ${chatMassInfo.leagueMassId}`;
  if (exchengInfo) return `trade ${exchengInfo.exchangeId}`;
  return id || `${isTime} ${sendTime}`;
}

/** Messages with the times between them. Whoever reads older ones isn't disturbed by new ones, and has a button to the end. */
export class MessageList {
  private readonly showRows: ShowRows<ChatLine>;
  private count = 0;
  /** Until the player scrolls away from there. */
  private isAtEnd = true;

  constructor(
    owner: GameActivity,
    private readonly view: ViewAt<'ui://chat/组件_聊天_频道'>,
    about: Omit<ChatList, 'refresh'>,
  ) {
    const { list } = this;
    const kind: ChatList = { ...about, refresh: () => owner.destroyed || this.refresh() };
    this.showRows = list.initVirtualList(owner, (_index, row, line: ChatLine) => showChatLine(row, line, kind)).keyedBy(keyOf);
    list.setOn('scroll', owner, () => this.scrolled());
    // What comes above it takes room from it
    list.setOn('resize', owner, () => this.isAtEnd && this.scrollBottom());
    view.tm('按钮_向下').setClick(owner, () => this.scrollBottom(true));
    view.tmc('底部按钮').selectedPage = '隐藏';
  }

  /** In their order. The list stays where it is, unless it stands at its end: then it goes there, at once for the first ones. */
  show(lines: readonly ChatLine[], mayHaveOlder = false): void {
    const isFirst = !this.count;
    const goesOn = isFirst || this.pane.atBottom;
    if (isFirst) this.list.beginAtEnd();
    this.draw(lines, mayHaveOlder);
    if (goesOn) this.scrollBottom(!isFirst);
  }

  /** The same after older ones have come before them: what was the first stays in view. */
  showOlder(lines: readonly ChatLine[], mayHaveOlder: boolean): void {
    const former = this.count;
    this.draw(lines, mayHaveOlder);
    this.list.scrollToView(this.count - former, false, true);
  }

  /** A translation may lengthen the last row. */
  private refresh(): void {
    const { isAtEnd } = this;
    this.list.refreshVirtualList();
    if (isAtEnd) this.scrollBottom();
  }

  scrollBottom(animated = false): void {
    this.pane.scrollBottom(animated);
    this.updateButton();
  }

  private draw(lines: readonly ChatLine[], mayHaveOlder: boolean): void {
    const rows = withTimes(lines, mayHaveOlder);
    this.count = rows.length;
    this.view.tmc('是否空').isOn = !lines.length;
    this.showRows(rows);
    this.updateButton();
  }

  private scrolled(): void {
    this.isAtEnd = this.pane.atBottom;
    this.updateButton();
  }

  /** Shown once more than a row lies below. */
  private updateButton(): void {
    const { contentHeight, scrollY, viewHeight } = this.pane;
    const row = this.list.itemAt(this.list.firstInView)?.height ?? 0;
    const isFar = this.count > FEW && contentHeight - viewHeight - scrollY > row;
    this.view.tmc('底部按钮').selectedPage = isFar ? '显示' : '隐藏';
  }

  private get list() {
    return this.view.tm('list');
  }

  private get pane() {
    return this.list.scrollPane!;
  }
}

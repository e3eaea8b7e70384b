/*
 * Shows the messages of a conversation and adds what the player writes. The messages live in the
 * shared array, not in the panel, so they outlast it. Once the pooled view is set up, the list is
 * filled from that array at opening and again after each message sent.
 */
import { FW } from '../../src/framework/FW';
import { GamePanelUsePool } from '../../src/framework/gsm/GamePanelUsePool';
import { plainText } from '../../src/uikit';
import type { ShowRows, ViewAt } from '../../src/uikit';
import { player, talk } from './sample';
import type { Message } from './sample';

/** Rows as high as what is said, and a field to write in. */
export class PanelChat extends GamePanelUsePool {
  static override readonly __cname: string = 'PanelChat';
  override isFull = true;
  private showMessages!: ShowRows<Message>;

  getPoolUrl() {
    return 'ui://chat/组件_聊天_主界面new' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('组件_通用_弹窗', '按钮_关闭').setClick(this, this.closePanel);
    com.tm('按钮_发送').setClick(this, this.send);
    // Views come from the pool as their last panel left them
    com.tm('文本_输入').text = '';
    // There is a single tab, shown as the chosen one.
    const tabs = com.tm('分页列表', '分页列表');
    tabs.itemRenderer = (_, tab) => {
      tab.tm('title').text = FW.G_W('世界');
      tab.tmc('状态').selectedPage = '选中';
    };
    tabs.numItems = 1;
    this.showMessages = com.tm('聊天_世界', 'list').initVirtualList(this, this.showMessage);
    this.show();
  }

  private show(): void {
    this.showMessages(talk);
    // Only after the rows are handed over does the list reach down to the newest message.
    this.com.tm('聊天_世界', 'list').scrollPane!.scrollBottom();
  }

  private showMessage(_index: number, row: ViewAt<'ui://chat/组件_聊天_消息'>, { from, words }: Message): void {
    const isOwn = from === player;
    const side = isOwn ? '右' : '左';
    // A row has parts for both sides, told apart by the ending of their names. Only those of the
    // chosen side are filled, the right one for the player's own messages.
    row.tmc('位置').selectedPage = side;
    row.tm(isOwn ? '组件_通用_私聊头像_右' : '组件_通用_私聊头像', '组件_头像').url = `res/public/${from.face}.png`;
    row.tm(`性别${side}`).tmc('性别').selectedPage = from.gender;
    row.tm(`文本_名字_${side}`).text = from.name;
    // What the player typed is no text of the game, so it isn't looked up for translation.
    row.tm(`文本_内容_${side}`).text = isOwn ? plainText(words) : FW.G_W(words);
  }

  private send(): void {
    const field = this.com.tm('文本_输入');
    if (!field.text) return;
    talk.push({ from: player, words: field.text });
    field.text = '';
    this.show();
  }
}

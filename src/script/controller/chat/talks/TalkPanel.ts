import { CmdChatSubType } from '../../../../netProto/CmdInterface';
import type { CmdChatContent } from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { PanelFullBase } from '../../common/PanelFullBase';
import { EventCenterEventType } from '../../EventCenter';
import { MessageList } from '../row/MessageList';
import { limitTyped, readTyped } from '../writing';

/** One conversation on a screen of its own, with a field to write in. */
export abstract class TalkPanel extends PanelFullBase {
  static override readonly __cname: string = 'TalkPanel';

  protected list!: MessageList;
  /** When the player has last written there, in seconds. */
  private sentAt = 0;

  /** Sends what the player has written; answers whether that went well. */
  protected abstract say(content: CmdChatContent): Promise<boolean>;

  override getPoolUrl() {
    return 'ui://chat/组件_聊天_私聊界面' as const;
  }

  override init(_param: unknown): void {
    const { com } = this;
    com.tm('按钮_表情').visible = false;
    limitTyped(com.tm('文本_输入'));
    com.tm('按钮_发送').setClick(this, this.onClickSend);
    const header = com.tm('聊天_世界', 'list').scrollPane!.header as ViewAt<'ui://chat/组件_聊天_更早'>;
    header.tmc('c1').selectedPage = '没有更多';
    Game.addListener(EventCenterEventType.selectEmoji, this, this.selectEmoji);
  }

  /** Clears the screen for another conversation. The prompt stands where the player writes. */
  protected enterRoom(room: bigint | number, prompt: string): void {
    const view = this.com.tm('聊天_世界');
    const input = this.com.tm('文本_输入');
    this.sentAt = 0;
    input.text = '';
    input.prompt = prompt;
    this.list = new MessageList(this, view, { room });
    this.list.show([]);
    // Nobody knows yet
    view.tmc('是否空').isOn = false;
  }

  private async onClickSend(): Promise<void> {
    const input = this.com.tm('文本_输入');
    const content = readTyped(input.text, this.sentAt);
    if (!content || !(await this.say({ content, cmdChatSubType: CmdChatSubType.chatroom_player }))) return;
    this.sentAt = serverNow();
    input.text = '';
    this.list.scrollBottom(true);
  }

  private selectEmoji(id: number): void {
    this.com.tm('文本_输入').text += `#${id}#`;
  }
}

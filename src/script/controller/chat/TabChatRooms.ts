import { NetSocket } from '../../../framework/net/NetSocket';
import { StringUtil } from '../../../framework/utils/StringUtil';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdChatContent } from '../../../netProto/messages';
import type { Component } from '../../../uikit';
import { AppGameTab } from '../../base/AppGameTab';
import { Game } from '../../Game';
import { RefEmoji } from '../../ref/RefEmoji';
import { turn, write } from '../common/rows/children';
import { sortBy } from '../../utils/sortBy';

// Letters for which a row has room, of which Chinese ones take two
const NAME = 20;
const MESSAGE = 50;

export interface Room {
  readonly unread: boolean;
  readonly lastChatTime: number;
  readonly cmdChatContent: CmdChatContent | null;
}

/** Conversations of one kind, the last one first. They are asked for anew whenever they may have changed. */
export abstract class TabChatRooms<R extends Room> extends AppGameTab {
  static override readonly __cname: string = 'TabChatRooms';

  /** Told when somebody has written in one of them. */
  protected abstract readonly news: 'CmdChatPrivateBroMsg' | 'CmdChatFlockBroMsg';

  /** Nobody has tapped anything for it. */
  protected abstract request(): Promise<readonly R[] | undefined>;
  protected abstract showRooms(rooms: readonly R[]): void;

  init(): void {
    NetSocket.msgEventProxy.addListener(this.news, this, this.initView);
  }

  override enter(): void {
    void this.initView();
  }

  override becomeTop(): void {
    void this.initView();
  }

  protected async initView(): Promise<void> {
    const rooms = await this.request();
    if (rooms && !this.destroyed) this.updateList(rooms);
  }

  protected updateList(rooms: readonly R[]): void {
    this.showRooms(sortBy([...rooms], ({ lastChatTime }) => [-lastChatTime]));
  }

  protected showRoom(row: Component, name: string, { cmdChatContent, lastChatTime, unread }: Room): void {
    const words = Game.ModelMgr.ModelChat.parseContent_cmdChatContent(cmdChatContent);
    write(row, '文本_名字', name);
    write(row, '文本_内容', words ? RefEmoji.beginningOf(words, MESSAGE) : '');
    write(row, '文本_时间', TimeUtil.time2String3(lastChatTime * 1000));
    turn(row, '红点', unread);
  }
}

/** Long ones are cut. */
export const shortName = (name: string): string =>
  StringUtil.getCharLength(name) > NAME ? `${StringUtil.cutByCharLength(name, NAME)}...` : name;

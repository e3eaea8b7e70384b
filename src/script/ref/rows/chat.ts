import { RefEmoji } from '../RefEmoji';
import { RefForbidWord, RefForbidWord2 } from '../RefForbidWord';
import { of, settings, table, tableOf } from '../table';
import type { Tables } from '../table';

/** How a text of the server is shown in the chat, and what a tap on it does. */
export interface MLChat {
  readonly key: string;
  readonly value: readonly unknown[];
  readonly modeType: number;
  /** Names of what the text must carry. */
  readonly param: readonly string[];
}

/** A text that a player can send with a tap. */
export interface FlowMessage {
  readonly id: number;
  readonly key: string;
  readonly type: number;
  readonly sort: number;
  readonly content: string;
}

/** `bigType`: the tab of the chat that shows it. */
export interface FlowMessageType {
  readonly type: number;
  readonly key: string;
  readonly bigType: number;
}

/** A text that runs across the screen. */
export interface SystemMessage {
  readonly key: string;
  readonly content: string;
  // Seconds
  readonly interval: number;
  readonly alive: number;
}

export const tables = {
  /** `inviteTime`: seconds. */
  RefChatConfig: settings<{ inviteTime: number }>(),
  RefEmoji: tableOf(RefEmoji, 'id'),
  RefFlowMessage: table<FlowMessage>('id'),
  RefFlowMessageType: table<FlowMessageType>('type'),
  RefFlowMessageTypeByKey: of('flowMessageType', table<FlowMessageType>('key')),
  RefForbidWord: (name: string) => new RefForbidWord(name),
  RefForbidWord2: (name: string) => new RefForbidWord2(name),
  RefMLChat: table<MLChat>('key'),
  RefSystemChatTips: table<{ id: number; content: string }>('id'),
  RefSystemMessageKey: of('systemMessage', table<SystemMessage>('key')),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}

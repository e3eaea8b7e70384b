import { logSink } from '../base/log';
import { GameCacheMgr } from '../cache/GameCacheMgr';
import type { CmdCacheOperaterList } from '../cache/GameCacheMgr';
import { ProtoCoder } from './ProtoCoder';
import type { CmdAppendItem } from './ProtoCoder';

type Handler = (message: object, messageName: string, requestName?: string) => void;

const handlers = new Map<number, Handler>();

/** Deals with what an envelope carries beside its message. */
export class AppendMessage {
  static init(): void {
    AppendMessage.add(ProtoCoder.appendCacheMsgId, AppendMessage.cmdCacheAppMsg);
  }

  static add(id: number, handler: Handler): void {
    handlers.set(id, handler);
  }

  static handler({ id, data }: CmdAppendItem, messageName: string, requestName?: string): void {
    const message = ProtoCoder.decodeAppend(id, data);
    const handler = handlers.get(id);
    if (!handler) logSink.write('error', `AppendMessage handler fun null: ${id}`);
    else if (message) handler(message, messageName, requestName);
  }

  static cmdCacheAppMsg(message: object, messageName: string, requestName?: string): void {
    for (const list of (message as { tlCmdCacheOperaterList: CmdCacheOperaterList[] }).tlCmdCacheOperaterList)
      GameCacheMgr.instance.handleCmdCacheOperaterList(list, messageName, requestName);
  }
}

ProtoCoder.whenReady(AppendMessage.init);

import { BaseImpl } from '../../../framework/base/BaseImpl';
import { EventProxy } from '../../../framework/event/EventProxy';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import type { CmdChatPublic } from '../../../netProto/messages';
import { Game } from '../../Game';
import { sortBy } from '../../utils/sortBy';
import type { ChatRecord } from './records';
import { chatText, liftPictures } from './texts';

/** Messages that a room keeps when it is opened again; older ones can't be paged in beyond that. */
const LIMIT = 100;
/** Messages for a room that opens, and for each look further back. */
const FIRST_PAGE = 20;
const PAGE = 10;

interface RoomEvents {
  OnAdd: [record: ChatRecord];
  /** Its list has changed, in whatever way. */
  UpDateChat: [];
}

/** The messages of a public room as far as the client has them. */
export class ObjChatRoom extends BaseImpl {
  static override readonly __cname: string = 'ObjChatRoom';

  static readonly adjustCmdChatContent = chatText;
  static readonly parseChatContentImg = liftPictures;

  readonly eventHelp = new EventProxy<RoomEvents>();

  /** Replaced when the room is emptied. */
  private records: ChatRecord[] = [];
  private isReady = false;
  private isNoHistory = false;
  /** When the connection was lost: the newest message, or 0. */
  private lastBefore: bigint | undefined;

  constructor(
    private readonly kind: CmdEnumChatRoom,
    private id: string,
  ) {
    super();
  }

  override destroy(): void {
    this.eventHelp.destroy();
    this.records = [];
    super.destroy();
  }

  getCmdEnumChatRoom(): CmdEnumChatRoom {
    return this.kind;
  }

  /** Empty for a room that needs none, or until somebody names it. */
  getChatRoomId(): string {
    return this.id;
  }

  /** Only whoever has left it can get another one: each league has its own. */
  name(id: string): void {
    this.id ||= id;
  }

  getTlCmdChatContent(): readonly ChatRecord[] {
    return this.records;
  }

  /** It can be shown without a question to the server. */
  getIsReady(): boolean {
    return this.isReady;
  }

  /** There are no older messages. */
  getIsNoHistory(): boolean {
    return this.isNoHistory;
  }

  getRealChatNum(): number {
    return this.records.filter(isReal).length;
  }

  // ---- History ----

  /** For a view that opens: false if there is nothing to show yet. */
  async prepare_cor(): Promise<boolean> {
    if (this.isReady) this.records.splice(0, this.records.length - LIMIT);
    else this.isReady = this.getRealChatNum() > FIRST_PAGE || (await this.requestHistory(FIRST_PAGE, false));
    return this.isReady;
  }

  /** Brings older messages. False if that has failed. */
  async requestHistory(number = PAGE, isLimited = true): Promise<boolean> {
    const { records } = this;
    if (isLimited && records.length >= LIMIT) this.isNoHistory = true;
    if (this.isNoHistory) return true;
    const answer = await Game.AppNetwork.sendQuiet(
      'CmdChatGetContentReqMsg',
      {
        cmdEnumChatRoom: this.kind,
        chatRoomId: this.id || undefined,
        // The first ones may have come in any order
        chatContentId: records.length ? (sortBy(records.filter(isReal), ageOf)[0]?.cmdChatItem.id ?? 0n) : undefined,
        number,
      },
      this,
    );
    if (!answer) {
      this.warn('请求聊天数据失败');
      return false;
    }
    // Emptied meanwhile, such as when the player has left his league
    if (records !== this.records) return false;
    const rows = GameCacheMgr.instance.parseCacheData<CmdChatPublic>(answer.cmdChatPublicCacheAppMsg);
    // The cache tells nothing of those that it had before the room was emptied
    const known = new Set(records.map((record) => record.id));
    records.push(...rows.filter(({ id }) => !known.has(id)));
    sortBy(records, ageOf);
    if (rows.length < number) this.isNoHistory = true;
    return true;
  }

  /** The player has left it. */
  clearHistory(): void {
    this.id = '';
    this.lastBefore = undefined;
    this.empty([]);
  }

  private empty(rest: ChatRecord[]): void {
    this.records = rest;
    this.isReady = false;
    this.isNoHistory = false;
    this.dispatchNewChatContet();
  }

  // ---- After a lost connection the server sends the last messages again ----

  /** Several tries may follow one another. */
  noteNewest(): void {
    this.lastBefore ??= this.records.findLast(isReal)?.id ?? 0n;
  }

  /** Unless the newest known one is among them, others may be missing before them: the room pages back from there. */
  closeGap(): void {
    const { lastBefore } = this;
    this.lastBefore = undefined;
    const isSent = (id: bigint): boolean => !!GameCacheMgr.instance.get('CmdChatPublic', id);
    if (lastBefore === undefined || isSent(lastBefore)) return;
    this.empty(this.records.filter((record) => !isReal(record) || isSent(record.id)));
  }

  // ---- News ----

  /** False for a message that it has: after a lost connection the server tells some of them again. */
  addCmdChatContent(record: ChatRecord): boolean {
    if (isReal(record) && this.records.some(({ id }) => id === record.id)) return false;
    this.records.push(record);
    this.eventHelp.dispatchEvent('OnAdd', record);
    return true;
  }

  /** A rally or trade takes the place of its former state. */
  replaceEntry(record: ChatRecord): void {
    const index = this.indexOf(record);
    if (index >= 0) this.records[index] = record;
  }

  removeEntry(record: ChatRecord): void {
    const index = this.indexOf(record);
    if (index >= 0) this.records.splice(index, 1);
  }

  private indexOf({ chatMassInfo: mass, exchengInfo: exchange }: ChatRecord): number {
    return this.records.findIndex(({ chatMassInfo, exchengInfo }) =>
      mass ? chatMassInfo?.leagueMassId === mass.leagueMassId : exchange && exchengInfo?.exchangeId === exchange.exchangeId,
    );
  }

  dispatchNewChatContet(): void {
    this.eventHelp.dispatchEvent('UpDateChat');
  }
}

const ageOf = ({ cmdChatItem: { id, sendTime } }: ChatRecord): number[] => [sendTime, Number(id)];
const isReal = ({ cmdChatItem }: ChatRecord): boolean => cmdChatItem.id > 0n;

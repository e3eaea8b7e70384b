import { clock, typing } from '../../engine';
import { only } from '../../framework/base/only';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { StringUtil } from '../../framework/utils/StringUtil';
import { CmdEnumChatRoom } from '../../netProto/CmdInterface';
import type { CmdChatContent, CmdChatItem, CmdExchange, CmdLeagueMassChat } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { firstFlowMessage } from './chat/flowMessages';
import type { PendingMessage } from './chat/flowMessages';
import { ObjChatRoom } from './chat/ObjChatRoom';
import { exchangeRecord, massRecord, timeItem, tipRecord } from './chat/records';
import type { ChatItem, ChatRecord } from './chat/records';
import { ChatModelType } from './chat/shares';
import type { ChatCard } from './chat/shares';
import { readContent } from './chat/texts';
import { ModelImpl } from './ModelImpl';

/** Seconds between two messages of a player, in whatever room. */
const PAUSE = 5;
const LONGEST = 150;
/** World messages that are kept for the line of the city. */
const NEWEST = 100;
/** Signs of markup. */
const REFUSED = /[<>&]/;
/** Cells of the map until it is there. */
const MAP = { gridWidthCount: 256, gridHeightCount: 1024 };

declare module '../controller/EventCenter' {
  interface Payloads {
    [EventCenterEventType.newChatMsg]: [record: ChatRecord];
  }
}

/** The public chat: its rooms, what may be written there, and what messages say. */
export class ModelChat extends ModelImpl {
  static override readonly __cname: string = 'ModelChat';

  static get instance(): ModelChat {
    return only(ModelChat);
  }

  /** When the player last wrote something, in seconds. Whoever sends for him notes it. */
  chatLastSentTime = 0;
  /** The tab on which the chat opens. */
  selectTabName = 'TabChatWorld';
  /** The newest of the world, the oldest first. */
  tlNewCmdChatContent: ChatRecord[] = [];

  /** Words of the game itself that it hasn't said yet since it has said all. */
  private tips: string[] = [];
  private readonly rooms = new Map<CmdEnumChatRoom, ObjChatRoom>();
  /** Their views don't know yet that there are new messages. */
  private readonly changed = new Set<ObjChatRoom>();

  onInitGame(): void {
    const { eventProxy: messages } = GameCacheMgr.instance.getCache('CmdChatPublic');
    messages.addListener(EventType.onAdd, this, this.addCmdChatContent);
    messages.addListener(EventType.onChange, this, this.onChangeChat);
    const { eventProxy: trades } = GameCacheMgr.instance.getCache('CmdExchange');
    trades.addListener(EventType.onAdd, this, this.onAddCmdExchange);
    trades.addListener(EventType.onUpdate, this, this.onChangeCmdExchange);
    const { eventProxy: rallies } = GameCacheMgr.instance.getCache('CmdLeagueMassChat');
    rallies.addListener(EventType.onAdd, this, this.onAddCmdMass);
    rallies.addListener(EventType.onUpdate, this, this.onChangeCmdMass);
    rallies.addListener(EventType.onRemove, this, this.onRemoveCmdMass);
    Game.addListener(EventCenterEventType.noLeague, this, this.listenNoLeague);
    const delay = Game.RefMgr.RefGameConfig.setting('systemChatTipsDelay');
    if (delay) clock.loop(delay * 1000, this, this.showSystemTips);
  }

  onReconnectStart(): void {
    for (const room of this.rooms.values()) room.noteNewest();
  }

  onReconnectEnd(success: boolean): void {
    if (success) for (const room of this.rooms.values()) room.closeGap();
  }

  onExitGame(): void {
    for (const room of this.rooms.values()) room.clearHistory();
    this.changed.clear();
    this.tlNewCmdChatContent = [];
  }

  override destroy(): void {
    clock.clearAll(this);
    for (const room of this.rooms.values()) room.destroy();
    this.rooms.clear();
    super.destroy();
  }

  // ---- Rooms ----

  /** There is one of each kind; the first who knows its id names it. */
  getOrCreateObjChatRoom(kind: CmdEnumChatRoom, id = ''): ObjChatRoom {
    let room = this.rooms.get(kind);
    if (!room) this.rooms.set(kind, (room = new ObjChatRoom(kind, id)));
    room.name(id);
    return room;
  }

  private addCmdChatContent(record: ChatRecord): void {
    const room = this.getOrCreateObjChatRoom(record.cmdEnumChatRoom, record.chatRoomId);
    if (!room.addCmdChatContent(record)) return;
    this.changed.add(room);
    if (record.cmdEnumChatRoom === CmdEnumChatRoom.ChatRoom_World)
      this.tlNewCmdChatContent = [...this.tlNewCmdChatContent.slice(1 - NEWEST), record];
    Game.dispatchEvent(EventCenterEventType.newChatMsg, record);
  }

  /** However many messages have come, views draw them at once. */
  private onChangeChat(): void {
    const rooms = [...this.changed];
    this.changed.clear();
    for (const room of rooms) room.dispatchNewChatContet();
  }

  private onAddCmdExchange(row: CmdExchange): void {
    this.addAtOnce(exchangeRecord(row));
  }

  private onAddCmdMass(row: CmdLeagueMassChat): void {
    this.addAtOnce(massRecord(row));
  }

  private addAtOnce(record: ChatRecord): void {
    this.addCmdChatContent(record);
    this.onChangeChat();
  }

  private onChangeCmdExchange(row: CmdExchange): void {
    this.changeLeagueRoom((room) => room.replaceEntry(exchangeRecord(row)));
  }

  private onChangeCmdMass(row: CmdLeagueMassChat): void {
    this.changeLeagueRoom((room) => room.replaceEntry(massRecord(row)));
  }

  private onRemoveCmdMass(row: CmdLeagueMassChat): void {
    this.changeLeagueRoom((room) => room.removeEntry(massRecord(row)));
  }

  private changeLeagueRoom(change: (room: ObjChatRoom) => void): void {
    const room = this.getOrCreateObjChatRoom(CmdEnumChatRoom.ChatRoom_UNION);
    change(room);
    this.changed.add(room);
    this.onChangeChat();
  }

  private listenNoLeague(): void {
    this.rooms.get(CmdEnumChatRoom.ChatRoom_UNION)?.clearHistory();
  }

  /** One of the game's own words to the world. Before the login nobody would read it. */
  private showSystemTips(): void {
    const { serverTime } = Game.ModelMgr.ModelTime;
    if (serverTime === undefined) return;
    if (!this.tips.length) this.tips = Game.RefMgr.RefSystemChatTips.getTlRef().map(({ data }) => data.content);
    const [tip] = this.tips.splice(Math.floor(Math.random() * this.tips.length), 1);
    if (tip) this.addAtOnce(tipRecord(tip, serverTime));
  }

  // ---- Writing ----

  isCaneSendChat(): boolean {
    const isLongAgo = (Game.ModelMgr.ModelTime.serverTime ?? 0) - this.chatLastSentTime > PAUSE;
    if (!isLongAgo) Game.showTip(FW.G_W('发送太频繁，请稍后再试'));
    return isLongAgo;
  }

  /** What has room in a message. If that isn't all, the player is told how many letters have: Chinese ones count twice. */
  cutChatStr(text: string): string {
    const words = StringUtil.cutByCharLength(text, LONGEST);
    if (words !== text && !typing.keyboard.composing)
      Game.showTip(FW.G_W('字数限制{0}个...', StringUtil.isCharHaveZH(text) ? LONGEST / 2 : LONGEST));
    return words;
  }

  /** What the player may send of his words; nothing if he is told why not. */
  checkChatStr(text: string): string | undefined {
    const { RefForbidWord } = Game.RefMgr;
    if (this.cutChatStr(text) !== text) return undefined;
    if (REFUSED.test(text)) Game.showTip(FW.G_W('聊天内容不能含有特殊字符'));
    else if (RefForbidWord.isHaveIllegalName(text)) Game.showTip(FW.G_W('聊天内容不能包含违规字!'));
    else return RefForbidWord.forbidWordStr(text);
    return undefined;
  }

  // ---- Reading ----

  /** The place on the map, if a message is nothing else. */
  checkIsPos(text: string): { x: number; y: number } | undefined {
    const place = /^(\d+)[,，](\d+)$/.exec(text.replace(/\s/g, ''));
    if (!place) return undefined;
    const { gridWidthCount, gridHeightCount } = Game.CtrlMgr.CtrlWorld?.world?.tileMap ?? MAP;
    const [, x = '', y = ''] = place;
    const fault = faultOf('X', x, gridWidthCount) ?? faultOf('Y', y, gridHeightCount);
    if (fault) this.log(fault);
    return fault ? undefined : { x: Number(x), y: Number(y) };
  }

  /** `bigType`: the tab of the chat that shows it. */
  getFlowMsgFirst(bigType?: number): PendingMessage | undefined {
    return firstFlowMessage(bigType);
  }

  RDFlowMsgHave(): boolean {
    return !!this.getFlowMsgFirst();
  }

  parseContent_cmdChat(item: CmdChatItem | undefined): string | undefined {
    return this.parseContent_cmdChatContent(item?.cmdChatContent);
  }

  parseContent_cmdChatContent(content: CmdChatContent | null | undefined): string | undefined {
    return content?.content ? readContent(content).words : undefined;
  }

  /** Of a message that is drawn as a card. */
  getContentObj({ cmdChatItem }: Pick<ChatRecord, 'cmdChatItem'>): ChatCard | undefined {
    const { cmdChatContent } = cmdChatItem;
    return cmdChatContent ? readContent(cmdChatContent).card : undefined;
  }

  isShare(record: Pick<ChatRecord, 'cmdChatItem'>): boolean {
    return this.getContentObj(record)?.modeType === ChatModelType.Type_Share;
  }

  // ---- Times between messages ----

  getCmdChatItem_time(sendTime: number): ChatItem {
    return timeItem(sendTime);
  }

  isTime({ cmdChatItem }: Pick<ChatRecord, 'cmdChatItem'>): boolean {
    return !!cmdChatItem.isTime;
  }
}

function faultOf(axis: string, digits: string, size: number): string | undefined {
  if (digits.startsWith('0')) return `${axis}坐标 应为正整数`;
  return Number(digits) > size ? `${axis}坐标 超出地图范围` : undefined;
}

export const model = ModelChat;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelChat: ModelChat;
  }
}

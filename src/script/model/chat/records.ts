import { FW } from '../../../framework/FW';
import { CmdChatSubType, CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import type { CmdChatItem, CmdChatPlayerInfo, CmdExchange, CmdLeagueMassChat } from '../../../netProto/messages';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';

/** States of a trade, as the pages of its view are named. */
const EXCHANGE_STATES = ['交换中', '已取消', '已交换'] as const;

/** World types under which players have their cities. */
const CITIES = new Set(['player', 'player_skin', 'player_skin_long', 'player_skin_nanguachengbao']);

/** A call to a rally. */
export interface ChatMassInfo extends Pick<CmdLeagueMassChat, 'leagueMassId' | 'worldType' | 'canJoin' | 'level'> {
  /** What it says. */
  readonly name: string;
  readonly icon: string;
  readonly x: number;
  readonly y: number;
}

/** An offer to trade items. */
export interface ChatExchangeInfo extends Pick<CmdExchange, 'exchangeId'> {
  readonly desc: string;
  readonly status: (typeof EXCHANGE_STATES)[number] | undefined;
  /** Of the wanted item. */
  readonly icon: string;
  readonly beExchangeRef: number;
  readonly playerId: bigint;
}

/** `isTime`: it only tells the time between two messages. */
export type ChatItem = CmdChatItem & { readonly isTime?: true };

/** A line of a room: a message of the server, or one that the client makes, with the id 0. */
export interface ChatRecord {
  readonly id: bigint;
  readonly chatRoomId: string;
  readonly cmdEnumChatRoom: CmdEnumChatRoom;
  readonly cmdChatItem: ChatItem;
  readonly chatMassInfo?: ChatMassInfo;
  readonly exchengInfo?: ChatExchangeInfo;
}

/** Nobody has written it. */
const blankItem = (sendTime: number): ChatItem => ({
  id: 0n,
  playerId: -1n,
  sendTime,
  cmdChatContent: null,
  cmdChatPlayerInfo: null,
});

export const timeItem = (sendTime: number): ChatItem => ({ ...blankItem(sendTime), isTime: true });

/** Words of the game itself. */
export const tipRecord = (content: string, sendTime: number): ChatRecord => ({
  id: 0n,
  chatRoomId: '-1',
  cmdEnumChatRoom: CmdEnumChatRoom.ChatRoom_World,
  cmdChatItem: { ...blankItem(sendTime), cmdChatContent: { content, cmdChatSubType: CmdChatSubType.chatroom_player } },
});

export function massRecord(row: CmdLeagueMassChat): ChatRecord {
  const { leagueMassId, toX: x, toY: y, worldType, canJoin, level } = row;
  const target = Game.RefMgr.RefWorldType.getData(worldType, false);
  const isCity = !!target && CITIES.has(target.key);
  const name = (isCity ? row.name : target?.name) ?? '';
  const icon = (isCity ? row.img : target?.icon2 || target?.icon) ?? '';
  return {
    ...leagueRecord(row.startTime, row),
    chatMassInfo: {
      name: FW.G_W('发起了Lv.{0}{1}的集结', level, name),
      icon,
      x,
      y,
      leagueMassId,
      worldType,
      canJoin,
      level,
    },
  };
}

export function exchangeRecord(row: CmdExchange): ChatRecord {
  const { exchangeId, exchangeRefId, beExchangeRefId: beExchangeRef, cmdExchangeStatus, cmdBasePlayer } = row;
  const { RefItem } = Game.RefMgr;
  const wanted = RefItem.getData(beExchangeRef);
  return {
    ...leagueRecord(row.exchangeTime, row),
    exchengInfo: {
      desc: FW.G_W('提供{0}交换{1}', RefItem.getData(exchangeRefId)?.name ?? '', wanted?.name ?? ''),
      status: EXCHANGE_STATES[cmdExchangeStatus - 1],
      icon: RefGame.urlOf(wanted?.icon),
      exchangeId,
      playerId: cmdBasePlayer.id,
      beExchangeRef,
    },
  };
}

type Speaker = Pick<CmdChatPlayerInfo, 'cmdBasePlayer' | 'flag'>;

const leagueRecord = (sendTime: number, { cmdBasePlayer, flag }: Speaker): ChatRecord => ({
  id: 0n,
  chatRoomId: '',
  cmdEnumChatRoom: CmdEnumChatRoom.ChatRoom_UNION,
  cmdChatItem: {
    ...blankItem(sendTime),
    playerId: cmdBasePlayer.id,
    cmdChatPlayerInfo: {
      cmdBasePlayer,
      // The row's own needn't be that of the speaker
      zoneId: 0,
      cmdPlayerLeagueInfo: null,
      chatBubbleRefId: 0,
      flag,
      time: 0,
    },
  },
});

import { FW } from '../../../../framework/FW';
import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { ObjChatRoom } from '../../../model/chat/ObjChatRoom';
import type { ChatRecord } from '../../../model/chat/records';
import { RefGame } from '../../../ref/RefGame';
import { isSelf } from '../../common/rows/players';
import { showExchange, showRally, showShare } from './cards';
import { goToPlace } from './taps';

export type ChatRow = ViewAt<'ui://chat/组件_聊天_消息'>;
export type Side = '左' | '右';

/** What is drawn in a row. Whoever has written it speaks for himself in `cmdChatPlayerInfo`. */
export type ChatLine = Pick<ChatRecord, 'cmdChatItem' | 'chatMassInfo' | 'exchengInfo'> & { readonly serverId?: number };

/** What lists of messages differ in. */
export interface ChatList {
  /** Tells its translated messages from those of others: number of the public room, or id of the group or the other player. */
  readonly room: number | bigint;
  /** Draws the messages in view again. */
  readonly refresh: () => void;
  /** Where players of several servers talk: what theirs is called. */
  readonly serverNameOf?: (line: ChatLine) => string;
}

/** Of players who have chosen none. */
const USUAL_BUBBLE = 1060001;

/** Fills the row of any list of messages. Rows are used again, so each says all that it shows. */
export function showChatLine(row: ChatRow, line: ChatLine, list: ChatList): void {
  const { cmdChatItem: item } = line;
  if (item.isTime) {
    row.tmc('类型').selectedPage = '时间';
    row.tm('文本_时间').text = TimeUtil.time2String3(item.sendTime * 1000);
    return;
  }
  if (item.playerId <= 0n) {
    row.tmc('位置').selectedPage = '中';
    row.tmc('类型').selectedPage = '聊天';
    row.tm('文本_内容_中').text = FW.G_W('【系统】{0}', ObjChatRoom.adjustCmdChatContent(item)?.shown ?? '');
    return;
  }
  const side = isSelf(item.playerId) ? '右' : '左';
  row.tmc('位置').selectedPage = side;
  row.tmc('翻译').isOn = false;
  showSpeaker(row, side, line, list);
  if (line.chatMassInfo) showRally(row, side, line.chatMassInfo);
  else if (line.exchengInfo) showExchange(row, side, line.exchengInfo);
  else if (Game.ModelMgr.ModelChat.isShare(line)) showShare(row, side, line);
  else showWords(row, side, line, list);
}

function showSpeaker(row: ChatRow, side: Side, line: ChatLine, { serverNameOf }: ChatList): void {
  const { cmdChatItem } = line;
  const info = cmdChatItem.cmdChatPlayerInfo;
  const { level, gender, name = '' } = info?.cmdBasePlayer ?? {};
  row.tm(`文本_名字_${side}`).text = name;
  row.tm(`文本_等级_${side}`).text = level ? `Lv. ${level}` : '';
  row.tm(`文本_地区_${side}`).text = info?.zoneId ? Game.CtrlMgr.CtrlCommon.getStringAreaName1(info.zoneId) : '';
  row.tm(`文本_区服_${side}`).text = Game.ModelMgr.ModelLeague.getStringCode1(info?.cmdPlayerLeagueInfo?.code);
  row.tm(`文本_服务器_${side}`).text = serverNameOf?.(line) ?? '';
  row.tm(`性别${side}`).tmc('性别').selectedPage = gender === 1 ? '男' : '女';
  const icon = info?.flag ? Game.RefMgr.RefFlagId.getData(info.flag, false)?.icon2 : undefined;
  row.tm(side === '右' ? 'flagIcon' : 'flagIcon2').url = RefGame.urlOf(icon);
  if (side === '右') showOwnFace(row);
  else showFace(row, line, serverNameOf && line.serverId);
}

function showOwnFace(row: ChatRow): void {
  const { ModelPlayer } = Game.ModelMgr;
  const { img, gender } = ModelPlayer.getCmdPlayer()!;
  row.tm('组件_通用_私聊头像_右').updateHead(img, gender);
  showBubble(row, '右', ModelPlayer.getCmdOrnamentUseByTypeKey('chatBubble')?.refId);
}

/** `serverId`: his, where players of several servers talk. */
function showFace(row: ChatRow, { cmdChatItem }: ChatLine, serverId: number | undefined): void {
  const { cmdChatPlayerInfo: info, playerId } = cmdChatItem;
  const { headFrameRefId = 0, img, gender } = info?.cmdBasePlayer ?? {};
  row.tm('组件_通用_私聊头像').updateHead(img, gender, !!headFrameRefId, headFrameRefId);
  row.tm('按钮_左').setClick(null, () => Game.CtrlMgr.CtrlPlayerInfo.showPanel(playerId, info ?? undefined, serverId));
  showBubble(row, '左', info?.chatBubbleRefId);
}

function showBubble(row: ChatRow, side: Side, ornament: number | undefined): void {
  const icon = Game.RefMgr.RefOrnament.getData(ornament || USUAL_BUBBLE, false)?.icon;
  Game.ModelMgr.ModelPlayer.setChatBgByIcon(icon, row.tm(`聊天_背景${side}`, '组件_聊天气泡'));
}

function showWords(row: ChatRow, side: Side, { cmdChatItem }: ChatLine, list: ChatList): void {
  const text = ObjChatRoom.adjustCmdChatContent(cmdChatItem);
  const words = text?.shown ?? '';
  const place = Game.ModelMgr.ModelChat.checkIsPos(text?.words ?? '');
  row.tmc('类型').selectedPage = place ? '坐标' : '聊天';
  if (place) {
    const link = row.tm(`组件_坐标_${side}`);
    link.tm('文本_坐标').text = FW.G_W('x:{0} y:{1}', place.x, place.y);
    link.tm('按钮_坐标').setClick(null, () => goToPlace(place.x, place.y));
  } else row.tm(`文本_内容_${side}`).text = words;
  if (side === '左') showTranslation(row, cmdChatItem.id, place ? '' : words, list);
}

/** Below what others have said, once the player has asked for it. */
function showTranslation(row: ChatRow, id: bigint, words: string, { room, refresh }: ChatList): void {
  const { translations } = Game.CtrlMgr.CtrlChat;
  const isOffered = translations.isOffered(words);
  const translation = isOffered ? translations.get(room, id, words) : undefined;
  row.tmc('翻译').isOn = isOffered;
  row.tmc('已翻译').isOn = !!translation;
  row.tm('文本_翻译').text = translation ?? '';
  if (isOffered)
    row.tm('按钮_翻译左').setClick(null, async () => {
      if (await translations.ask(room, id, words)) refresh();
    });
}

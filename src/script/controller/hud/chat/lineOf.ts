import { FW } from '../../../../framework/FW';
import { StringUtil } from '../../../../framework/utils/StringUtil';
import { plainText } from '../../../../uikit';
import { ObjChatRoom } from '../../../model/chat/ObjChatRoom';
import type { ChatRecord } from '../../../model/chat/records';

/** Room of a line in Latin letters, two of which are as wide as a Chinese one, and that of a picture. */
const LETTERS = 44;
const PICTURE = 3;
const MOST_PICTURES = 3;
/** Pixels. */
const PICTURE_SIZE = 24;

/** What can't be cut in two: pictures, escaped letters, and letters of two halves. */
const PIECE = /<img .*?\/>|&#?\w+;|[^]/gu;

/** A message in one line with markup, after the name of who has said it. */
export function lineOf({ cmdChatItem }: ChatRecord): string {
  const name = cmdChatItem.cmdChatPlayerInfo?.cmdBasePlayer?.name;
  const message = (ObjChatRoom.adjustCmdChatContent(cmdChatItem)?.shown ?? '').replace(/[\r\n]/g, '');
  // The server's own words stay whole
  const line = shorten(message, !!cmdChatItem.cmdChatPlayerInfo && !message.includes('[/color]'));
  return name ? `[color=gold]${FW.G_W('{0}：', plainText(name))}[/color]${line}` : line;
}

function shorten(message: string, isCut: boolean): string {
  let pictures = 0;
  const pieces = (message.match(PIECE) ?? []).filter((piece) => !isPicture(piece) || ++pictures <= MOST_PICTURES);
  let left = isCut ? LETTERS + PICTURE * Math.min(pictures, MOST_PICTURES) : Infinity;
  const end = pieces.findIndex((piece) => (left -= lengthOf(piece)) < 0);
  const words = pieces.slice(0, end < 0 ? undefined : end).map((piece) => (isPicture(piece) ? sized(piece) : piece));
  return end < 0 ? words.join('') : `${words.join('').trimEnd()}...`;
}

const isPicture = (piece: string): boolean => piece.startsWith('<img ');

function lengthOf(piece: string): number {
  if (isPicture(piece)) return PICTURE;
  return piece.startsWith('&') ? 1 : StringUtil.getCharLength(piece);
}

const sized = (picture: string): string => picture.replace(/(height|width)='\d+'/g, `$1='${PICTURE_SIZE}'`);

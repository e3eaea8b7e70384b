import { FW } from '../../../../framework/FW';
import { StringUtil } from '../../../../framework/utils/StringUtil';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { ChatExchangeInfo, ChatMassInfo, ChatRecord } from '../../../model/chat/records';
import { ChatShareType } from '../../../model/chat/shares';
import type { ChatCard } from '../../../model/chat/shares';
import { joinRally } from '../../worldCommon/joinRally';
import type { ChatRow, Side } from './message';
import { goToPlace, isCell, joinLeague, readMail, trade } from './taps';

type Card = ViewAt<'ui://chat/组件_聊天_分享'>;

/** Players can write anything into their cards. */
const areIds = (...values: readonly unknown[]): boolean => values.every((value) => /^\d{1,19}$/.test(String(value)));

/** What players tell others of: a place, a report, their league, a stronghold that needs help. */
export function showShare(row: ChatRow, side: Side, { cmdChatItem }: Pick<ChatRecord, 'cmdChatItem'>): void {
  const { ModelChat } = Game.ModelMgr;
  const card = row.tm(`组件_分享_${side}`);
  row.tmc('类型').selectedPage = '分享';
  showPicture(card, '', ModelChat.parseContent_cmdChat(cmdChatItem) ?? '', '');
  const parsed = ModelChat.getContentObj({ cmdChatItem });
  if (!parsed) return;
  const [{ icon, leagueId, shareType }] = parsed.tlClickParam;
  if (icon) card.tm('组件_通用_头像').updateHead(String(icon), 2, false);
  if (areIds(leagueId)) showInvitation(card, parsed, cmdChatItem.cmdChatPlayerInfo?.cmdBasePlayer.name ?? '');
  else if (shareType === ChatShareType.majorCityHelp) showCallForHelp(card, parsed);
  else if (shareType === ChatShareType.mail) showReport(card, parsed);
  else showPlace(card, parsed);
}

/** The state of a card that says nothing but a title. */
function showPicture(card: Card, icon: string, title: string, line: string): void {
  card.tmc('分享').selectedPage = '普通';
  card.tmc('胜败').selectedPage = '无';
  card.tm('组件_通用_头像').updateHead(icon, 2, false);
  card.tm('文本_名字').text = title;
  card.tm('文本_坐标').text = line;
  card.tm('按钮_透明').removeClick();
}

const placeText = (x: number, y: number): string => FW.G_W('坐标: x:{0} y:{1}', x, y);

function showPlace(card: Card, { tlClickParam: [{ x, y }] }: ChatCard): void {
  const cell = [Number(x ?? NaN), Number(y ?? NaN)] as const;
  if (!isCell(...cell)) return;
  card.tm('文本_坐标').text = placeText(...cell);
  card.tm('按钮_透明').setClick(null, () => goToPlace(...cell));
}

function showReport(card: Card, { tlClickParam: [{ isWin, mailId, mailName, mailType, playerId = 0 }] }: ChatCard): void {
  card.tmc('胜败').selectedPage = isWin === '胜利' || isWin === '失败' ? isWin : '无';
  card.tm('文本_坐标').text = String(mailName);
  if (areIds(mailId, mailType, playerId))
    card.tm('按钮_透明').setClick(null, () => readMail(BigInt(playerId), Number(mailType), Number(mailId)));
}

/** By the name that its sender has today. */
function showInvitation(card: Card, { tlClickParam: [{ leagueId }], tlParam }: ChatCard, name: string): void {
  card.tmc('分享').selectedPage = '联盟';
  card.tm('文本_名字').text = systemText('chat_leagueInvite', name, String(tlParam[1]?.key ?? ''));
  card.tm('按钮_申请加入').setClick(null, () => joinLeague(BigInt(leagueId!)));
}

function showCallForHelp(card: Card, { tlParam }: ChatCard): void {
  const { ModelLeagueZoneInfo } = Game.ModelMgr;
  const { RefMajorCityTypeNew, RefWorldZone } = Game.RefMgr;
  const zone = RefWorldZone.getData(Number(tlParam[0]?.key), false);
  const kind = zone && RefMajorCityTypeNew.getData({ type: zone.majorCityType ?? 0, level: zone.majorTypeLevel ?? 0 });
  card.tmc('分享').selectedPage = '前往';
  card.tm('文本_名字').text = systemText('major_city_ask_help', zone?.name ?? '', kind?.name ?? '');
  card.tm('按钮_前往').setClick(null, () => {
    const { x, y } = ModelLeagueZoneInfo.getTileMapItemXyByWorldZoneId(zone?.id ?? 0);
    return goToPlace(x, y);
  });
}

const systemText = (key: string, ...values: string[]): string =>
  StringUtil.formatS(Game.RefMgr.RefSystemMessageKey.getData(key)?.content ?? '', values);

/** A call to march along. */
export function showRally(row: ChatRow, side: Side, rally: ChatMassInfo): void {
  const { canJoin, icon, name, x, y } = rally;
  const card = row.tm(`组件_分享_${side}`);
  const join = row.tm('按钮_集结加入');
  const isOpen = canJoin && side === '左';
  row.tmc('类型').selectedPage = '集结';
  showPicture(card, icon, name, placeText(x, y));
  card.tm('按钮_透明').setClick(null, () => goToPlace(x, y));
  join.tmc('变灰').isOn = !isOpen;
  join.touchable = isOpen;
  join.setClick(null, () => joinRally(rally));
}

/** An offer of one item for another. */
export function showExchange(row: ChatRow, side: Side, offer: ChatExchangeInfo): void {
  const card = row.tm(`组件_交换_${side}`);
  row.tmc('类型').selectedPage = '交换';
  card.tm('文本_描述').text = offer.desc;
  card.tm('文本_数量').text = '1';
  card.tm('icon').url = offer.icon;
  if (offer.status) card.tmc('状态').selectedPage = offer.status;
  card.tm('按钮_确定').setClick(null, () => (side === '右' ? Game.showTip(FW.G_W('无法和自己交换')) : trade(offer)));
}

import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import type { SubChatMsg, TextRef } from '../texts/keyed';

export enum ChatModelType {
  Type_Normal,
  Type_Share,
}

/** Kinds of cards. */
export enum ChatShareType {
  worldBuild,
  mail,
  league,
  majorCityHelp,
}

/** What the parameters of a card name, and kinds of reports. */
export enum ChatShareParamType {
  worldType,
  worldZone,
  worldBuildResBuild,
  invesMail,
  invesMail_0,
  invesMail_1,
  invesMail_2,
}

/** What players or the server have put into a message. */
export type ChatFields = Readonly<Record<string, string | number | bigint | boolean | undefined>>;

/** A message that is drawn as a card. */
export interface ChatCard extends SubChatMsg {
  /** What its title names. */
  readonly tlParam: readonly TextRef[];
  /** What it shows, and where a tap leads. */
  readonly tlClickParam: readonly [ChatFields];
}

/** A word of what is shared, or the row of a table that has it. The first one may say what follows. */
export interface SharePiece {
  readonly shareType?: ChatShareType;
  readonly type?: ChatShareParamType;
  readonly key?: string | number;
  // Of a report: the tab that it was in, whom it is about, how it ended, and what kind of scouts have brought it
  readonly mailType?: number;
  readonly mailName?: string;
  readonly isWin?: '无' | '胜利' | '失败';
  readonly invesType?: ChatShareParamType;
}

/** Something that the player tells others of in the chat. */
export interface Share {
  readonly type: ChatShareType;
  /** Cell. */
  readonly x?: number;
  readonly y?: number;
  readonly icon?: string;
  /** A mail, and the player whose it is. */
  readonly mailId?: number;
  readonly playerId?: bigint;
  /** Whose stronghold needs help. */
  readonly worldZoneId?: number;
  /** That looks for members. */
  readonly leagueId?: bigint;
  readonly param: readonly SharePiece[];
}

const { worldBuildResBuild, invesMail, invesMail_1, invesMail_2 } = ChatShareParamType;

/** Clients of others write cards. Nothing for one that lacks what it must have. */
export function readCard(message: SubChatMsg): ChatCard | undefined {
  const [info, ...tlParam] = message.tlParam ?? [];
  const click = message.tlClickParam?.[0];
  if (!info || !click) return undefined;
  const fields = plainFields({ ...click, ...info });
  const mailName = fields.shareType === ChatShareType.mail && { mailName: reportName(fields) };
  return { ...message, tlParam, tlClickParam: [{ ...fields, ...mailName }] };
}

const NOTHING: TextRef = { key: '' };

/** Some cards compose theirs when they are drawn. */
export function titleOf({ tlParam, tlClickParam: [{ shareType, type }] }: ChatCard): string | undefined {
  const { ModelMultiLanguage } = Game.ModelMgr;
  // Some name less than their title has places for
  const refs = [...tlParam.map(refOf), NOTHING, NOTHING];
  const fill = (template: string): string => ModelMultiLanguage.getLanguageContentReplaceParam(template, refs).trim();
  switch (shareType) {
    case ChatShareType.mail:
      return type === invesMail ? FW.G_W('分享侦查报告') : FW.G_W('分享战报');
    case ChatShareType.worldBuild:
      return fill(type === worldBuildResBuild ? FW.G_W('分享%s的%s') : FW.G_W('分享%s%s'));
    case ChatShareType.league:
      return fill(FW.G_W('%s诚邀各位酋长加入%s，一起共建联盟！'));
    default:
      return undefined;
  }
}

function reportName({ type, invesType, mailName }: ChatFields): string {
  // It stands in one line
  const name = Game.ModelMgr.ModelMultiLanguage.getLanguageContent(String(mailName ?? '')).replace(/\s+/g, ' ');
  if (type !== invesMail) return FW.G_W('VS:') + name;
  if (invesType === invesMail_1) return FW.G_W('被侦查:') + name;
  return (invesType === invesMail_2 ? FW.G_W('高级侦查:') : FW.G_W('侦查:')) + name;
}

/** Numbers of `ChatShareParamType` tell which table has the name. */
function refOf(param: TextRef & { readonly type?: unknown }): TextRef {
  const { type, key } = param;
  if (type === undefined) return { key };
  return type === ChatShareParamType.worldZone
    ? { fileName: 'worldZone', keyName: 'id', key }
    : { fileName: 'worldType', keyName: 'key', key };
}

const plainFields = (fields: object): ChatFields =>
  Object.fromEntries(Object.entries(fields as ChatFields).filter(([, value]) => typeof value !== 'object'));

import { CmdMailTable, CmdMailType } from '../../netProto/CmdInterface';
import type { CmdMail } from '../../netProto/messages';
import { MAIL_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';

/** A row of the mail box: a mail, or all reports of a kind, which have no id. */
export type Listed = Pick<CmdMail, 'id' | 'type' | 'cmdMailType' | 'collection'>;

export const ownId = (): bigint => Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;

/** Where the server keeps mails of a kind until the player collects them. */
function getMailTable(cmdMailType: CmdMailType): CmdMailTable {
  switch (cmdMailType) {
    case CmdMailType.CmdMailType_system:
    case CmdMailType.CmdMailType_reward:
    case CmdMailType.CmdMailType_noshow_button:
      return CmdMailTable.CmdMailTable_system;
    case CmdMailType.CmdMailType_alliance:
      return CmdMailTable.CmdMailTable_alliance;
    default:
      return CmdMailTable.CmdMailTable_battle;
  }
}

/** The server counts its tables from 1. */
export const tabOf = ({ cmdMailType, collection }: Listed): MAIL_TYPE =>
  collection ? MAIL_TYPE.MAIL_COLLECTION : getMailTable(cmdMailType) - 1;

interface MailPlace {
  readonly index: number;
  /** Of the list. */
  readonly count: number;
  /** To which sides the list goes on. */
  readonly pages: '无' | '左' | '右' | '左右';
}

export function placeOf({ cmdMailType, collection, id, type }: Listed): MailPlace {
  const { ModelMail } = Game.ModelMgr;
  const index = collection ? ModelMail.getCollectMailIndex(id) : ModelMail.getCmdMailIndex(id, cmdMailType, type);
  const count = collection ? ModelMail.getTlCollectMailLength() : ModelMail.getTlCmdMailViewLength(cmdMailType);
  // It was opened from elsewhere
  if (index === undefined) return { index: 0, count: 0, pages: '无' };
  const [isFirst, isLast] = [index === 0, index === count - 1];
  if (isFirst) return { index, count, pages: isLast ? '无' : '右' };
  return { index, count, pages: isLast ? '左' : '左右' };
}

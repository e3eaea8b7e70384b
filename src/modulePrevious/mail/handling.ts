import { CmdMailTable, CmdMailType } from '../../netProto/CmdInterface';
import type { CmdMail } from '../../netProto/messages';
import { MAIL_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';

// What all reports do with their mails

export const ownId = (): bigint => Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;

export const tabOf = ({ collection }: CmdMail): MAIL_TYPE => (collection ? MAIL_TYPE.MAIL_COLLECTION : MAIL_TYPE.MAIL_BATTLE);

/** Where a mail stands in the list of its tab, and to which sides that goes on. */
export function placeOf({ cmdMailType, collection, id }: CmdMail): MailPlace {
  const { ModelMail } = Game.ModelMgr;
  const index = collection ? ModelMail.getCollectMailIndex(id) : ModelMail.getCmdMailIndex(id, cmdMailType);
  const count = collection ? ModelMail.getTlCollectMailLength() : ModelMail.getTlCmdMailViewLength(cmdMailType);
  if (index === undefined) return { index: 0, count, pages: '无' };
  const [isFirst, isLast] = [index === 0, index === count - 1];
  if (isFirst) return { index, count, pages: isLast ? '无' : '右' };
  return { index, count, pages: isLast ? '左' : '左右' };
}

interface MailPlace {
  readonly index: number;
  /** Of the list. */
  readonly count: number;
  readonly pages: '无' | '左' | '右' | '左右';
}

/** Where the server keeps mails of a kind. */
function getMailTable(cmdMailType: CmdMailType): CmdMailTable {
  switch (cmdMailType) {
    case CmdMailType.CmdMailType_system:
    case CmdMailType.CmdMailType_reward:
      return CmdMailTable.CmdMailTable_system;
    case CmdMailType.CmdMailType_alliance:
      return CmdMailTable.CmdMailTable_alliance;
    default:
      return CmdMailTable.CmdMailTable_battle;
  }
}

const keyOf = ({ id, type }: CmdMail) => ({ id, type });

/** Keeps a mail among those that the player has collected. Answers whether it has worked. */
export async function collectMail(mail: CmdMail): Promise<boolean> {
  const cmdMailTable = getMailTable(mail.cmdMailType);
  return !!(await Game.AppNetwork.send('CmdMailCollectReqMsg', { cmdMailRead: keyOf(mail), cmdMailTable }));
}

export async function deleteMail(mail: CmdMail): Promise<boolean> {
  return !!(await Game.AppNetwork.send('CmdMailDeleteReqMsg', { cmdMailRead: keyOf(mail), cmdMailTable: tabOf(mail) + 1 }));
}

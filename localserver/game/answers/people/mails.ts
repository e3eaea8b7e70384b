import { CmdMailType } from '../../../../src/netProto/CmdInterface';
import type { CmdMail, CmdMailRead } from '../../../../src/netProto/messages';
import { hasShared } from '../../people/chat';
import { changeMails, isIn, mailsOf } from '../../people/mails';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const { CmdMailType_advanced_spy, CmdMailType_bySpy, CmdMailType_spy, CmdMailType_spy_major_city } = CmdMailType;

/** Reports of scouts have one row together. */
const SPYING: readonly number[] = [CmdMailType_advanced_spy, CmdMailType_bySpy, CmdMailType_spy, CmdMailType_spy_major_city];

const READ = 1;

const isSpying = ({ cmdMailType }: CmdMail): boolean => SPYING.includes(cmdMailType);

function find(store: Store, { id }: CmdMailRead): CmdMail {
  const mail = mailsOf(store).find((each) => each.id === id);
  if (!mail) throw new Refusal(keyed('no_such'));
  return mail;
}

export const answers: Handlers = {
  CmdMailListReqMsg({ cmdMailTable }, { store }) {
    const mails = mailsOf(store).filter((mail) => isIn(cmdMailTable, mail));
    const spying = mails.filter(isSpying);
    const group = spying[0] && { ...spying[0], id: 0, state: Number(spying.every(({ state }) => state)) };
    return { tlCmdMailView: [...mails.filter((mail) => !isSpying(mail)), ...(group ? [group] : [])] };
  },

  CmdMailReadReqMsg({ cmdMailRead }, { store }) {
    const { id } = find(store, cmdMailRead);
    changeMails(store, (mail) => mail.id === id, { state: READ });
    return { cmdMail: find(store, cmdMailRead) };
  },

  /** One that somebody else has shared. */
  CmdMailReadElseReqMsg({ cmdMailRead, targetPlayerId }, { game, role }) {
    const owner = game.roles.find(({ id }) => id === targetPlayerId);
    if (!owner || !hasShared(game, role!, owner, cmdMailRead.id)) throw new Refusal(keyed('no_such'));
    return { cmdMail: find(owner.store, cmdMailRead) };
  },

  CmdMailInnerSpyReqMsg: ({ cmdMailTable }, { store }) => ({
    tlCmdMail: mailsOf(store).filter((mail) => isSpying(mail) && isIn(cmdMailTable, mail)),
  }),

  CmdMailCollectReqMsg({ cmdMailRead }, { store }) {
    const { id } = find(store, cmdMailRead);
    changeMails(store, (mail) => mail.id === id, { collection: true });
    return {};
  },

  CmdMailDeleteReqMsg({ cmdMailRead }, { store }) {
    const { id } = find(store, cmdMailRead);
    changeMails(store, (mail) => mail.id === id);
    return {};
  },

  /** Those of scouts go together. */
  CmdMailDeleteByTypeReqMsg({ cmdMailTable, cmdMailType }, { store }) {
    const isMeant = (mail: CmdMail): boolean =>
      SPYING.includes(cmdMailType) ? isSpying(mail) : mail.cmdMailType === cmdMailType;
    changeMails(store, (mail) => isIn(cmdMailTable, mail) && isMeant(mail));
    return {};
  },
};

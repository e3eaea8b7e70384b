import { CmdMailType } from '../../../../src/netProto/CmdInterface';
import type { CmdGoodsList, CmdMail, CmdMailRead } from '../../../../src/netProto/messages';
import type { Goods } from '../../../../src/script/ref/rows/goods';
import { sumOf } from '../../../../src/script/ref/sumOf';
import { reward } from '../../goods';
import { redeemed } from '../../leftovers';
import { hasShared } from '../../people/chat';
import { changeMails, hasReward, isIn, mailsIn, mailsOf } from '../../people/mails';
import type { Letter } from '../../people/mails';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const { CmdMailType_advanced_spy, CmdMailType_bySpy, CmdMailType_collect, CmdMailType_spy, CmdMailType_spy_major_city } =
  CmdMailType;

/** Reports that have one row together, by the kind of that, with its title. */
const GROUPS = [
  {
    kind: CmdMailType_spy,
    kinds: [CmdMailType_spy, CmdMailType_advanced_spy, CmdMailType_bySpy, CmdMailType_spy_major_city] as number[],
    title: keyed('mail_scouts_title'),
  },
  { kind: CmdMailType_collect, kinds: [CmdMailType_collect] as number[], title: keyed('mail_gatherings_title') },
];

const READ = 1;

const groupOf = (kind: number) => GROUPS.find(({ kinds }) => kinds.includes(kind));
const isSpying = ({ cmdMailType }: CmdMail): boolean => groupOf(cmdMailType)?.kind === CmdMailType_spy;

/** The rows of a page. */
function listed(store: Store, table: number): Letter[] {
  const mails = mailsIn(table, store);
  const groups = GROUPS.flatMap(({ kind: cmdMailType, kinds, title }) => {
    const group = mails.filter((mail) => kinds.includes(mail.cmdMailType));
    const state = Number(group.every((mail) => mail.state));
    return group[0] ? [{ ...group[0], id: 0, type: 1, cmdMailType, title, content: '', state }] : [];
  });
  return [...mails.filter(({ cmdMailType }) => !groupOf(cmdMailType)), ...groups];
}

function find(store: Store, { id }: CmdMailRead): Letter {
  const mail = mailsOf(store).find((each) => each.id === id);
  if (!mail) throw new Refusal(keyed('no_such'));
  return mail;
}

function goodsIn(store: Store, { cmdGameExtend }: Letter): readonly Goods[] {
  if (cmdGameExtend?.clazzName !== 'CmdGoodsList') return [];
  const { clazzName: clazz, message: data } = cmdGameExtend;
  const { tlCmdGoods, tlRewardCmdGoods } = store.unpack<CmdGoodsList>({ clazz, data });
  return [...tlCmdGoods, ...tlRewardCmdGoods].map(({ number, numberStr, refId }) => ({
    refId,
    number: numberStr ? Number(numberStr) : number,
  }));
}

/** Gives the player all that still lies in some of his mails. */
function takeRewards(store: Store, isMeant: (mail: Letter) => boolean) {
  const isWaiting = (mail: Letter): boolean => hasReward(mail) && isMeant(mail);
  const goods = mailsOf(store)
    .filter(isWaiting)
    .flatMap((mail) => goodsIn(store, mail));
  changeMails(store, isWaiting, { takeReward: true, state: READ });
  return reward(store, sumOf(redeemed(store, goods)));
}

export const answers: Handlers = {
  CmdMailListReqMsg: ({ cmdMailTable }, { store }) => ({ tlCmdMailView: listed(store, cmdMailTable) }),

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
    tlCmdMail: mailsIn(cmdMailTable, store).filter(isSpying),
  }),

  /** They stand there whole, so the player has read them then. */
  CmdMailInnerCollectReqMsg(_, { store }) {
    const isMeant = ({ cmdMailType }: CmdMail): boolean => cmdMailType === CmdMailType_collect;
    changeMails(store, isMeant, { state: READ });
    return { tlCmdMail: mailsOf(store).filter(isMeant) };
  },

  CmdMailTakeRewardReqMsg({ cmdMailRead }, { store }) {
    const mail = find(store, cmdMailRead);
    if (!hasReward(mail)) throw new Refusal(keyed('no_such'));
    return { ...takeRewards(store, ({ id }) => id === mail.id), cmdMail: find(store, cmdMailRead) };
  },

  /** What lies in them is taken at the same time. */
  CmdMailSignReadReqMsg({ cmdMailTable }, { store }) {
    const isMeant = (mail: CmdMail): boolean => isIn(cmdMailTable, mail);
    const taken = takeRewards(store, isMeant);
    changeMails(store, isMeant, { state: READ });
    return { ...taken, tlCmdMailView: listed(store, cmdMailTable) };
  },

  CmdMailAllDeleteReqMsg({ cmdMailTable }, { store }) {
    const isMeant = (mail: CmdMail): boolean => isIn(cmdMailTable, mail);
    const taken = takeRewards(store, isMeant);
    changeMails(store, isMeant);
    return taken;
  },

  CmdMailCollectReqMsg({ cmdMailRead }, { store }) {
    const { id } = find(store, cmdMailRead);
    changeMails(store, (mail) => mail.id === id, { collection: true });
    return {};
  },

  CmdMailDeleteReqMsg({ cmdMailRead }, { store }) {
    const mail = find(store, cmdMailRead);
    if (hasReward(mail) && goodsIn(store, mail).length) throw new Refusal(keyed('mail_has_reward'));
    changeMails(store, ({ id }) => id === mail.id);
    return {};
  },

  /** Those that have one row go together. */
  CmdMailDeleteByTypeReqMsg({ cmdMailTable, cmdMailType }, { store }) {
    const kinds = groupOf(cmdMailType)?.kinds ?? [cmdMailType];
    changeMails(store, (mail) => isIn(cmdMailTable, mail) && kinds.includes(mail.cmdMailType));
    return {};
  },
};

import type { CmdMailType } from '../../src/netProto/CmdInterface';
import type { CmdMail } from '../../src/netProto/messages';
import { now } from '../protocol';
import type { Store } from './Store';

const KEPT = 100;

const boxes = new WeakMap<Store, CmdMail[]>();
/** Of all players. */
let lastId = 0;

/** All that a player has got, the newest first. */
export const mailsOf = (store: Store): readonly CmdMail[] => boxes.get(store) ?? [];

/** Sends a player a mail that carries a message. He keeps only so many. */
export function sendMail(store: Store, cmdMailType: CmdMailType, clazzName: string, carried: object, content = ''): CmdMail {
  const { clazz, data } = store.pack(clazzName, carried);
  const mail: CmdMail = {
    id: ++lastId,
    type: 1,
    cmdMailType,
    title: '',
    content,
    state: 0,
    sendTime: now(),
    takeReward: false,
    collection: false,
    cmdGameExtend: { clazzName: clazz, message: data },
    cmdBasePlayer: null,
    leagueName: '',
  };
  boxes.set(store, [mail, ...mailsOf(store)].slice(0, KEPT));
  return mail;
}

/** Changes some of a player's mails, or removes them. */
export function changeMails(store: Store, isMeant: (mail: CmdMail) => boolean, change?: Partial<CmdMail>): void {
  const mails = mailsOf(store).flatMap((mail) => {
    if (!isMeant(mail)) return [mail];
    return change ? [{ ...mail, ...change }] : [];
  });
  boxes.set(store, mails);
}

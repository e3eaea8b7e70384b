import { CmdMailTable, CmdMailType } from '../../../src/netProto/CmdInterface';
import type { CmdMail } from '../../../src/netProto/messages';
import { now } from '../../protocol';
import type { Store } from '../Store';

const KEPT = 100;

const { CmdMailTable_alliance, CmdMailTable_battle, CmdMailTable_collection, CmdMailTable_system } = CmdMailTable;

const TABLES = new Map<number, CmdMailTable>([
  [CmdMailType.CmdMailType_system, CmdMailTable_system],
  [CmdMailType.CmdMailType_reward, CmdMailTable_system],
  [CmdMailType.CmdMailType_noshow_button, CmdMailTable_system],
  [CmdMailType.CmdMailType_alliance, CmdMailTable_alliance],
]);
/** Players see what their own scouts tell as soon as it comes. */
const SHOWN: readonly number[] = [
  CmdMailType.CmdMailType_spy,
  CmdMailType.CmdMailType_advanced_spy,
  CmdMailType.CmdMailType_spy_major_city,
];

const boxes = new WeakMap<Store, CmdMail[]>();
/** Of all players. */
let lastId = 0;

/** All that a player has got, the newest first. */
export const mailsOf = (store: Store): readonly CmdMail[] => boxes.get(store) ?? [];

/** Whether a mail lies on a page. */
export const isIn = (table: number, { cmdMailType, collection }: CmdMail): boolean =>
  table === CmdMailTable_collection ? collection : table === (TABLES.get(cmdMailType) ?? CmdMailTable_battle);

/** Reports of fights and scouts that the player hasn't read yet. */
export const newReports = (store: Store): number =>
  mailsOf(store).filter((mail) => isIn(CmdMailTable_battle, mail) && !mail.state && !SHOWN.includes(mail.cmdMailType)).length;

/** A mail that carries a message. */
export function writeMail(
  store: Store,
  cmdMailType: CmdMailType,
  clazzName: string,
  carried: object,
  content = '',
  title = '',
): CmdMail {
  const { clazz, data } = store.pack(clazzName, carried);
  return {
    id: ++lastId,
    type: 1,
    cmdMailType,
    title,
    content,
    state: 0,
    sendTime: now(),
    takeReward: false,
    collection: false,
    cmdGameExtend: { clazzName: clazz, message: data },
    cmdBasePlayer: null,
    leagueName: '',
  };
}

/** Sends it to a player, who keeps only so many. */
export function sendMail(...written: Parameters<typeof writeMail>): CmdMail {
  const [store] = written;
  const mail = writeMail(...written);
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

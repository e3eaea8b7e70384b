import { CmdMailTable, CmdMailType } from '../../../src/netProto/CmdInterface';
import type { CmdMail } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { keyed } from '../requests';
import type { Store } from '../Store';
import { told } from '../told';

/** Of each table, and all whose rewards still wait. */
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

/** What it says, and who has written it; of a battle, how it has ended for the reader. */
type Words = Partial<Pick<CmdMail, 'title' | 'content' | 'cmdBasePlayer' | 'leagueName'>> & Pick<Letter, 'isWin'>;

/** A mail as the server keeps it. */
export interface Letter extends CmdMail {
  readonly isWin?: boolean;
}

const boxes = new WeakMap<Store, readonly Letter[]>();
/** Of all players. */
let lastId = 0;

/** All that a player has got, the newest first. */
export const mailsOf = (store: Store): readonly Letter[] => boxes.get(store) ?? [];

/** Whether a mail lies on a page. What the player has collected leaves that of its kind. */
export const isIn = (table: number, { cmdMailType, collection }: CmdMail): boolean =>
  table === (collection ? CmdMailTable_collection : (TABLES.get(cmdMailType) ?? CmdMailTable_battle));

/** Those of a player that lie on a page. */
export const mailsIn = (table: CmdMailTable, store: Store): Letter[] => mailsOf(store).filter((mail) => isIn(table, mail));

/** Counts what the player hasn't read yet. */
export const unreadIn =
  (table: CmdMailTable) =>
  (store: Store): number =>
    mailsIn(table, store).filter(({ state }) => !state).length;

/** A mail that carries a message. */
export function writeMail(store: Store, cmdMailType: CmdMailType, clazzName: string, carried: object, words: Words = {}): Letter {
  return {
    id: ++lastId,
    type: 1,
    cmdMailType,
    title: '',
    content: '',
    state: Number(SHOWN.includes(cmdMailType)),
    sendTime: now(),
    takeReward: false,
    collection: false,
    ...store.extend(clazzName, carried),
    cmdBasePlayer: null,
    leagueName: '',
    ...words,
  };
}

/** Whether it holds goods that the player hasn't taken yet. */
export const hasReward = ({ cmdMailType, takeReward }: CmdMail): boolean =>
  cmdMailType === CmdMailType.CmdMailType_reward && !takeReward;

/** Sends it to a player, who keeps only so many. */
export function sendMail(...written: Parameters<typeof writeMail>): Letter {
  const [store, cmdMailType] = written;
  const mail = writeMail(...written);
  const table = TABLES.get(cmdMailType) ?? CmdMailTable_battle;
  let room = KEPT;
  const stays = (each: Letter): boolean => !isIn(table, each) || hasReward(each) || room-- > 0;
  boxes.set(store, [mail, ...mailsOf(store)].filter(stays));
  return mail;
}

/** Sends goods that the player takes out of the mail. `reason` says what they are for. */
export function sendGoods(store: Store, goods: GoodsList, reason: string, title = keyed('mail_reward_title')): void {
  const { cmdGoodsList } = told(goods);
  sendMail(store, CmdMailType.CmdMailType_reward, 'CmdGoodsList', cmdGoodsList, { title, content: reason });
}

/** Changes some of a player's mails, or removes them. */
export function changeMails(store: Store, isMeant: (mail: CmdMail) => boolean, change?: Partial<Letter>): void {
  const mails = mailsOf(store).flatMap((mail) => {
    if (!isMeant(mail)) return [mail];
    return change ? [{ ...mail, ...change }] : [];
  });
  boxes.set(store, mails);
}

/*
 * Checks how ModelMail orders the rows of a tab, which whole mails it keeps, and how it finds a
 * mail's place in a list. Each test fills a new model through its setters and reads it back,
 * without entering a game, so nothing carries over from one test to the next.
 */
import { beforeEach, expect, it } from 'vitest';
import { CmdMailType } from '../../netProto/CmdInterface';
import type { CmdMail, CmdMailView } from '../../netProto/messages';
import { MAIL_TYPE } from '../controller/CtrlUtil';
import { ModelMail } from './ModelMail';

const { MAIL_SYSTEM, MAIL_BATTLE, MAIL_FAMILY, MAIL_COLLECTION } = MAIL_TYPE;
const { CmdMailType_battle: BATTLE, CmdMailType_system: SYSTEM, CmdMailType_alliance: LEAGUE } = CmdMailType;
const { CmdMailType_collect: GATHERING, CmdMailType_bySpy: SPIED, CmdMailType_spy: SPY } = CmdMailType;

const row = (id: number, more: Partial<CmdMailView> = {}): CmdMailView =>
  ({ id, type: 1, cmdMailType: SYSTEM, state: 0, takeReward: false, sendTime: 0, ...more }) as CmdMailView;
/**
 * `type` stays undefined here, so two mails with the same id count as the same mail.
 */
const mail = (id: number, cmdMailType: CmdMailType, collection = false) => ({ id, cmdMailType, collection }) as CmdMail;

let mails: ModelMail;
beforeEach(() => void (mails = new ModelMail()));

it('lists what has news first, then what has a reward, then the newest', () => {
  mails.setTlCmdMailView(MAIL_SYSTEM, [
    row(1, { state: 1, sendTime: 9 }),
    row(2, { state: 1, takeReward: true, sendTime: 10 }),
    row(3, { sendTime: 1 }),
    row(4, { sendTime: 2 }),
    row(5, { sendTime: 2 }),
  ]);
  // State 0 puts 5, 4 and 3 first although they are older; 5 and 4 tie on time, so the higher id
  // leads. Mail 2 is newer than 1 but comes last, because `takeReward` false sorts before true.
  expect(mails.getTlCmdMailView(MAIL_SYSTEM).map(({ id }) => id)).toEqual([5, 4, 3, 1, 2]);
});

it('keeps a mail that was read once, until its tab is listed anew', () => {
  for (const each of [mail(1, SYSTEM, true), mail(1, SYSTEM), mail(2, LEAGUE), mail(3, SPY)]) mails.setTlAllCmdMail(each);
  const kept = (): number[][] =>
    [MAIL_SYSTEM, MAIL_BATTLE, MAIL_FAMILY, MAIL_COLLECTION].map((tab) => mails.getTlCmdMail(tab).map(({ id }) => id));
  // The second mail 1 replaces the first in the system tab only, since it isn't in the collection;
  // the copy there stays, even after the system tab is listed anew.
  expect(kept()).toEqual([[1], [3], [2], [1]]);
  mails.setTlCmdMailView(MAIL_SYSTEM, []);
  expect(kept()).toEqual([[], [3], [2], [1]]);
});

it.each([
  { id: 2, kind: SYSTEM, type: 2, index: 2 },
  { id: 2, kind: SYSTEM, type: undefined, index: 1 },
  { id: 9, kind: SYSTEM, type: undefined, index: undefined },
  { id: 1, kind: LEAGUE, type: 7, index: 0 },
  { id: 77, kind: SPY, type: undefined, index: 1 },
  { id: 77, kind: GATHERING, type: undefined, index: 2 },
  { id: 5, kind: BATTLE, type: undefined, index: 0 },
])('finds mail $id of kind $kind and type $type at $index', ({ id, kind, type, index }) => {
  mails.setTlCmdMailView(MAIL_SYSTEM, [row(3), row(2), row(2, { type: 2 })]);
  mails.setTlCmdMailView(MAIL_FAMILY, [row(1, { cmdMailType: LEAGUE })]);
  mails.setTlCmdMailView(MAIL_BATTLE, [
    row(5, { cmdMailType: BATTLE, sendTime: 3 }),
    row(0, { cmdMailType: SPIED, sendTime: 2 }),
    row(0, { cmdMailType: GATHERING, sendTime: 1 }),
  ]);
  // The system rows end up as 3, 2, 2, so only the type tells the last two apart. In the league
  // tab type 7 is ignored and the id is enough. Id 77 is in no row: reports of scouts and of
  // gathering are found by their kind.
  expect(mails.getCmdMailIndex(id, kind, type)).toBe(index);
  expect([SYSTEM, LEAGUE, SPY].map((each) => mails.getTlCmdMailViewLength(each))).toEqual([3, 1, 3]);
});
